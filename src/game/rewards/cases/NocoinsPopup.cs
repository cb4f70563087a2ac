using Quillon.UI;

namespace Quillon;

/// <summary>Tells a player who wants to play, in whichever screen, that a case can be opened, and lets both be chosen.</summary>
static class NocoinsPopup
{
    public static void Open(Action openCase, Action play)
    {
        var dialog = SelfClosingDialog.OnCard(MainMenuUIScreen.instance!.Node.Parent!, "NocoinsPopup");
        var card = dialog.Card;
        card.Medallion("Medallion", "treasure-chest", Candy.Gold).OnTheRim();
        card.Words("Title", "ID_CASE_WAITING", TextStyle.Title.Sized(68).Wrapped);
        var ways = card.Column("Ways", 28).Node;
        ways.PrimaryButton("OpenCase", "ID_CASE_OPENBOX").Reacts(-1, () => Choose(openCase));
        ways.SecondaryButton("PlayAnyway", "ID_CASE_PLAYANYWAY").Reacts(-1, () => Choose(play));
        dialog.Closed += () => dialog.After(1, dialog.Node.Destroy);
        dialog.Open();

        void Choose(Action way)
        {
            if (!dialog.IsOpen) return;
            dialog.Close();
            way();
        }
    }
}
