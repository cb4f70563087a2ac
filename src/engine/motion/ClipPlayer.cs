namespace Kite;

/// <summary>Plays one of its named clips when told to.</summary>
public sealed class ClipPlayer : MotionPlayer
{
    public Dictionary<string, MotionClip> Clips { get; set; } = [];

    /// <summary>The clip that plays each time the player is shown, if any.</summary>
    public string? PlayWhenShown { get; set; }

    public bool IsPlaying => Current is { } playback && (playback.Clip.Loops || playback.Turns < 1);

    /// <param name="name">Of the clip.</param>
    /// <param name="atTurn">How much of it is over already, from 0 to 1.</param>
    public void Play(string name, float atTurn = 0) => Begin(Clips[name], atTurn: atTurn);

    public void Stop() => Current = null;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (PlayWhenShown is not null) Play(PlayWhenShown);
    }

    protected override void OnDisabled() => Stop();

    private protected override void Advance(float seconds) => Current?.Advance(seconds);
}
