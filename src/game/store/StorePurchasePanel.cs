using Quillon;
using Quillon.UI;

/// <summary>Asks whether the player wants what he has pressed, and waits with him for the server's word.</summary>
public sealed class StorePurchasePanel : Component
{
    /// <summary>Seconds after which the player may go on while the purchase is being settled.</summary>
    const float Patience = 4;

    SelfClosingDialog dialog = null!;
    RawImage DiamondsImage = null!;
    Image sign = null!;
    UITextLocalize DPheaderText = null!, DPdescriptionText = null!;
    Price price = null!;
    Action? confirm;

    public bool IsOpen => dialog.IsOpen;

    public static StorePurchasePanel AddTo(Node screen)
    {
        var dialog = SelfClosingDialog.OnCard(screen, "Confirm");
        var medallion = dialog.Card.Medallion("Medallion", "gift", Candy.Dusk).OnTheRim();
        return dialog.Node.Add(new StorePurchasePanel
        {
            dialog = dialog,
            sign = medallion.Icon!,
            DiamondsImage = medallion.Rim.Node.AddChild("Picture").Stretch(50, 50, 50, 50)
                .Add(new RawImage { Fit = PictureFit.Inside, Radius = 40 }),
            DPheaderText = dialog.Card.Words("Title", "", TextStyle.Heading.Sized(68)).Sized(-1, 96),
            DPdescriptionText = dialog.Card.Words("Text", "", TextStyle.Body).Sized(-1, 130),
            price = dialog.Card.PriceButton("ContinueBtn", Candy.Gold, textSize: 62).Sized(-1, 168),
        });
    }

    /// <param name="amount">−1 when the name says it all.</param>
    /// <param name="confirm">Run once, when the player pays.</param>
    /// <param name="sign">The icon of what has no picture.</param>
    public void SetInfo(Texture? picture, long cost, int amount, CurrencyType currency, string? name, string? description,
        Action confirm, string? sign = null)
    {
        this.confirm = confirm;
        DiamondsImage.Texture = picture;
        DiamondsImage.Node.Active = sign is null;
        this.sign.Node.Active = sign is not null;
        if (sign is not null) this.sign.Sprite = Icon.Named(sign);
        if (amount > 1) DPheaderText.Show("ID_STORE_AMOUNTOF", amount, LocalizationManager.Instance.GetMultiLangText(name ?? "") ?? name);
        else DPheaderText.Show(name ?? "");
        DPdescriptionText.Show(description ?? "");
        if (currency == CurrencyType.AD) price.Show(currency, "ID_WATCH_AD");
        else price.Show(currency, cost);
        Wait(false);
        dialog.Open();
    }

    /// <summary>Opens the panel again on a purchase that is still being settled.</summary>
    public void ShowWaiting() => dialog.Open();

    public void OnClose() => dialog.Close();

    protected override void OnWake() => Lyr.UI.UIUtil.AddButtonListener(price.Button!, _ => OnContinue());

    void OnContinue()
    {
        Wait(true);
        confirm?.Invoke();
    }

    /// <summary>One purchase at a time: until its end the panel covers the store.</summary>
    void Wait(bool waits)
    {
        CancelCalls();
        price.Button!.Wait(waits);
        dialog.MayLeave = !waits;
        if (!waits) return;
        After(Patience, () =>
        {
            DPdescriptionText.Show("ID_STORE_SETTLING");
            dialog.MayLeave = true;
        });
    }
}
