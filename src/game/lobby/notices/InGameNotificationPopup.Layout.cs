using ProductReward;
using Quillon.UI;

namespace Quillon;

public sealed partial class InGameNotificationPopup
{
    /// <summary>The size of a message for which the server names none.</summary>
    const float DefaultWidth = 950, DefaultHeight = 1125;

    const float Radius = 88, Side = 64;

    /// <summary>From the card's top to its front, from there to the gift, and from the foot's top to the title.</summary>
    const float FrontTop = 60, GiftTop = 36, TitleTop = 330;

    /// <summary>What stays free for the gift and its amount, however many lines the words below them take.</summary>
    const float LeastAbove = 492;

    /// <summary>Clear as far down as the round corners reach, which would show on the picture.</summary>
    static readonly ShapeFill FootFill = ShapeFill.Linear(Vector2.UnitY, Vector2.Zero,
        [Palette.Night.WithAlpha(0), Palette.Night.WithAlpha(0), Palette.Night.WithAlpha(0.9f), Palette.Night], [0, 0.14f, 0.46f, 1]);

    RawImage backgroundImage = null!, foregroundImage = null!;

    /// <summary>What the message gives, where the server has no picture for it.</summary>
    RawImage gift = null!;

    /// <summary>How much that is.</summary>
    UITextLocalize amount = null!;

    /// <summary>What a package holds, in place of its picture.</summary>
    Node contents = null!;

    Node content = null!, foot = null!, buttons = null!;

    /// <summary>The height that the server wants for the card, and that of the foot for which it was made.</summary>
    float wantedHeight, madeFor;

    Image DefaultLogo = null!;
    Rays rays = null!;
    UITextLocalize TitleText = null!, MessageText = null!;

    static InGameNotificationPopup Build(Node menu)
    {
        var root = menu.AddChild("ServerMessage").Stretch();
        root.Active = false;
        root.Add(new Canvas { Order = CanvasOrders.Dialog, OverridesOrder = true });
        root.Add(new CanvasGroup { Alpha = 0 });
        root.Scrim();
        root.Add(new Animator { Chart = Dialogs.Motion, InRealTime = true });
        var card = root.Panel("Card", Radius).Place(Anchor.Centre, 0, 0, DefaultWidth, DefaultHeight).Node;
        var popup = new InGameNotificationPopup { content = card, backgroundImage = card.Art("Background", Radius) };

        // Below the foot, so that the beams sink into its dark, and no further than the card.
        var light = card.AddChild("Light").Stretch();
        light.Add(new Mask { Radius = Radius });
        popup.rays = light.Rays("Rays").Place(Anchor.Top, 0, -290);
        popup.rays.Length = 560;

        var front = card.AddChild("Front").Stretch(Side, FrontTop, Side, 0);
        popup.DefaultLogo = front.Icon("Logo", "newspaper", 300, Palette.Gold).Place(Anchor.Top, 0, -80);
        popup.gift = front.AddChild("Gift").Place(Anchor.Top, 0, -GiftTop, 310, 310)
            .Add(new RawImage { Fit = PictureFit.Inside });
        popup.amount = popup.gift.Node.Words("Amount", "", TextStyle.Number.Sized(96)).Band(Anchor.Bottom, -86, 110, -60);
        popup.contents = popup.gift.Node.Column("Contents", 20, Anchor.Centre).Node;
        popup.foregroundImage = front.Art("Foreground", 56).Place(Anchor.Top, 0, -40, 420, 420);

        var foot = card.Box("Foot", Color.White, Radius).Band(Anchor.Bottom, 0, 0);
        popup.foot = foot.Node;
        foot.Fill = FootFill;
        foot.Node.Add(new ColumnLayout { Padding = new Insets(Side, TitleTop, Side, 56), Spacing = 24 });
        foot.Node.Add<FitToContent>();
        popup.TitleText = foot.Node.Words("Title", "", TextStyle.Title.Sized(64).Wrapped);
        popup.MessageText = foot.Node.Words("Message", "", TextStyle.Body);
        popup.buttons = foot.Node.Column("Buttons", 24).Node;
        popup.buttons.Get<ColumnLayout>()!.Padding = new Insets(0, 16, 0, 0);

        // The foot darkens only the picture.
        front.MoveToFront();
        return root.Add(popup);
    }

    protected override void OnLateStep()
    {
        if (foot.Rect.Height != madeFor) Fit();
    }

