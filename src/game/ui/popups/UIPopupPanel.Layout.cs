using Quillon.UI;

namespace Lyr.UI;

public sealed partial class UIPopupPanel
{
    public const string NoInternetPath = "NoNet";

    const string CountdownId = "ID_POP_CLOSESIN";
    const string ShutState = "Shut", OpenState = "Open", CloseState = "Close";

    static readonly StateChart Chart = new StateChart()
        .State(ShutState, new MotionClip().Track("", Channel.GroupAlpha, new CurveKey(0, 0)))
        .State(OpenState, Dialogs.Rising())
        .State(CloseState, Dialogs.Vanishing(0.14f))
        .When(animator => animator.GetBool(nameof(IsOpen)), OpenState)
        .When(animator => !animator.GetBool(nameof(IsOpen)), CloseState, from: OpenState);

    /// <summary>
    /// Makes and drops a popup that is never drawn. The code behind the first one takes longer than a frame to get ready,
    /// so this is done while a scene is still loading.
    /// </summary>
    internal static void Rehearse()
    {
        var popup = new Template(BuildBasic).Make().Get<UIPopupPanel>()!;
        popup.Setup("ID_POP_LEAVEGAME", "ID_POP_WANTTOLEAVE", null, GameConsts.UIPopupType.Info, null, null, null, 0,
            localize: true);
        popup._animator!.Play(OpenState);
        Layout.Now(popup.Node);
        popup.Node.DestroyNow();
    }

    internal static Node BuildBasic()
    {
        var popup = Build("POP_UP", CanvasOrders.Popup, "info");
        popup.yesButton = popup.bottomPanel.PrimaryButton("YESButton", "ID_BUTTON_YES");
        popup.noButton = popup.bottomPanel.SecondaryButton("NOButton", "ID_BUTTON_NO");
        return popup.Node;
    }

    internal static Node BuildExtended() => BuildExtended("Pop_Up_2", CanvasOrders.Popup, "warning");

    internal static Node BuildNoInternet() => BuildExtended(NoInternetPath, CanvasOrders.NoInternet, "wifi-slash");

    static Node BuildExtended(string name, int order, string icon)
    {
        var popup = Build(name, order, icon);
        popup.yesButton = popup.bottomPanel.PrimaryButton("YESButton", "ID_BUTTON_YES");
        popup.quietCloseButton = popup.bottomPanel.SecondaryButton("CloseBtn", "ID_BUTTON_CLOSE");
        popup.bottomPanel.Active = false;
        return popup.Node;
    }

    static UIPopupPanel Build(string name, int order, string icon)
    {
        var root = new Node(name) { Tag = "Pop_Up" };
        root.Add(new Canvas { Order = order });
        root.Add(new Animator { Chart = Chart });
        var card = root.Dialog();

        var popup = root.Add<UIPopupPanel>();
        popup.title = card.Words("Title", "", TextStyle.Title.Sized(68).Wrapped).Node.Get<Label>()!;
        popup.messagePanel = card.Words("Message", "", TextStyle.Body).Node;
        popup.message = popup.messagePanel.Get<Label>()!;
        popup.timeLeft = card.Text("TimeLeft", "", TextStyle.Small.In(Palette.Gold).Wrapped);
        card.AddChild("Gap").Prefer(height: 0);
        popup.bottomPanel = card.Column("Answers", 28).Node;
        popup.closeButton = card.PrimaryButton("CloseBtn", "ID_BUTTON_OK");
        popup.icon = PopupBadge.Build(root, card, icon);
        return popup;
    }

    /// <summary>Gold is for one action only, so beside a yes button another close button stands in.</summary>
    void ShowYesButton()
    {
        closeButton?.Node.Active = false;
        closeButton = quietCloseButton;
        closeButton?.Node.Active = bottomPanel.Active = true;
    }

    internal void NameAnswers(string yes, string no)
    {
        yesButton!.Show(yes);
        wayOut!.Show(no);
    }

    /// <summary>Gives a yes that destroys something the colour of danger.</summary>
    internal void WarnOfYes() => yesButton!.Node.Get<ButtonBody>()!.Candy = Candy.Red;

    /// <summary>Who is asked whether to leave finds the gold on staying: the two buttons change their looks and places.</summary>
    void FavourNo()
    {
        ButtonBody yes = yesButton!.Node.Get<ButtonBody>()!, no = noButton!.Node.Get<ButtonBody>()!;
        (yes.Candy, no.Candy) = (no.Candy, yes.Candy);
        (yes.Node.Rect.Size, no.Node.Rect.Size) = (no.Node.Rect.Size, yes.Node.Rect.Size);
        (yes.Caption!.Format, no.Caption!.Format) = (no.Caption.Format, yes.Caption.Format);
        no.Node.MoveToBack();
    }
}
