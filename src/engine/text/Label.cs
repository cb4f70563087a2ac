using System.Diagnostics.CodeAnalysis;

namespace Kite;

/// <summary>
/// Text in a rectangle. It obeys the tags b, i, u, s, mark, color, size, link, br and sprite.
/// For a shadow or an outline, add a <see cref="Shadow"/> or an <see cref="Outline"/> to its node.
/// </summary>
public sealed class Label : Element, IMeasured
{
    readonly TextBlock block = new();

    [AllowNull]
    public string Text
    {
        get => block.Text;
        set => Remeasure(block.SetText(value, value));
    }

    public TextFormat Format
    {
        get => block.Format;
        set => Remeasure(block.SetFormat(value));
    }

    [Copied(false)] public Font? Font { get => Format.Font; set => Format = Format with { Font = value }; }
    [Copied(false)] public FontWeight Weight { get => Format.Weight; set => Format = Format with { Weight = value }; }
    [Copied(false)] public FontStyle Style { get => Format.Style; set => Format = Format with { Style = value }; }
    [Copied(false)] public float FontSize { get => Format.Size; set => Format = Format with { Size = value }; }
    [Copied(false)] public bool AutoSize { get => Format.AutoSize; set => Format = Format with { AutoSize = value }; }
    [Copied(false)] public float MinFontSize { get => Format.MinSize; set => Format = Format with { MinSize = value }; }
    [Copied(false)] public Anchor Align { get => Format.Align; set => Format = Format with { Align = value }; }
    [Copied(false)] public bool Wrap { get => Format.Wrap; set => Format = Format with { Wrap = value }; }

    /// <summary>The size that auto-size has left the text with.</summary>
    public float ShownFontSize => FontSize * Arranged.Scale;

    /// <summary>All of the text shows inside the rectangle, and no word is split.</summary>
    public bool Fits => Arranged.Fits;

    public int LineCount => Arranged.LineCount;

    public float PreferredWidth => block.PreferredWidth;

    protected internal override bool IsBlank => base.IsBlank || block.IsEmpty;

    protected internal override float Reach => base.Reach + FontSize + Overhang;

    /// <summary>How far a line goes on beyond the box that neither breaks nor shrinks, as one that is typed.</summary>
    float Overhang =>
        Format is { Wrap: false, AutoSize: false, Ellipsis: false } ? MathF.Max(0, PreferredWidth - Rect.Width) : 0;

    internal TextBlock Arranged
    {
        get
        {
            block.Arrange(Rect.Size);
            return block;
        }
    }

    /// <summary>Sets the text without making a string, for those that change every frame.</summary>
    public void SetText(ReadOnlySpan<char> text) => Remeasure(block.SetText(text));

    /// <summary>Shows a number without making a string; "N0" groups its thousands.</summary>
    public void SetNumber(long number, string? format = null)
    {
        Span<char> digits = stackalloc char[64];
        if (number.TryFormat(digits, out int length, format)) SetText(digits[..length]);
    }

    public float PreferredHeight(float width) => block.PreferredHeight(width);

    /// <summary>The target of the link that is drawn at a point of the screen.</summary>
    public string? LinkAt(Vector2 screenPoint)
    {
        var point = Node.FromScreen(screenPoint);
        return Arranged.LinkAt(new Vector2(point.X - Rect.Bounds.Left, Rect.Bounds.Top - point.Y));
    }

    protected override void Draw(Painter painter, in Brush brush) => TextPainter.Draw(painter, Arranged, brush);

    void Remeasure(bool changed)
    {
        if (changed && Node is not null) Layout.Invalidate(Node);
    }
}