    void SetUp(GameNotificationData message)
    {
        wantedHeight = message.height > 0 ? message.height : DefaultHeight;
        content.Rect.Width = message.width > 0 ? message.width : DefaultWidth;
        Write(TitleText, message.titleKey, message.title);
        Write(MessageText, message.messageKey, message.message);
        backgroundImage.Node.Active = foregroundImage.Node.Active = false;
        rays.Node.Active = true;
        bool isPackage = message.rewardProduct?.IsPackage() == true;
        gift.Node.Active = message.rewardProduct is not null;
        DefaultLogo.Node.Active = !gift.Node.Active;
        message.rewardProduct?.ShowPicture(gift, isWanted: () => currentNotificationData == message);
        message.rewardProduct?.ShowAmount(amount);
        contents.DestroyChildren();
        foreach (var pair in (message.rewardProduct?.rewardProductList ?? []).Chunk(2))
        {
            var row = contents.Row("Pair", 10).Node;
            foreach (var thing in pair) row.Gift(thing, 100).Node.Parent!.Prefer(380, 120);
        }
        gift.Enabled = amount.Node.Active = !isPackage;

        buttons.DestroyChildren();
        bool collects = message.buttons?.Exists(button => button.type == ButtonData.Collect) == true;
        foreach (var (index, button) in (message.buttons ?? []).Index())
            AddButton(message, button, isMain: !collects && index == 0);

        Layout.Now(foot);
        Fit();
    }

    /// <summary>Makes the card so high that the gift stands above the title, whose lines another language changes.</summary>
    void Fit()
    {
        madeFor = foot.Rect.Height;
        float words = madeFor - TitleTop;
        content.Rect.Height = Math.Max(wantedHeight, LeastAbove + words);

        // In the middle between the card's top and the title.
        contents.Place(Anchor.Top, 0, FrontTop + GiftTop, 780, content.Rect.Height - words);
    }

    /// <summary>A key can have a place for what the plain text says, such as another player's name.</summary>
    static void Write(UITextLocalize words, string? key, string? plain)
    {
        string text = string.IsNullOrEmpty(key) ? plain ?? "" : key;
        words.Node.Active = text != "";
        words.Show(text, ProfanityFilter.NameForOthers(plain));
    }

    // Some actions come a moment after the press. Until then no other button may contradict it.
    void AddButton(GameNotificationData message, ButtonData data, bool isMain)
    {
        string name = data.name ?? "", price = message.priceType ?? "";
        bool collects = data.type == ButtonData.Collect;
        bool takesGems = collects && price.Equals(GameNotificationData.ForGems, StringComparison.OrdinalIgnoreCase);
        bool takesVideo = collects && price.Equals(GameNotificationData.ForVideo, StringComparison.OrdinalIgnoreCase);
        var button = takesGems
            ? buttons.PriceButton(name, Candy.Gold, textSize: 64).Button!
            : collects || isMain ? buttons.PrimaryButton(name, name, takesVideo ? "film-slate" : null)
            : buttons.SecondaryButton(name, name);
        if (takesGems) button.Node.Get<Price>()!.Show(CurrencyType.GEMS, Constants.FormatNumbers(message.price));
        button.Sized(-1, collects || isMain ? 160 : 136);
        button.OnClick.Add(() =>
        {
            SetBusy(true);
            OnButtonClick(data.type);
        });
        if (takesGems) button.OnClick.Add(() => CollectUsingDiamonds(data.buttonId));
        else if (collects && !takesVideo) button.OnClick.Add(() => SendAcknowledgementToServer(data.buttonId));
        else Constants.AddButtonListnerWithPunchAnimation(button, _ => Act());

        void Act()
        {
            if (takesVideo) WatchAdButtonAction(data.buttonId);
            else if (data.type == ButtonData.Ok) SendAcknowledgementToServer(data.buttonId);
            else if (data.type == ButtonData.Cancel) Decline(data.buttonId);
            else CancelButtonAction();
        }
    }

    void ShowBackground(Texture picture)
    {
        backgroundImage.Texture = picture;
        backgroundImage.Node.Active = true;
        DefaultLogo.Node.Active = gift.Node.Active = rays.Node.Active = false;
    }

    void ShowForeground(Texture picture)
    {
        foregroundImage.Texture = picture;
        foregroundImage.Node.Active = true;
        DefaultLogo.Node.Active = gift.Node.Active = false;
    }

    void Show()
    {
        Node.Active = false;
        Node.Get<Animator>()!.CancelCalls();
        SetBusy(false);
        Node.MoveToFront();
        Node.Active = true;
    }

    void Hide()
    {
        if (Node.ActiveInHierarchy) Node.Close();
    }

    /// <summary>From a press until its end, nothing else can be pressed.</summary>
    void SetBusy(bool busy)
    {
        processingRequest = busy;
        Node.Get<CanvasGroup>()!.Interactable = !busy;
    }
}
