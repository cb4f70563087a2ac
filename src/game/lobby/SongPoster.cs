using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// Cover and name of the song that a run is being loaded for. They stand still while one page after the other comes up behind
/// them, with the cover before the sun that the run leads to.
/// </summary>
public sealed class SongPoster : Component
{
    const float CoverSize = 350;

    RawImage cover = null!;

    public static SongPoster AddTo(Node page)
    {
        var node = page.AddChild("Poster").Stretch();
        // Between them and the cover may stand the sign that the line is being tried.
        var words = node.AddChild("Words").Band(Anchor.Top, 0, LoadingRequestUI.Top, 80);
        var title = words.Words("Title", "", TextStyle.Title.Sized(84)).Band(Anchor.Bottom, 76, 110);
        var singer = words.Text("Singer", "", TextStyle.Body.ForNames.In(Palette.WarmText)).Band(Anchor.Bottom, 22, 56);
        var frame = node.AddChild("Frame").Place(Anchor.Top, 0, CoverSize / 2 - Scenery.Light.Y, CoverSize, CoverSize);
        var halo = frame.Box("Halo", Constants.currentSongColor, Picture.Round).Stretch(2, 2, 2, 2);
        (halo.ShadowColor, halo.ShadowBlur) = (Constants.currentSongColor.WithAlpha(0.6f), 110);
        var poster = node.Add(new SongPoster { cover = frame.Art("Cover", Picture.Round) });
        Utils.EventAsync(new GetCurrentSongEvent(song =>
        {
            if (song is null) return;
            title.ShowTitleOf(song);
            singer.Text = song.singerName ?? "";
            poster.cover.Texture = song.PlainArt();
        }));
        poster.ShowCover();
        return poster;
    }

    // That of a song which was started straight from a list may still be on its way.
    protected override void OnStep() => ShowCover();

    void ShowCover()
    {
        if (APIManager.instance.OrNull()?.CurrentSongCover.OrNull() is { } known) cover.Texture = known;
    }
}
