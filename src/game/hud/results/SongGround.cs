namespace Quillon;

/// <summary>The ground of the results: a song's colours under a veil of its blurred cover.</summary>
public sealed class SongGround : Component
{
    /// <summary>Darkens a song's colours until white and gold can be read on them.</summary>
    static readonly Color Dusk = new(0.54f, 0.44f, 0.6f);

    /// <summary>Only a veil over those colours: a blur by itself mixes a colourful cover to grey.</summary>
    static readonly Color Veil = new(0.9f, 0.7f, 1, 0.12f);

    RawImage colours = null!, blur = null!;

    public static SongGround AddTo(Node parent)
    {
        var node = parent.AddChild("Ground").Stretch();
        var ground = new SongGround { colours = node.Backdrop(), blur = node.Art("Blur", 0) };
        ground.colours.FillsWindow = ground.blur.FillsWindow = true;
        return node.Add(ground);
    }

    public void Show(SongDetails song)
    {
        var first = song.GetSongPrimaryColor();
        var last = song.GetSongSecondaryColor(out var second) ? second : first;
        colours.Fill = ShapeFill.Diagonal(first * Dusk, last * Dusk);
        (blur.Texture, blur.Color) = (BlurTextureCreator.BlurredBG, Veil);
        blur.Enabled = blur.Texture != null;
    }
}
