using Lyr;
using Quillon.UI;

namespace Quillon;

/// <summary>
/// Lets the player frame a picture: drag it to its place behind a round window, and size it with two fingers, the wheel or the
/// slider. What the window shows is sent to the server.
/// </summary>
public sealed class CropImage : Component, IBeginDrag, IDrag, IScroll, IBackKeyTarget
{
    const float Frame = 800, LargestZoom = 4, ZoomPerNotch = 0.12f;

    /// <summary>The picture follows the finger at half its speed, which places it more finely.</summary>
    const float DragShare = 0.5f;

    /// <summary>Pixels that others get to see.</summary>
    const int Pixels = 512;

    Texture picture = null!;
    RawImage around = null!, within = null!;
    Slider zoom = null!;
    Button done = null!, close = null!;
    Vector2 place, placeAtPress, press;
    float fingerDistance;

    /// <summary>The picture's size that just fills the window.</summary>
    Vector2 smallest;

    bool IsSaving => !done.Interactable;

    public static CropImage Open(Node screen, Texture picture) => Template.Build(() =>
    {
        var root = screen.AddChild("Crop").Stretch().Over(PageArea.Window);
        root.Add(new Canvas { Order = CanvasOrders.Dialog, OverridesOrder = true });
        var crop = new CropImage { picture = picture };
        crop.Build(root);
        return root.Add(crop);
    });

    public void OnBeginDrag(PointerEvent pointer) => (press, placeAtPress) = (pointer.Position, place);

    public void OnDrag(PointerEvent pointer)
    {
        if (IsSaving) return;
        if (Input.Touches.Length > 1)
        {
            // Two fingers size the picture. The one that stays drags it on from where it is then.
            OnBeginDrag(pointer);
            return;
        }
        place = placeAtPress + (pointer.Position - press) * (DragShare / PixelsPerUnit);
        Arrange();
    }

    public void OnScroll(PointerEvent pointer) => zoom.Value += ZoomPerNotch * pointer.Wheel.Y;

    public void OnBackKeyPressed()
    {
        if (!IsSaving) Node.Destroy();
    }

    // The menu takes one finger only.
    protected override void OnEnabled() => Input.MultiTouch = true;

    protected override void OnDisabled() => Input.MultiTouch = false;

    protected override void OnStep()
    {
        if (Input.Touches is not [var first, var second, ..])
        {
            fingerDistance = 0;
            return;
        }
        float distance = Vector2.Distance(first.Position, second.Position);
        if (fingerDistance > 0) zoom.Value += (distance - fingerDistance) / (2 * PixelsPerUnit * Frame);
        fingerDistance = distance;
    }

    protected override void OnDestroyed() => picture.Destroy();

    float PixelsPerUnit => Node.ScreenBox().Width / Node.Rect.Width;

    void Build(Node root)
    {
        smallest = new Vector2(picture.Width, picture.Height) * (Frame / Math.Min(picture.Width, picture.Height));
        root.Add(new PointerArea { FillsWindow = true });
        root.Box("Ground", Color.Hex(0x0A041F), 0).FillsWindow = true;
        around = root.Art("Around", 0, picture);
        around.Color = Color.White.WithAlpha(0.3f);
        var window = root.AddChild("Window").Place(Anchor.Centre, 0, 60, Frame, Frame);
        window.Add(new Mask { Radius = Frame / 2 });
        within = window.Art("Picture", 0, picture);
        root.Box("Edge", Color.Clear, Picture.Round).Edged(8, Color.White).Place(Anchor.Centre, 0, 60, Frame + 8, Frame + 8);

        root.ScreenHead("Head", "ID_EDITPROFILE_CROP");
        close = root.RoundButton("CropClose", "x", 76).Place(Anchor.TopRight, -Places.Margin, -66);
        close.OnClick.AddFixed(OnBackKeyPressed);
        zoom = root.Slider("Zoom", 1).Place(Anchor.Bottom, 0, 420, 700, 88);
        (zoom.Min, zoom.Max) = (1, LargestZoom);
        zoom.SetSilently(1);
        zoom.OnValueChanged.AddFixed(_ => Arrange());
        done = root.PrimaryButton("CropDone", "ID_DONE").Place(Anchor.Bottom, 0, 190, 640, 168);
        done.OnClick.AddFixed(Save);
        Arrange();
    }

    /// <summary>The window always lies within the picture.</summary>
    void Arrange()
    {
        var size = smallest * zoom.Value;
        var room = (size - new Vector2(Frame)) / 2;
        place = Vector2.Clamp(place, -room, room);
        around.Place(Anchor.Centre, place.X, place.Y + 60, size.X, size.Y);
        within.Place(Anchor.Centre, place.X, place.Y, size.X, size.Y);
    }

    void Save()
    {
        done.Wait();
        close.Interactable = zoom.Interactable = false;
        ProfilePicture.UploadImageToServer(Croptexture(), _ =>
        {
            if (this != null) Node.Destroy();
        });
    }

    Texture Croptexture()
    {
        float scale = picture.Width / (smallest.X * zoom.Value);
        int side = Math.Max(1, (int)(Frame * scale));
        var corner = new Vector2(picture.Width, picture.Height) / 2 - (place + new Vector2(Frame / 2)) * scale;
        var part = picture.Part((int)corner.X, (int)corner.Y, side, side);
        var cropped = part.Scaled(Pixels, Pixels);
        part.Destroy();
        return cropped;
    }
}
