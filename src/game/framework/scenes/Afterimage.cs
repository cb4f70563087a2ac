using Quillon.UI;

namespace Quillon;

/// <summary>
/// The last picture of the scene that is being left, fading over the loading scene: of the scene itself nothing stays to fade.
/// </summary>
public sealed class Afterimage : Component
{
    const float Seconds = 0.25f;

    // As sharp as most windows. At full size it would be the moment in which the game holds most memory.
    const float Scale = 0.5f;

    RawImage picture = null!;

    public static void Show()
    {
        var root = new Node("Afterimage");
        root.KeepAcrossScenes();
        root.Add(new Canvas { Order = CanvasOrders.Afterimage, TakesPointer = false });
        var picture = root.AddChild("Picture").Stretch().Add(new RawImage { Texture = Renderer.Capture(Scale) });
        root.Add(new Afterimage { picture = picture });

        // Slow at first, since the loading scene is there only two frames later.
        picture.FadeTo(0, Seconds).Eased(Ease.InOutQuad).OnComplete(root.Destroy);
    }

    protected override void OnDestroyed() => picture.Texture?.Destroy();
}
