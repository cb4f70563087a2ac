namespace Quillon.UI;

/// <summary>
/// A dialog or a sheet over a screen. The player leaves it by its x, the back key or a tap beside it; then it tells its owner.
/// <code>
/// info = SelfClosingDialog.OnCard(Node, "Info");
/// info.Card.Words("Title", "ID_LANGUAGE", TextStyle.Title);
/// info.Closed += Refresh;
/// </code>
/// It is hidden until <see cref="Open"/> is called.
/// </summary>
public sealed class SelfClosingDialog : Component, IPointerClick, Lyr.IBackKeyTarget
{
    /// <summary>What stays free above the highest sheet.</summary>
    const float LeastAir = 120;

    /// <summary>Takes the content: a column on a dialog's card, a plain node on a sheet.</summary>
    public Node Card = null!;

    public Button CloseButton = null!;

    /// <summary>Only on a sheet: its title line, which can take balances and more buttons.</summary>
    public ScreenHead? Head;

    /// <summary>Raised once for each time that the dialog was opened, whoever closed it.</summary>
    public event Action? Closed;

    /// <summary>False from the moment when the dialog starts to vanish.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Whether the player can leave without an answer; code can always close.</summary>
    [Copied]
    public bool MayLeave
    {
        get;
        set
        {
            field = value;
            CloseButton.Node.Active = value;
        }
    } = true;

    /// <summary>A card in the middle, which grows with its content.</summary>
    public static SelfClosingDialog OnCard(Node parent, string name)
    {
        var root = parent.AddChild(name).Stretch();
        var card = root.Dialog();
        root.Add(new Animator { Chart = Dialogs.Motion });
        var close = card.RoundButton("CloseDialog", "x", 76).Place(Anchor.TopRight, -28, -28);
        close.Node.IgnoreLayout();
        return Build(root, card, close);
    }

    /// <summary>A sheet that comes up from below, with a title.</summary>
    public static SelfClosingDialog OnSheet(Node parent, string name, string title, float height)
    {
        var root = parent.AddChild(name).Stretch();
        var card = root.SheetDialog(height);
        root.Add(new Animator { Chart = Dialogs.Sliding(height) });
        var head = card.SheetHead("Head", title);
        var dialog = Build(root, card, head.HeadButton("CloseDialog", "x"));
        dialog.Head = head;
        return dialog;
    }

    /// <summary>Makes a sheet as high as its content, for texts of any length. Call it once it is open.</summary>
    public void SetSheetHeight(float height) =>
        Card.Rect.Size = Card.Rect.Size with { Y = Math.Min(height, Node.Rect.Height - LeastAir) };

    /// <summary>
    /// In a landscape window, where the sheet stands free, it is no higher than this list in it needs. What stands in for the list
    /// has the whole sheet.
    /// </summary>
    public void FitTo(ScrollView list) => Card.Add(new SheetFit { List = list, Most = Card.Rect.Height });

    public void Open()
    {
        if (IsOpen) return;
        // One that is still vanishing starts anew.
        Node.Active = false;
        Node.Get<Animator>()!.CancelCalls();
        Node.MoveToFront();
        Node.Active = IsOpen = Node.Get<CanvasGroup>()!.Interactable = true;
    }

    public void Close()
    {
        if (!IsOpen) return;
        IsOpen = Node.Get<CanvasGroup>()!.Interactable = false;
        Node.Close();
        Closed?.Invoke();
    }

    /// <summary>What the x, the back key and a tap beside the card do.</summary>
    public void Leave()
    {
        if (MayLeave) Close();
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Over?.Parent == Node && pointer.Over != Card) Leave();
    }

    public void OnBackKeyPressed() => Leave();

    sealed class SheetFit : Component
    {
        public ScrollView List = null!;

        /// <summary>The sheet's height in a portrait window.</summary>
        public float Most;

        protected override void OnLateStep()
        {
            var size = Node.Rect.Size;
            float needed = size.Y - List.Node.Rect.Height + List.Content!.Rect.Height;
            Node.Rect.Size = size with { Y = Page.IsWide && List.Node.Active ? Math.Min(Most, needed) : Most };
        }
    }

    static SelfClosingDialog Build(Node root, Node card, Button close)
    {
        root.Add(new Canvas { Order = CanvasOrders.Dialog, OverridesOrder = true });
        var dialog = root.Add(new SelfClosingDialog { Card = card, CloseButton = close });
        close.OnClick.AddFixed(dialog.Leave);
        return dialog.Hidden();
    }
}
