using Lyr.Data;

namespace Quillon;

/// <summary>An instrument with the colours that go with it.</summary>
/// <param name="texture">The picture's name; empty for none.</param>
public sealed record InstumentInfo(Color bgColor, Color gradientColor, string texture);

/// <summary>Dresses a screen's ground with an instrument. After a sign-in each next ground gets the next one.</summary>
public sealed class LoadInstrumentUI : Component
{
    /// <summary>Lightest at the horizon that comes up next.</summary>
    static readonly ShapeFill Dusk = ShapeFill.Linear(Vector2.UnitY, Vector2.Zero,
        [Color.White.Scaled(0.62f), Color.White, Color.White.Scaled(0.45f)], [0, Scenery.Horizon / Screen.Height, 1]);

    static int index;

    public InstumentInfo[] instruments = [];
    public Element? bgImage, gradientImage;
    public RawImage? instrumentTexture;

    /// <summary>The ground of the curtain before a run, with the song's poster and below it the instrument.</summary>
    public static Node Build()
    {
        const float Across = 1700, PictureSize = 640, Tilt = 14;
        var root = new Node("Instrument").Stretch();
        var ground = root.Box("Ground", Color.White, 0);
        (ground.Fill, ground.FillsWindow) = (Dusk, true);
        var light = root.AddChild("Light").Add(new RawImage { Texture = Texture.Glow })
            .Place(Anchor.Top, 0, Across / 2 - Scenery.Light.Y, Across, Across);
        var picture = root.AddChild("Picture").Add(new RawImage()).Place(Anchor.Top, 0, -960, PictureSize, PictureSize);
        picture.Node.PivotAt(Anchor.Centre).LocalAngles = new(0, 0, -Tilt);
        var growing = new MotionClip().Track("", Channel.Scale, (0.15f, 0.7f), (0.5f, 1, Ease.OutBack));
        picture.Node.Add(new ClipPlayer { Clips = { ["Grow"] = growing }, PlayWhenShown = "Grow" });
        SongPoster.AddTo(root);
        return root.Add(new LoadInstrumentUI
        {
            instruments =
            [
                new(Color.Hex(0x35136E), Color.Hex(0xFF7A59, 0.55f), "Violin"),
                new(Color.Hex(0x1E1463), Color.Hex(0x5AB8FF, 0.5f), "Piano"),
                new(Color.Hex(0x4A1250), Color.Hex(0xFF4F8B, 0.55f), "Tabla"),
                new(Color.Hex(0x2B1463), Color.Hex(0xB58CFF, 0.55f), "Trumpet"),
                new(Color.Hex(0x0F2F5C), Color.Hex(0x2EE6C5, 0.42f), "Guitar"),
            ],
            bgImage = ground,
            gradientImage = light,
            instrumentTexture = picture,
        }).Node;
    }

    public void ApplyBackground(int look)
    {
        if (instruments.ElementAtOrDefault(look) is not { } info) return;
        bgImage?.Color = info.bgColor;
        gradientImage?.Color = info.gradientColor;
        if (instrumentTexture is null || info.texture == "") return;
        Utils.EventAsync(new LoadTextureEvent("GameContent", Instruments.Folder + info.texture, picture =>
        {
            if (instrumentTexture != null) instrumentTexture.Texture = picture;
        }));
    }

    protected override void OnStart()
    {
        if (index >= instruments.Length) index = 0;
        ApplyBackground(index);
        if (NameEntryUI.IsLoginSuccess == 1) index++;
    }

    // It takes a megabyte, and is painted again within some milliseconds.
    protected override void OnDestroyed() => instrumentTexture?.Texture?.Destroy();
}
