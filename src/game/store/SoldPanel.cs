using Quillon;
using Quillon.UI;

/// <summary>Celebrates a purchase. Bought gems fly to their counter when the player goes on.</summary>
public sealed class SoldPanel : Component
{
    public SelfClosingDialog Dialog = null!;

    Button goOn = null!;
    RawImage picture = null!;
    Node contents = null!;
    UITextLocalize title = null!;
    Node confetti = null!;
    (EconomyType? Balance, int Amount) won;
    BalanceCounter? counter;

    public static SoldPanel AddTo(Node screen)
    {
        var dialog = SelfClosingDialog.OnCard(screen, "Sold");
        dialog.Node.Rays("Rays").Place(Anchor.Centre, 0, 120).Node.SiblingIndex = 1;
        var confetti = dialog.Node.Confetti("Confetti").Node;
        confetti.SiblingIndex = 2;
        return dialog.Node.Add(new SoldPanel
        {
            Dialog = dialog,
            confetti = confetti,
            picture = dialog.Card.AddChild("Picture").Add(new RawImage { Fit = PictureFit.Inside, Radius = 60 }).Sized(-1, 340),
            contents = dialog.Card.Row("Contents", 24, Anchor.Top).Node,
            title = dialog.Card.Words("Title", "", TextStyle.Title).Sized(-1, 110),
            goOn = dialog.Card.PrimaryButton("Continue", "ID_CONTINUE").Sized(-1, 168),
        });
    }

    /// <summary>
    /// Takes the place of the question, which closes in the same frame: a moment later, the bright screen would flash up between
    /// the two. Until the player goes on, the balance that has grown stands still.
    /// </summary>
    /// <param name="art">What was bought.</param>
    /// <param name="name">An id or a plain text.</param>
    /// <param name="balance">The one that has grown, if any.</param>
    /// <param name="amount">How much there is of it; from 2 on it stands in place of the name.</param>
    /// <param name="parts">What is in a bundle. It stands in place of the picture.</param>
    public void Show(Texture? art, string name, EconomyType? balance = null, int amount = 0, List<ProductInfo>? parts = null)
    {
        (picture.Texture, won) = (art, (balance, amount));
        contents.DestroyChildren();
        foreach (var part in parts ?? []) StoreFaces.AddPart(contents, part, 220);
        contents.Active = parts is [_, ..];
        picture.Node.Active = !contents.Active;
        title.Show(name);
        if (amount > 1) title.Show("ID_REWARD_ARG", amount);
        counter = BalanceCounter.Of(balance);
        counter?.Await(1);
        Dialog.Open();
        confetti.Active = true;
    }

    protected override void OnWake()
    {
        goOn.OnClick.Add(Dialog.Leave);
        Dialog.Closed += () =>
        {
            if (won.Balance is { } balance) Flight.Start(balance, won.Amount, picture.Node);
            counter.OrNull()?.Await(-1);
        };
    }
}
