/*
 * Builds the strip of three balances and the language button over a page, and keeps the balances
 * current. AddTo creates the nodes and the component and links the button to a dialog made beside
 * them. While enabled, the component redraws all three numbers from the stored profile at each
 * TopHUD update.
 */
using Lyr;
using Quillon.UI;

namespace Quillon;

/// <summary>What stands over the lobby's page: the balances, and the way to another language.</summary>
public sealed class MenuTop : Component
{
    Pill stars = null!, coins = null!, gems = null!;

    public static void AddTo(Node parent)
    {
        var node = parent.AddChild("Top").Stretch();
        var row = node.Row("Balances", 20, Anchor.Left).Band(Anchor.Top, -52, 88, Places.Margin).Node;
        // The pills are set before Add receives the component, so Show cannot meet a null one.
        node.Add(new MenuTop
        {
            stars = row.Pill("Stars", "star", Palette.Gold, "", 80),
            coins = row.Pill("Coins", "coin", Palette.Gold, "", 80),
            gems = row.Pill("Gems", "diamond", Palette.Mint, "", 80),
        });
        var dialog = AddLanguages(parent);
        node.RoundButton("Language", "translate", 96).Place(Anchor.TopRight, -Places.Margin, -48).OnClick.AddFixed(dialog.Open);
    }

    protected override void OnEnabled()
    {
        TopHUD.OnUpdateTopHUD += Show;
        // Updates raised while this was disabled went unheard, and the pills start out blank.
        Show();
    }

    /// <summary>
    /// Left subscribed, the event would go on calling Show on a disabled component.
    /// </summary>
    protected override void OnDisabled() => TopHUD.OnUpdateTopHUD -= Show;

    static SelfClosingDialog AddLanguages(Node parent)
    {
        var dialog = SelfClosingDialog.OnCard(parent, "LanguageDialog");
        dialog.Card.Get<ColumnLayout>()!.Padding = new Insets(40, 156, 40, 60);
        dialog.Card.Medallion("Medallion", "translate", Candy.Sky).OnTheRim();
        dialog.Card.Words("Title", "ID_LANGUAGE", TextStyle.Title);
        // Report hangs on Closed, so the button below needs only to call Close.
        dialog.Closed += GameLanguageUISelection.Build(dialog.Card).Report;
        dialog.Card.AddChild("Gap").Prefer(height: 0);
        dialog.Card.PrimaryButton("CloseLanguages", "ID_DONE", "check").OnClick.AddFixed(dialog.Close);
        return dialog;
    }

    void Show()
    {
        var profile = UserStates.Read<UserProfileState>();
        stars.Label.Text = NumberDescriptor.ShortenValue(profile.Stars);
        coins.Label.Text = NumberDescriptor.ShortenValue(profile.Coins);
        gems.Label.Text = NumberDescriptor.ShortenValue(profile.Diamonds);
    }
}
