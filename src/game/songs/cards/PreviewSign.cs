namespace Quillon;

/// <summary>
/// Shows on a cover that its song can be heard: a play icon, round which a ring fills while the song is fetched, and three
/// bars that move while it plays.
/// </summary>
public sealed class PreviewSign : Component
{
    const int Bars = 3;

    /// <summary>Radians a second, different for each bar, so that they never move as one.</summary>
    const float Pace = 7;

    public SongPreview Preview = null!;
    public Image Icon = null!;
    public Bar Ring = null!;
    public Shape[] Beats = [];

    /// <summary>Only what happens is shown: a small cover is to be seen, and is known to be pressed.</summary>
    public bool IsShy;

    public static PreviewSign AddTo(Node cover, SongPreview preview, float size, bool shy = false)
    {
        var disc = cover.Glass("PreviewSign").Place(Anchor.Centre, 0, 0, size, size);
        float width = 0.1f * size;
        return disc.Node.Add(new PreviewSign
        {
            Preview = preview,
            IsShy = shy,
            Ring = disc.Node.Ring("Ring", size, Palette.Text).Hidden(),
            Icon = disc.Node.Icon("Icon", "play", 0.5f * size),
            Beats = [.. Enumerable.Range(0, Bars).Select(i => disc.Node.Box($"Beat{i}", Palette.Text, Picture.Round)
                .Place(Anchor.Centre, (i - 1) * 1.8f * width, 0, width, 0.4f * size).Hidden())],
        });
    }

    protected override void OnEnabled()
    {
        Preview.Changed += Show;
        Show();
    }

    protected override void OnDisabled() => Preview.Changed -= Show;

    protected override void OnStep()
    {
        if (Preview.State != PlayState.playing || !QuietPace.IsDueFor(Node)) return;
        float size = Node.Rect.Height;
        for (int i = 0; i < Beats.Length; i++)
        {
            float swing = MathF.Sin((float)Time.Real * Pace * (1 + 0.23f * i) + i);
            Beats[i].Node.Rect.Size = new Vector2(0.1f * size, (0.34f + 0.16f * swing) * size);
        }
    }

    void Show()
    {
        bool isIdle = Preview.State == PlayState.idle;
        Node.Get<Shape>()!.Enabled = !isIdle || !IsShy;
        Icon.Node.Active = isIdle ? !IsShy : Preview.State == PlayState.loading;
        Ring.Node.Active = Preview.State == PlayState.loading;
        Ring.Value = Preview.Progress;
        foreach (var beat in Beats) beat.Node.Active = Preview.State == PlayState.playing;
    }
}
