/*
 * Builds the two hints and their looping motions. Everything starts hidden: ShowTintTutorial
 * activates the shared parent and one hint, and OnLateStep picks the touch hint's motion by its
 * state name. The clips find the hands by node name, so the names given to Hand and to Track have
 * to agree.
 */
namespace Quillon;

public sealed partial class TutorialPanelUIScreen
{
    /// <summary>How far from the middle of the screen the start tiles are seen.</summary>
    const float StartTileX = 290;

    /// <summary>
    /// The touch hint's chart has a state for each, since OnLateStep plays whichever fits the
    /// missed lane.
    /// </summary>
    const string ToBothSides = "ThumbAnim", ToTheLeft = "Left", ToTheRight = "Right";

    public static TutorialPanelUIScreen AddTo(Node hud)
    {
        var node = hud.AddChild("TutorialPanel").Stretch();
        var parent = node.AddChild("Hints").Stretch();
        var group = parent.AddChild("Thumbs").Stretch();
        // Also what istutorialPanelActive reads, so it has to stay off until a hint is first
        // shown.
        parent.Active = false;

        // Shrinks until 0.25 s, holds until 0.6, is back at 0.8 and rests until 1.4, when the loop
        // begins again. The calls at 0.2 and 0.65 fall near the ends of the press.
        CurveKey[] tapping = [(0, 1), (0.25f, 0.8f), (0.6f, 0.8f), (0.8f, 1), (1.4f, 1)];
        var pressing = new MotionClip(loops: true)
            .Track("Left", Channel.Scale, tapping)
            .Track("Right", Channel.Scale, tapping)
            .Call<TutorialAnimPressed>(0.2f, hint => hint.RaisePressedEvent())
            .Call<TutorialAnimPressed>(0.65f, hint => hint.RaiseReleasedEvent());
        var motion = new StateChart().State(ToBothSides, pressing);
        var start = Hint(group, "StartHint", "ID_HINT_START", "ID_HINT_START_KEYS", motion);
        // Receives the pressed and released calls of the clip above.
        start.Add<TutorialAnimPressed>();
        Hand(start, "Left", -StartTileX + 16).Add(new StartHand { IsLeft = true });
        Hand(start, "Right", StartTileX + 16).Add<StartHand>();

        // Without a side the hand sweeps from −150 to 180; for one side it starts near the middle,
        // at 30, and goes out only that way.
        var touch = Hint(group, "TouchHint", "ID_HINT_TOUCH", "ID_HINT_TOUCH_TEXT", new StateChart()
            .State(ToBothSides, Waving(-150, 180)).State(ToTheLeft, Waving(30, -250)).State(ToTheRight, Waving(30, 280)));
        Hand(touch, "Hand", 0);

        return node.Add(new TutorialPanelUIScreen
        {
            tutorialParent = parent,
            thumbGroup = group,
            startHint = start,
            touchHint = touch,
            touchTitle = touch.Find("Title")!.Get<UITextLocalize>()!,
            touchText = touch.Find("Text")!,
        });
    }

    /// <summary>
    /// Ends where it began, so the loop shows no jump.
    /// </summary>
    static MotionClip Waving(float from, float to) =>
        new MotionClip(loops: true).Track("Hand", Channel.AnchoredX, (0, from), (0.8f, to), (1.6f, from));

    static Node Hint(Node group, string name, string title, string text, StateChart motion)
    {
        var hint = group.AddChild(name).Stretch();
        var glass = hint.Glass("Caption", 56).Place(Anchor.Bottom, 0, 44, 860, 188).Node;
        var lines = glass.Column("Lines", 10, Anchor.Centre).Node;
        lines.Words("Title", title, TextStyle.Heading.Sized(54)).Sized(780, 82);
        lines.Words("Text", text, TextStyle.Small.Sized(34)).Sized(780, 52);
        hint.Add(new Animator { Chart = motion });
        hint.Active = false;
        return hint;
    }

    static Node Hand(Node hint, string name, float x) =>
        hint.Icon(name, "hand-pointing", 150).Place(Anchor.Bottom, x, 250).Node.Add(new Shadow { Color = Palette.Shadow }).Node;
}
