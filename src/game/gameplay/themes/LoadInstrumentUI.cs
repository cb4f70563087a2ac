using Lyr.Data;
using Quillon.UI;

namespace Quillon;

/// <summary>An instrument with the colours that go with it.</summary>
/// <param name="texture">The picture's name; empty for none.</param>
public sealed record InstumentInfo(Color bgColor, Color gradientColor, string texture);

/// <summary>Dresses a screen's ground with an instrument. After a sign-in each next ground gets the next one.</summary>
public sealed class LoadInstrumentUI : Component
{
    const float PictureSize = 620, Tilt = 14;

    static readonly InstumentInfo[] Looks =
    [
        new(Color.Hex(0xFFE6E0), Color.Hex(0xFF7A59, 0.3f), "Violin"),
        new(Color.Hex(0xE0ECFF), Color.Hex(0x5AB8FF, 0.28f), "Piano"),
        new(Color.Hex(0xFFE0EC), Color.Hex(0xFF4F8B, 0.3f), "Tabla"),
        new(Color.Hex(0xF2E6FF), Color.Hex(0xB58CFF, 0.3f), "Trumpet"),
        new(Color.Hex(0xDEFFF6), Color.Hex(0x2EE6C5, 0.24f), "Guitar"),
    ];

    static int index;

    public InstumentInfo[] instruments = [];
    public Element? bgImage, gradientImage;
    public RawImage? instrumentTexture;

    /// <summary>The ground of a screen, with an instrument leaning in its lower corner.</summary>
    public static LoadInstrumentUI AddTo(Node screen)
    {
        var ground = screen.Backdrop();
        var corner = ground.Node.AddChild("Instrument").Place(Anchor.BottomRight, 40, 260, PictureSize, PictureSize)
            .PivotAt(Anchor.Centre);
        corner.LocalAngles = new(0, 0, -Tilt);
        return ground.Node.Add(new LoadInstrumentUI
        {
            instruments = Looks,
            bgImage = ground,
            gradientImage = corner.AddChild("Light").Add(new RawImage { Texture = Texture.Glow })
                .Place(Anchor.Centre, 0, 0, 2 * PictureSize, 2 * PictureSize),
            instrumentTexture = corner.AddChild("Picture").Add(new RawImage { Alpha = 0.32f }).Stretch(),
        });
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
