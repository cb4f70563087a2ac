namespace Quillon.UI.Kit;

/// <summary>What leads the eye and the hand of a newcomer.</summary>
public static class Guides
{
    static readonly MotionClip Tapping = new MotionClip(length: 1, loops: true)
        .Track("Sign", Channel.Scale, (0, 1), (0.18f, 0.84f, Ease.OutQuad), (0.4f, 1, Ease.OutBack));

    /// <summary>A panel that explains the thing it points at; tell it where with <see cref="Speech.PointAt"/>.</summary>
    public static Speech Speech(this Node parent, string name, string title, string text)
    {
        var box = parent.Panel(name, 76).Place(Anchor.Centre, 0, 0, 800, 280).Node;
        box.Add(new ColumnLayout { Padding = new Insets(64, 52, 64, 52), Spacing = 16 });
        box.Add<FitToContent>();
        var speech = Tailed(box, Surfaces.PanelTop, Surfaces.PanelBottom);
        speech.Title = box.Words("Title", title, TextStyle.Heading.Sized(56).Wrapped);
        speech.Text = box.Words("Text", text, TextStyle.Body.Sized(38));
        return speech;
    }

    /// <summary>A few words over the thing that was pressed, such as "Coming soon".</summary>
    public static Speech Bubble(this Node parent, string name, string text)
    {
        var ground = Color.Hex(0x5B2FD0);
        var box = parent.Box(name, ground, 48).Edged().Place(Anchor.Centre, 0, 0, 400, 96).Node;
        box.Add(new RowLayout { Padding = new Insets(44, 0) });
        box.Add(new FitToContent { Width = true, Height = false });
        var speech = Tailed(box, ground, ground);
        speech.Text = box.Words("Text", text, TextStyle.Name.Sized(36));
        return speech;
    }

    /// <summary>A hand whose fingertip is where it is placed. It taps once a second, or as fast as its speed says.</summary>
    public static ClipPlayer Hand(this Node parent, string name, float size = 210)
    {
        var node = parent.AddChild(name).Place(Anchor.Centre, 0, 0, 0, 0);
        var sign = node.Icon("Sign", "hand-pointing", size);
        // The finger's tip in the drawing.
        sign.Rect.Pivot = new Vector2(0.43f, 0.97f);
        sign.Node.LocalAngles = new Vector3(0, 0, 24);
        sign.Node.Add(new Outline { Color = Palette.Dusk, Offset = new Vector2(5) });
        return node.Add(new ClipPlayer { Clips = { ["Tap"] = Tapping }, PlayWhenShown = "Tap", InRealTime = true });
    }

    static Speech Tailed(Node box, Color upper, Color lower)
    {
        var tail = box.AddChild("Tail").IgnoreLayout();
        tail.Add<Mask>();
        float side = 1.5f * UI.Kit.Speech.TailHeight;
        var tip = tail.Box("Tip", lower, 10).Place(Anchor.Centre, 0, 0, side, side);
        tip.Node.LocalAngles = new Vector3(0, 0, 45);
        var speech = box.Add(new Speech { Tail = tail, Tip = tip, UpperColor = upper, LowerColor = lower });
        speech.PutTail(0, onTop: false);
        return speech;
    }
}
