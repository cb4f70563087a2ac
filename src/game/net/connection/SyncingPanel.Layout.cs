/*
 * Builds the node tree of the panel that covers the screen during a replay: canvas, fade group,
 * opening animation and scrim on the root, then a card with sign, texts and progress bar. The
 * component is added last, because it is handed the ring and the bar that its other methods turn
 * and fill.
 */
namespace Lyr.Net;

public sealed partial class SyncingPanel
{
    /// <summary>Above everything, popups too.</summary>
    const int Order = 900;

    /// <summary>Most replays are over sooner, and a panel that only flashes up tells nobody anything.</summary>
    const float UnseenSeconds = 0.3f;

    internal static Node Build()
    {
        var root = new Node(TemplatePath);
        root.Add(new Canvas { Order = Order });
        root.Add(new CanvasGroup { Alpha = 0 });
        root.Add(new Animator { Chart = new StateChart().State("Open", Dialogs.Rising(UnseenSeconds)), InRealTime = true });
        root.Scrim();

        var card = root.Panel("Card").Node.Place(Anchor.Centre, 0, 30, 840, 740);
        var sign = card.AddChild("Sign").Place(Anchor.Centre, 0, 160, 240, 240);
        // The ring and the icon are separate children of the sign, so the component can turn the
        // ring while the icon stays upright.
        var spinner = sign.Ring("Spinner", 240, Palette.Mint, 0.3f);
        sign.Icon("Icon", "upload-simple", 104);
        card.Words("Title", "ID_SYNC_TITLE", TextStyle.Heading).Place(Anchor.Centre, 0, -50, 720, 90);
        card.Words("Message", "ID_SYNC_MESSAGE", TextStyle.Body).Place(Anchor.Centre, 0, -170, 680, 130);
        var progress = card.Bar("Progress").Place(Anchor.Centre, 0, -284, 600, 28);
        return root.Add(new SyncingPanel { image = spinner.Node, progress = progress }).Node;
    }
}
