namespace Quillon.UI.Kit;

/// <summary>Labels and icons. Like all of the kit, each adds a child to the node it is called on.</summary>
public static class Texts
{
    /// <summary>
    /// A label for what is the same in every language: numbers and names. It fills its parent until it is placed.
    /// </summary>
    public static Label Text(this Node parent, string name, string text, TextStyle style)
    {
        var node = parent.AddChild(name).Stretch();
        if (style.Outline is { } line) node.Add(new Outline { Color = line, Offset = new Vector2(0.07f * style.Size) });
        if (style.Shadow is { } shadow) node.Add(new Shadow { Color = shadow, Offset = new Vector2(0, -0.065f * style.Size) });
        return node.Add(new Label { Format = style.Format, Color = style.Color, Text = text });
    }

    /// <summary>
    /// A label that shows a row of the text table in the player's language. What is no id there shows as it is.
    /// </summary>
    public static UITextLocalize Words(this Node parent, string name, string id, TextStyle style, params object?[] arguments)
    {
        bool waits = !BaseUILocalization.checkLocalizeDataLoaded;
        bool blank = waits && id.StartsWith("ID_", StringComparison.OrdinalIgnoreCase);
        return parent.Text(name, blank ? "" : id, style).Node.Add(new UITextLocalize
        {
            KeyWord = id,
            CheckforLoaded = waits,
            argms = arguments,
            _stringfotmatting = arguments.Length > 0,
        });
    }

    /// <summary>Changes the words: a row of the text table, filled with arguments, or a plain text.</summary>
    public static void Show(this UITextLocalize words, string text, params object?[] arguments)
    {
        // What the table does not know leaves the label as it is.
        words.Node.Get<Label>()!.Text = text;
        words.UpdateKeyword(text, localize: true, arguments);
    }

    /// <summary>One of the drawings in <c>content/icons</c>, white unless a colour is given.</summary>
    public static Image Icon(this Node parent, string name, string icon, float size, Color? color = null) =>
        parent.AddChild(name).Place(Anchor.Centre, 0, 0, size, size)
            .Add(new Image { Sprite = Kite.Icon.Named(icon), Color = color ?? Color.White, Fit = PictureFit.Inside });
}
