namespace Quillon;

/// <summary>An older question for a rating, whose answers lead nowhere: the options lead to the page for that.</summary>
public sealed class RatingUI : BaseUI
{
    public Node ratingScreen = null!;
    public Button? yesButton, noButton;

    public override void Open() { }

    public override void Close() { }

    public void OnPressYes() { }

    public void OnPressNo() { }

    protected override void OnWake()
    {
        ratingScreen = Node;
        (yesButton, noButton) = (Node.Find("YESButton")?.Get<Button>(), Node.Find("NOButton")?.Get<Button>());
        yesButton?.OnClick.Add(OnPressYes);
        noButton?.OnClick.Add(OnPressNo);
    }
}
