using System.Globalization;
using System.Text;

namespace Kite;

/// <summary>
/// Cuts a text into pieces: shaped words, spaces, line breaks and sprites. Every digit is a word of its own, so that a counting
/// number is put together from ten known words and needs neither shaping nor memory.
/// </summary>
sealed class Typesetter
{
    const float SmallCapSize = 0.8f;
    const float ScriptSize = 0.6f;

    // The fonts' space is cut for Latin letters. Words that hang from a line, or end in a wide hook, run together with it.
    const float IndianSpace = 1.4f;

    readonly Markup markup = new();
    char[] letters = new char[64];
    int count;
    Run run;

    /// <summary>What all letters of a word have in common.</summary>
    readonly record struct Run(Face? Face, int Script, Lettering Lettering);

    public static Typesetter Shared { get; } = new();

    public void Set(ReadOnlySpan<char> text, in TextFormat format, List<Piece> pieces)
    {
        pieces.Clear();
        markup.Begin(new Lettering(format.Size, format.Style));
        while (!text.IsEmpty)
        {
            int length = 0;
            var tag = format.Rich ? markup.Read(text, out length) : Markup.Tag.None;
            if (tag == Markup.Tag.None)
            {
                Rune.DecodeFromUtf16(text, out var letter, out length);
                Add(letter, format, pieces);
            }
            else if (tag == Markup.Tag.Break) Add(new Rune('\n'), format, pieces);
            else if (tag == Markup.Tag.Sprite) AddSprite(format.Sprites, pieces);
            text = text[length..];
        }
        EndWord(pieces);
    }

    void Add(Rune letter, in TextFormat format, List<Piece> pieces)
    {
        if (letter.Value == '\t') letter = new Rune(' ');
        if (Rune.IsControl(letter) && letter.Value != '\n') return;
        var lettering = markup.Lettering;
        if (letter.Value == '\n')
        {
            EndWord(pieces);
            pieces.Add(new Piece(PieceKind.LineBreak, lettering, 0));
            return;
        }

        if (lettering.Is(FontStyle.Superscript | FontStyle.Subscript)) lettering.Size *= ScriptSize;
        if (lettering.Is(FontStyle.SmallCaps) && Rune.IsLower(letter)) lettering.Size *= SmallCapSize;
        if (lettering.Is(FontStyle.UpperCase | FontStyle.SmallCaps)) letter = Rune.ToUpperInvariant(letter);
        else if (lettering.Is(FontStyle.LowerCase)) letter = Rune.ToLowerInvariant(letter);

        bool standsAlone = letter.Value is ' ' or (>= '0' and <= '9');
        if (count == 0 || !Clings(letter))
        {
            var weight = lettering.Is(FontStyle.Bold) ? FontWeight.ExtraBold : format.Weight;
            var next = new Run(Font.FaceFor(format.Font, weight, letter.Value), ScriptOf(letter.Value), lettering);
            if (standsAlone || next != run) EndWord(pieces);
            run = next;
        }
        if (count + 2 > letters.Length) Array.Resize(ref letters, 2 * letters.Length);
        count += letter.EncodeToUtf16(letters.AsSpan(count));
        if (standsAlone) EndWord(pieces);
    }

    void AddSprite(IReadOnlyList<InlineSprite>? sprites, List<Piece> pieces)
    {
        int index = markup.SpriteIndex;
        if (sprites is null || index < 0 || index >= sprites.Count || sprites[index].Sprite is not { } sprite) return;
        EndWord(pieces);
        float width = markup.Lettering.Size * sprite.Size.X / sprite.Size.Y;
        pieces.Add(new Piece(PieceKind.Sprite, markup.Lettering, width, Picture: sprites[index]));
    }

    void EndWord(List<Piece> pieces)
    {
        if (count > 0 && run.Face is { } face)
        {
            var piece = Piece.Of(face.Shape(letters.AsSpan(0, count)), run.Lettering);
            if (letters[0] == ' ') piece.Kind = PieceKind.Space;
            if (letters[0] == ' ' && pieces is [.., { Word.Text: [var first, ..] }] && ScriptOf(first) != 0)
                piece.Width *= IndianSpace;
            pieces.Add(piece);
        }
        count = 0;
    }

    /// <summary>Vowel signs, accents and joiners belong to the letter before them, whatever font has them.</summary>
    static bool Clings(Rune letter) => Rune.GetUnicodeCategory(letter)
        is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.Format;

    /// <summary>A word is shaped by the rules of one script. Those of India lie in blocks of 128 characters.</summary>
    static int ScriptOf(int character) => character is >= 0x900 and < 0xE00 ? character / 128 : 0;
}
