namespace Quillon.UI.Kit;

/// <summary>What a thing costs: the icon of the currency, the amount and, on sale, the old amount before it.</summary>
public sealed class Price : Component
{
    public Image Icon = null!;

    /// <summary>An id or a plain text: "100", "Free", "Watch 2 videos".</summary>
    public UITextLocalize Amount = null!;

    public Label OldAmount = null!;

    /// <summary>The button that the price stands on, if it is one to press.</summary>
    public Button? Button;

    public void Show(string icon, string amount, string? oldAmount = null)
    {
        Icon.Sprite = Kite.Icon.Named(icon);
        // On a button everything has the button's own ink.
        if (Button == null) Icon.Color = Palette.Of(icon);
        Amount.Show(amount);
        OldAmount.Text = oldAmount;
        OldAmount.Node.Active = oldAmount is not null;
    }
}
