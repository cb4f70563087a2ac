/*
 * Builds a switch, a slider and a text field as extension methods on a parent node. Each one lays
 * out the ground and the moving parts first, then adds the control with references to them already
 * set. All end in LightsUp, which hangs a HoverLight on the control's node and hands the control
 * back.
 */
namespace Quillon.UI.Kit;

/// <summary>What the player sets and types into.</summary>
public static class Controls
{
    public static Toggle Switch(this Node parent, string name, bool on = false)
    {
        var track = parent.Glass(name).Place(Anchor.Centre, 0, 0, 144, 80);
        track.CatchesPointer = true;
        // A 60 high knob in an 80 high track leaves 10 above and below, so 10 at the side makes
        // the gap even. The knob of the on mark mirrors it.
        var offMark = track.Node.Box("Off", Palette.FaintText, Picture.Round).Place(Anchor.Left, 10, 0, 60, 60);
        var onMark = track.Node.Box("On", Color.White, Picture.Round);
        onMark.Fill = Candy.Mint.Face;
        onMark.Node.Box("Knob", Color.White, Picture.Round).Place(Anchor.Right, -10, 0, 60, 60);
        return track.Node.Add(new Toggle { OnMark = onMark.Node, OffMark = offMark.Node, IsOn = on }).LightsUp();
    }

    public static Slider Slider(this Node parent, string name, float value = 0)
    {
        var node = parent.AddChild(name).Place(Anchor.Centre, 0, 0, 640, 88);
        // The node draws nothing itself, so it gets a pointer area where the other two controls
        // let their glass catch the pointer.
        node.Add<PointerArea>();
        var track = node.Bar("Track", 1).Band(Anchor.Centre, 0, 28);
        // The inset of 32 is half the handle's width, so at either end the handle stays within the
        // track.
        var handle = node.AddChild("Slide").Band(Anchor.Centre, 0, 64, 32).Box("Handle", Color.White, Picture.Round);
        handle.Place(Anchor.Centre, 0, 0, 64, 64);
        (handle.ShadowColor, handle.ShadowBlur, handle.ShadowOffset) = (Palette.Shadow, 16, new Vector2(0, -6));
        return node.Add(new Slider { Bar = track.Fill.Node, Handle = handle.Node, Target = handle, Value = value }).LightsUp(handle);
    }

    /// <summary>A line to type into; the placeholder is an id or a plain text.</summary>
    public static TextInput Field(this Node parent, string name, string placeholder, int limit = 0, string? icon = null)
    {
        var ground = parent.Glass(name).Place(Anchor.Centre, 0, 0, 800, 120);
        ground.CatchesPointer = true;
        if (icon is not null) ground.Node.Icon("Icon", icon, 52, Palette.SoftText).Place(Anchor.Left, 36);
        // The icon ends at 36 + 52 = 88, so text from 108 keeps a gap of 20.
        var window = ground.Node.AddChild("Window").Stretch(icon is null ? 48 : 108, 0, 48, 0);
        window.Add<Mask>();
        var hint = window.Words("Placeholder", placeholder, TextStyle.Name.Left.In(Palette.FaintText));
        var label = window.Text("Text", "", TextStyle.Name.Left);
        var caret = label.Node.Box("Caret", Palette.Gold, 2);
        var field = new TextInput { Label = label, Placeholder = hint.Node, Caret = caret, CharacterLimit = limit };
        return ground.Node.Add(field).LightsUp();
    }

    /// <summary>Shows below the mouse that the control can be used.</summary>
    /// <param name="ground">What lights up, if it is not the first round thing that shows.</param>
    internal static T LightsUp<T>(this T control, Picture? ground = null) where T : Control
    {
        // HoverLight looks up the Control on its own node when it wakes, so the control must be
        // added before this.
        control.Node.Add(new HoverLight { Ground = ground });
        return control;
    }
}
