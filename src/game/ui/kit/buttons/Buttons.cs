namespace Quillon.UI.Kit;

/// <summary>Things to press. A caption is an id of the text table or a plain text, and shrinks to stay on its button.</summary>
public static class Buttons
{
    const float RimHeight = 4;

    /// <summary>The one main action of a screen.</summary>
    public static Button PrimaryButton(this Node parent, string name, string? caption, string? icon = null,
        float textSize = 64) =>
        parent.CandyButton(name, Candy.Gold, caption, icon, TextStyle.Title.Sized(textSize));

    public static Button SecondaryButton(this Node parent, string name, string? caption, string? icon = null,
        float textSize = 52) =>
        parent.CandyButton(name, Candy.Violet, caption, icon, TextStyle.Button.Sized(textSize));

    /// <summary>A button in any colours. Until it is placed, its size suits its type.</summary>
    public static Button CandyButton(this Node parent, string name, Candy candy, string? caption, string? icon, TextStyle style)
    {
        var node = parent.AddChild(name).Place(Anchor.Centre, 0, 0, 10 * style.Size, 2 * style.Size + 40);
        node.Add<PointerArea>();
        var button = node.Add<Button>();
        var body = Body(node, candy);
        var row = body.Rim.Node.Row("Content", 0.3f * style.Size);
        row.Padding = new Insets(caption is null ? 0 : 0.6f * style.Size, 0);
        if (icon is not null) body.Icon = row.Node.Icon("Icon", icon, style.Size);
        if (caption is not null) body.Caption = row.Node.Words("Caption", caption, style).Node.Get<Label>();
        node.Add(body);
        return button.LightsUp(body.Face);
    }

    /// <summary>A button that says what it costs, once it is told by <see cref="Price.Show(CurrencyType, long, long)"/>.</summary>
    public static Price PriceButton(this Node parent, string name, Candy candy, float textSize = 40) =>
        parent.CandyButton(name, candy, "", "diamond", TextStyle.Number.Sized(textSize)).WithPrice();

    /// <summary>Lets a button that has an icon and a caption show a price in their place.</summary>
    public static Price WithPrice(this Button button)
    {
        var body = button.Node.Get<ButtonBody>()!;
        var price = button.Node.Add(Gauges.Priced(body.Icon!, body.Caption!));
        (price.Button, body.Remark) = (button, price.OldAmount);
        return price;
    }

    /// <summary>A small disc of dark glass with an icon: back, close, settings, pause.</summary>
    public static Button RoundButton(this Node parent, string name, string icon, float size = 88)
    {
        var disc = parent.Glass(name).Place(Anchor.Centre, 0, 0, size, size);
        var button = disc.Node.Pressable();
        button.Target = disc.Node.Icon("Icon", icon, 0.52f * size);
        return button;
    }

    /// <summary>Changes the caption of a button that has one.</summary>
    public static void Show(this Button button, string caption, params object?[] arguments) =>
        button.Node.Get<ButtonBody>()!.Caption!.Node.Get<UITextLocalize>()!.Show(caption, arguments);

    /// <summary>
    /// While an answer is awaited a button shows a turning circle in place of its words, and cannot be pressed.
    /// </summary>
    public static void Wait(this Button button, bool waits = true)
    {
        button.Node.Get<ButtonBody>()!.Waits = waits;
        button.Interactable = !waits;
    }

    /// <summary>Makes a button of anything, such as a card or a row.</summary>
    /// <param name="node">Becomes the button.</param>
    /// <param name="ground">What lights up below the mouse, if it is not a part of the button.</param>
    public static Button Pressable(this Node node, Picture? ground = null)
    {
        node.Add<PointerArea>();
        return node.Add<Button>().LightsUp(ground);
    }

    /// <summary>A round medallion with an icon, as on top of a popup. Its picture is <see cref="ButtonBody.Icon"/>.</summary>
    public static ButtonBody Medallion(this Node parent, string name, string icon, Candy candy, float size = 256)
    {
        var node = parent.AddChild(name).Place(Anchor.Centre, 0, 0, size, size + ButtonBody.FootHeight);
        node.Box("Collar", Color.Hex(0x26115A), Picture.Round).Stretch(-16, -16, -16, -4);
        var body = Body(node, candy);
        body.Icon = body.Rim.Node.Icon("Icon", icon, 0.56f * size);
        return node.Add(body);
    }

    /// <summary>Builds foot, rim and face below the node. The caller fills the face and then adds the body to the node.</summary>
    internal static ButtonBody Body(Node node, Candy candy, float radius = Picture.Round)
    {
        var foot = node.Box("Foot", candy.Foot, radius).Stretch(top: ButtonBody.FootHeight);
        (foot.ShadowBlur, foot.ShadowOffset) = (56, new Vector2(0, -14));
        var rim = node.Box("Rim", candy.Rim, radius);
        var face = rim.Node.Box("Face", Color.White, radius).Stretch(top: RimHeight);
        return new ButtonBody { Foot = foot, Rim = rim, Face = face, Candy = candy };
    }
}
