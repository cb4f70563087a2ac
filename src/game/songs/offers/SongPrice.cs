namespace Quillon;

/// <summary>Makes a button with a price the way to a song: pressed, it asks whether the player wants it.</summary>
public sealed class SongPrice : Component
{
    SongItem? song;

    Price Price => Node.Get<Price>()!;

    /// <returns>Whether the song is for sale.</returns>
    public bool Show(SongItem song) => Price.ShowOffer(this.song = song);

    protected override void OnWake() => Price.Button!.Reacts(0, () => SongStorePopup.Ask(song!));

    protected override void OnEnabled() => Sale.Changed += Refresh;

    protected override void OnDisabled() => Sale.Changed -= Refresh;

    void Refresh()
    {
        if (song is not null) Price.ShowOffer(song);
    }
}
