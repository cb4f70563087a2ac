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

    /// <summary>More than one word or number stands here, and wants a wider place.</summary>
    public bool IsLong => OldAmount.Node.Active || Amount.Node.Get<Label>()!.Text.Contains(' ');

    /// <summary>What costs nothing is simply free: no comparison makes it cheaper.</summary>
    public static bool IsReduced(long now, long usual) => now > 0 && now < usual;

    /// <summary>Shows what is paid now, and before it what it usually costs if that is more.</summary>
    public void Show(CurrencyType currency, long now, long usual = 0)
    {
        // Money has a sign in place of a drawing.
        string sign = currency == CurrencyType.REALMONEY ? "₹" : "";
        Show(currency, now == 0 ? "ID_FREE" : sign + Constants.FormatNumbers(now),
            IsReduced(now, usual) ? sign + Constants.FormatNumbers(usual) : null);
        Icon.Node.Active = now > 0 && sign == "";
    }

    public void Show(CurrencyType currency, string amount, string? oldAmount = null) =>
        Show(Prices.BalanceOf(currency)?.Item().drawing ?? "film-slate", amount, oldAmount);

    /// <summary>For a button that only has a price at times, and says something else now.</summary>
    public void Show(string icon, string caption, string? oldAmount = null)
    {
        Icon.Node.Active = true;
        Icon.Sprite = Kite.Icon.Named(icon);
        // On a button everything has the button's own ink.
        if (Button == null) Icon.Color = Palette.Of(icon);
        Amount.Show(caption);
        OldAmount.Text = oldAmount;
        OldAmount.Node.Active = oldAmount is not null;
    }
}
