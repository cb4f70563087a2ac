/*
 * Builds the nodes that tutorials show over the screens. Register gives the content system the
 * overlay under its path and a config that names the skip button and the placeable templates.
 * Tutorial actions find a template by its id, "Guide" or "MessageBox", make a copy under the
 * overlay, and then look in it for labels by node name or for a component on its root. So the
 * names and the components on the roots must stay in step with the actions and the tutorial rows.
 */
using Lyr;

namespace Quillon;

/// <summary>The overlay of the tutorials, and what their tables can put on it.</summary>
public static class TutorialContent
{
    /// <summary>The words below a text that a press anywhere puts away.</summary>
    internal const string GoOn = "GoOn";

    /// <summary>Between what the screens open and what a tutorial raises.</summary>
    const int OverlayOrder = 99;

    /// <summary>What the popup's tail and the air at its tip take above and below it.</summary>
    const float TailRoom = Speech.TailHeight + 24;

    public static void Register()
    {
        Content.RegisterTemplate(TutorialManager.OverlayPath, BuildOverlay);
        Content.Register(TutorialSetupConfig.Path, () => new TutorialSetupConfig
        {
            tintColor = Color.Hex(0x0A041F, 0.78f),
            skipPrefab = new Template(BuildSkipButton),
            assets =
            [
                new("Guide", new Template(BuildGuide), "A speech with a tail at the target; its labels are Title and Text."),
                new("MessageBox", new Template(BuildMessageBox), "A plain box beside the target."),
            ],
        });
    }

    /// <summary>
    /// PlaceObjectAction finds this line by its name and shows it only where a press anywhere goes
    /// on.
    /// </summary>
    internal static void AddGoOn(this Speech speech) => speech.Node.Words(GoOn, "ID_TOUR_GOON", TextStyle.Small);

    static Node BuildOverlay()
    {
        var root = new Node(TutorialManager.OverlayPath);
        var canvas = root.Add(new Canvas { Order = OverlayOrder });
        // It catches the pointer, so presses do not reach the darkened screens below.
        var tint = root.AddChild("Tint").Stretch().Add(new Image { CatchesPointer = true, FillsWindow = true }).Node.FadesIn();
        // Draws only the tutorial layer, over the picture that is already there, since it clears
        // nothing. The shift makes a mask of one bit: layer 5 would give 32.
        var eye = root.AddChild("Eye").Add(new Camera { Clear = false, LayerMask = 1 << TutorialManager.TutorialLayer });
        root.Add(new TutorialCanvas { canvas = canvas, tintBG = tint, tutorial3DCamera = eye, Marks = TargetMarks.AddTo(root) });
        return root;
    }

    // In the gap of the top bar; in a landscape window, where not all screens have one there, left of it.
    static Node BuildSkipButton()
    {
        var button = new Node("skipButton").SecondaryButton("Skip", "ID_SKIP", textSize: 34);
        var root = button.Node.Parent!;
        root.Arranged(() => root.Place(Anchor.TopLeft, Page.IsWide ? Page.Area.Right - Screen.Width - 170 : 321, -60, 170, 84));
        button.Stretch();
        // Above the guide's 102, so that a popup cannot cover the button.
        root.Add(new Canvas { OverridesOrder = true, Order = 104 });
        return root;
    }

    static Node BuildGuide()
    {
        var root = new Node("Guide").Place(Anchor.Centre, 0, 0, 800, 400);
        root.Add(new CanvasGroup());
        // The popup lets presses through to what lies below it.
        root.Add(new Canvas { OverridesOrder = true, Order = 102, TakesPointer = false });
        // The room is kept on both sides because the popup may stand above or below its target. It
        // counts in the height by which PlaceObjectAction moves the popup away: 400 high, with a
        // target of 100 at scale 1, it stands 250 from the target's middle.
        root.Add(new ColumnLayout { Padding = new Insets(0, TailRoom, 0, TailRoom) });
        root.Add<FitToContent>();
        var speech = root.Speech("Speech", "", "");
        speech.Node.Get<ColumnLayout>()!.Padding = new Insets(64, 92, 64, 56);
        speech.AddGoOn();

        var figure = speech.Node.Box("Figure", Palette.Dusk, Picture.Round).Place(Anchor.Top, 0, 0, 150, 150);
        // Without IgnoreLayout the column would line the figure up with the words.
        figure.Node.PivotAt(Anchor.Centre).IgnoreLayout();
        BallView.Build(figure.Node, "Ball", 124).Show("");
        // PlaceObjectAction looks for this on the root after each placing, to pass on how far the
        // popup was moved.
        root.Add(new TutorialArrowAutoPosition { popUp = speech, Figure = figure.Node });

        var rising = new MotionClip()
            .Track("", Channel.GroupAlpha, (0, 0), (0.12f, 1, Ease.OutQuad))
            .Track("Speech", Channel.Scale, (0, 0.88f), (0.25f, 1, Ease.OutBack));
        // In real time, because PauseAction may have stopped the game's clock; the popup would
        // then stay at alpha 0.
        root.Add(new ClipPlayer { Clips = { ["In"] = rising }, PlayWhenShown = "In", InRealTime = true });
        return root;
    }

    static Node BuildMessageBox()
    {
        var root = new Node("MessageBox").Place(Anchor.BottomLeft, 0, 0, 700, 300).PivotAt(Anchor.Centre);
        root.Panel("Ground", 60);
        var title = root.Text("Title", "", TextStyle.Heading.Sized(50)).Band(Anchor.Top, -24, 70, 40);
        var message = root.Text("Message", "", TextStyle.Body.Sized(38)).Place(Anchor.Centre, 0, -30, 560, 60);
        message.Node.Add<FitToContent>();
        // MessageAction gets this component from the root and sets words and place through it.
        root.Add(new TutorialMessageBox { titleText = title, messageText = message });
        return root;
    }
}
