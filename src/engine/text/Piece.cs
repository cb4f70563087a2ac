namespace Kite;

enum PieceKind { Word, Sprite, Space, LineBreak }

/// <summary>What the format and the open tags make of a letter.</summary>
/// <param name="Color">None leaves the colour to whoever draws.</param>
record struct Lettering(float Size, FontStyle Style, Color? Color = null, Color? Mark = null, string? Link = null)
{
    public readonly bool Is(FontStyle style) => (Style & style) != 0;
}

/// <summary>The smallest thing that a line is made of. Lengths hold for the text before auto-size shrinks it.</summary>
record struct Piece(PieceKind Kind, Lettering Lettering, float Width, Word? Word = null, InlineSprite Picture = default)
{
    public float X;
    public float Baseline;

    public readonly float Right => X + Width;

    public readonly bool IsVisible => Kind is PieceKind.Word or PieceKind.Sprite;

    public static Piece Of(Word word, Lettering lettering) => new(PieceKind.Word, lettering, word.Width * lettering.Size, word);
}
