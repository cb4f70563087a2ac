namespace Quillon.UI.Kit;

/// <summary>A size, weight and colour of type. Vary one with <c>TextStyle.Body.Left.In(Palette.Gold)</c>.</summary>
public sealed record TextStyle(float Size, FontWeight Weight, Color Color)
{
    public static readonly TextStyle Score =
        new(152, FontWeight.ExtraBold, Palette.Text) { Shadow = Palette.Night.WithAlpha(0.4f) };
    public static readonly TextStyle Title = new(76, FontWeight.ExtraBold, Palette.Text);
    public static readonly TextStyle Heading = new(60, FontWeight.ExtraBold, Palette.Text);
    public static readonly TextStyle Button = new(56, FontWeight.Bold, Palette.Text);
    public static readonly TextStyle Name = new(44, FontWeight.Bold, Palette.Text);
    public static readonly TextStyle Number = new(38, FontWeight.ExtraBold, Palette.Text);
    public static readonly TextStyle Body = new(42, FontWeight.SemiBold, Palette.SoftText) { Wraps = true };
    public static readonly TextStyle Small = new(30, FontWeight.SemiBold, Palette.SoftText);

    /// <summary>What <see cref="ForNames"/> keeps of a size.</summary>
    public const float LeastOfNames = 0.85f;

    public Anchor Align { get; init; } = Anchor.Centre;

    public bool Wraps { get; init; }

    /// <summary>To which share of its size a text shrinks before it is cut short: translations run long.</summary>
    public float Least { get; init; } = 0.5f;

    /// <summary>From line to line, in font sizes. Long names on small tiles stand closer.</summary>
    public float LineSpacing { get; init; } = 1.35f;

    public FontStyle Style { get; init; }

    /// <summary>
    /// Tags in the text are obeyed. Only for texts that the game puts together itself: names, titles and messages come from anybody.
    /// What the text table has in it is obeyed in any case.
    /// </summary>
    public bool HasTags { get; init; }

    /// <summary>The colour of a hard shadow below the letters.</summary>
    public Color? Shadow { get; init; }

    /// <summary>The colour of a line around the letters, for words that stand on a bright picture.</summary>
    public Color? Outline { get; init; }

    public TextStyle Left => this with { Align = Anchor.Left };

    public TextStyle Right => this with { Align = Anchor.Right };

    public TextStyle Wrapped => this with { Wraps = true };

    public TextStyle Tagged => this with { HasTags = true };

    public TextStyle Capitals => this with { Style = FontStyle.UpperCase };

    /// <summary>For names that somebody else has given, at any length: they are rather cut short than in small print.</summary>
    public TextStyle ForNames => this with { Least = LeastOfNames };

    public TextFormat Format => new()
    {
        Size = Size,
        Weight = Weight,
        Style = Style,
        Align = Align,
        Wrap = Wraps,
        LineSpacing = LineSpacing,
        AutoSize = true,
        MinSize = Least * Size,
        Ellipsis = true,
        Rich = HasTags,
        Sprites = Currencies,
    };

    /// <summary>In any text, sprite 0 is a gem and 1 a coin; in the colour of the text, 2 is a song slot and 3 a lock.</summary>
    static InlineSprite[] Currencies =>
        field ??= [new(Icon.Named("diamond"), Palette.Mint), new(Icon.Named("coin"), Palette.Gold), new(Icon.Named("playlist")), new(Icon.Named("lock"))];

    public TextStyle In(Color color) => this with { Color = color };

    public TextStyle Sized(float size) => this with { Size = size };
}
