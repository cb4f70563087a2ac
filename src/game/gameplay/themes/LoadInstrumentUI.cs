using Lyr.Data;

namespace Quillon;

/// <summary>An instrument with the colours that go with it.</summary>
/// <param name="texture">The picture's name; empty for none.</param>
public sealed record InstumentInfo(Color bgColor, Color gradientColor, string texture);

/// <summary>Dresses a screen's ground with an instrument. After a sign-in each next ground gets the next one.</summary>
public sealed class LoadInstrumentUI : Component
{
    static int index;

    public InstumentInfo[] instruments = [];
    public Element? bgImage, gradientImage;
    public RawImage? instrumentTexture;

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
