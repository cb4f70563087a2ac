using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// Lives on the loading screen: it shows the song that a run is being loaded for, and tells the run when it has gone.
/// </summary>
public sealed class SongLoader : Component
{
    const float CoverSize = 400, CoverRadius = 80;

    public static Action? Onloadingcomplete;

    Node InGameloadingImage = null!;
    Shape loadingBar = null!, colorloader = null!;
    RawImage songImage = null!;
    UITextLocalize songTitle = null!;
    Label singerName = null!;

    /// <summary>Adds the song's poster to the sky of the loading screen.</summary>
    public static void AddTo(Node screen, Shape loadingBar)
    {
        var poster = screen.AddChild("Poster").Stretch();
        var halo = poster.Box("Halo", Color.White, CoverRadius).Place(Anchor.Top, 0, -172, CoverSize - 4, CoverSize - 4);
        halo.ShadowBlur = 110;
        screen.Add(new SongLoader
        {
            InGameloadingImage = poster,
            loadingBar = loadingBar,
            colorloader = halo,
            songImage = poster.Art("Cover", CoverRadius).Place(Anchor.Top, 0, -170, CoverSize, CoverSize).Hidden(),
            songTitle = poster.Words("Title", "", TextStyle.Title).Band(Anchor.Top, -604, 100, 80),
            singerName = poster.Text("Singer", "", TextStyle.Body.In(Palette.WarmText)).Band(Anchor.Top, -696, 56, 80),
        });
    }

    protected override void OnEnabled()
    {
        Constants.isSongLoaderEnabled = true;
        InGameloadingImage.Active = Constants.isGamePlayBtnClicked;
        if (!InGameloadingImage.Active) return;

        var color = Constants.currentSongColor;
        (loadingBar.Fill, loadingBar.Color) = (null, color);
        (colorloader.Color, colorloader.ShadowColor) = (color, color.WithAlpha(0.6f));
        Utils.EventAsync(new GetCurrentSongEvent(song =>
        {
            if (song is null) return;
            songTitle.ShowTitleOf(song);
            singerName.Text = song.singerName ?? "";
        }));
        SetPoster();
    }

    // The cover of a song that was started straight from the list may still be on its way.
    protected override void OnStep() => SetPoster();

    protected override void OnDisabled()
    {
        Onloadingcomplete?.Invoke();
        Onloadingcomplete = null;
        Constants.isSongLoaderEnabled = false;
    }

    void SetPoster()
    {
        if (APIManager.instance.OrNull()?.CurrentSongCover.OrNull() is { } cover)
            (songImage.Texture, songImage.Node.Active) = (cover, true);
    }
}
