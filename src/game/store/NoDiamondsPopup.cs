/*
 * Builds a dialog over the store that offers two ways out: to the store's gems, or just closed.
 * Show ties the removal of the node to Closed before it opens the dialog, so nothing has to be
 * tidied up by the caller.
 */
using Quillon.UI;

namespace Quillon;

/// <summary>Says that gems are short, how many there are, and leads to where there are more.</summary>
public sealed class NoDiamondsPopup : Component
{
    SelfClosingDialog dialog = null!;

    public static void Show(StoreRedesignUI store)
    {
        var popup = Template.Build(() => Build(store));
        popup.dialog.Closed += () => popup.Node.Destroy(0.3f);
        popup.dialog.Open();
    }

    static NoDiamondsPopup Build(StoreRedesignUI store)
    {
        var dialog = SelfClosingDialog.OnCard(store.Node, nameof(NoDiamondsPopup));
        dialog.Card.Medallion("Medallion", "diamond", Candy.Mint).OnTheRim();
        dialog.Card.Words("Title", "ID_POP_NOT ENOUGH DIAMONDS", TextStyle.Heading.Sized(68)).Sized(-1, 96);
        // Read once, while the card is built: a balance that changes later does not change this
        // text.
        dialog.Card.Words("Text", "ID_STORE_YOUHAVE", TextStyle.Body, $"{UserStates.Read<UserProfileState>().Diamonds:n0}").Sized(-1, 120);
        dialog.Card.PrimaryButton("GetGems", "ID_STORE_GETGEMS", "diamond", 56).Sized(-1, 168).OnClick.Add(() =>
        {
            dialog.Close();
            store.ScrollTo(ProductType.GEMS);
        });
        dialog.Card.SecondaryButton("NotNow", "ID_NOT_NOW").Sized(-1, 144).OnClick.Add(dialog.Close);
        return dialog.Node.Add(new NoDiamondsPopup { dialog = dialog });
    }
}
