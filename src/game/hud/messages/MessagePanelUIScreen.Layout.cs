public sealed partial class MessagePanelUIScreen
{
    /// <summary>
    /// The swing begins and ends at 0, so the loop joins without a jump.
    /// </summary>
    static readonly StateChart Thumb = new StateChart().State("Rest").Triggered("ThumbAnim",
        new MotionClip(loops: true).Track("", Channel.AnchoredX, (0, 0), (0.25f, -70), (0.75f, 70), (1, 0)));

    /// <summary>
    /// Builds the tree and fills the public fields that the other methods use without null checks.
    /// </summary>
    internal static MessagePanelUIScreen Build(Node root)
    {
        var node = root.AddChild("MessagePanel").Stretch();
        var panel = node.Add<MessagePanelUIScreen>();
        panel.messageScreens =
        [
            Tip(node, "ID_TIP_FOLLOWTHEMUSIC", "music-notes"),
            Tip(node, "ID_TIP_LANDONTILES", "target"),
            Tip(node, "ID_TIP_COLLECTGEMS", "diamond"),
            Tip(node, "ID_TIP_DRAGTOSTEER", "hand-pointing"),
        ];
        // TipWithThumb is an index into the list above, now the drag-to-steer tip. Moving that tip
        // means changing the constant too, and the lookup relies on the name Icon given in Tip.
        panel.thumbAnimator = panel.messageScreens[TipWithThumb].Node.Find("Icon")!.Add(new Animator { Chart = Thumb });
        panel.CloseButton = node.Corners().RoundButton("CloseTips", "x").Place(Anchor.TopRight, -Places.Margin, -Places.Margin).Hidden();

        // The number of Null sets the length, so modes numbered below it find this text. For a
        // mode beyond the end ShowGetReadyPanel falls back to the mode's own name. Both fields
        // share one array.
        panel.toolTipMessages = panel.retryToolTipMessages = [.. Enumerable.Repeat("ID_GET_READY", (int)Quillon.ScoreMode.Null)];
        panel.getReadyPanel = Sign(node, "GetReady", "ID_GET_READY", TextStyle.Score.Sized(110));
        panel.timerPanel = Sign(node, "Timer", "ID_TUTORIAL_GO", TextStyle.Score);
        panel.timerText = panel.timerPanel.Node.InChildren<Label>()!;
        return panel;
    }

    /// <summary>
    /// The button sits on the whole page, so a tap need not hit the icon or the text. The page
    /// stays hidden until ShowTip reaches it.
    /// </summary>
    static Button Tip(Node parent, string id, string icon)
    {
        var page = parent.Scrim("Tip").Hidden().Node;
        page.Icon("Icon", icon, 220, Palette.Gold).Place(Anchor.Centre, 0, 200);
        page.Words("Text", id, TextStyle.Title.Wrapped).Band(Anchor.Centre, -80, 240, 100);
        return page.Add<Button>();
    }

    // High up, where it covers no tile that is still to be landed on. There stands the sun, or whatever shines in its place.
    static CanvasGroup Sign(Node parent, string name, string id, TextStyle style) =>
        parent.Words(name, id, style with { Outline = Palette.Dusk }).Band(Anchor.Top, -420, 200, 80).Hidden().Node.Add<CanvasGroup>();
}
