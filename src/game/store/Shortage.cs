using Quillon.UI;

namespace Quillon;

/// <summary>Says that something is short, and leads to where there is more: the same card for gems and for song slots.</summary>
public static class Shortage
{
    const float VanishingSeconds = 0.3f;

    /// <param name="screen">The screen over which it opens.</param>
    /// <param name="name">The dialog's own name.</param>
    /// <param name="icon">The drawing of what is short.</param>
    /// <param name="candy">The medallion's colours.</param>
    /// <param name="title">What is short, as an id.</param>
    /// <param name="text">One sentence, as an id.</param>
    /// <param name="help">The caption of the golden button, as an id.</param>
    /// <param name="onHelp">Leads to more.</param>
    /// <param name="arguments">Numbers in the sentence.</param>
    public static void Tell(Node screen, string name, string icon, Candy candy, string title, string text, string help,
        Action onHelp, params object?[] arguments)
    {
        var dialog = Template.Build(() =>
        {
            var dialog = SelfClosingDialog.OnCard(screen, name);
            dialog.Card.Medallion("Medallion", icon, candy).OnTheRim();
            dialog.Card.Words("Title", title, TextStyle.Heading.Sized(68)).Sized(-1, 96);
            dialog.Card.Words("Text", text, TextStyle.Body, arguments).Sized(-1, 120);
            dialog.Card.PrimaryButton("Help", help, textSize: 56).Sized(-1, 168);
            dialog.Card.SecondaryButton("NotNow", "ID_NOT_NOW").Sized(-1, 144).OnClick.Add(dialog.Close);
            return dialog;
        });
        Lyr.UI.UIUtil.AddButtonListener(dialog.Card.Find("Help")!.Get<Button>()!, _ =>
        {
            dialog.Close();
            onHelp();
        });
        dialog.Closed += () => dialog.Node.Destroy(VanishingSeconds);
        dialog.Open();
    }
}

/// <summary>Tells that there are too few gems.</summary>
public static class NoDiamondsPopup
{
    public static void Show(StoreRedesignUI store) => Shortage.Tell(
        store.Node, nameof(NoDiamondsPopup), "diamond", Candy.Mint, "ID_POP_NOTENOUGHDIAMONDS", "ID_STORE_YOUHAVE",
        "ID_STORE_GETGEMS", () => store.ScrollTo(ProductType.GEMS), $"{UserStates.Read<UserProfileState>().Diamonds:n0}");
}
