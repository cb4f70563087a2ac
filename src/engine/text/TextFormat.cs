namespace Kite;

/// <summary>All that decides where the letters of a text stand.</summary>
public record struct TextFormat()
{
    /// <summary>None stands for <see cref="Font.Default"/>.</summary>
    public Font? Font = null;

    public FontWeight Weight = FontWeight.SemiBold;
    public FontStyle Style = FontStyle.Normal;
    public float Size = 42;

    /// <summary>A text that does not fit gets smaller, down to <see cref="MinSize"/>.</summary>
    public bool AutoSize = false;

    public float MinSize = 18;
    public Anchor Align = Anchor.Centre;
    public bool Wrap = true;

    /// <summary>What does not fit is left out and marked with "…"; otherwise it runs over the edge.</summary>
    public bool Ellipsis = false;

    /// <summary>From one baseline to the next, in font sizes.</summary>
    public float LineSpacing = 1.35f;

    /// <summary>Whether tags are obeyed or shown.</summary>
    public bool Rich = true;

    /// <summary>The pictures that <c>&lt;sprite=N&gt;</c> counts in.</summary>
    public IReadOnlyList<InlineSprite>? Sprites = null;
}
