/*
 * Sets a piano piece over drum patterns and seventh chords, as constant strings that Song hands to
 * its players section by section. Call is woven into Slowly, FastCall and Theme, so a change to it
 * reaches them and the ending too. What stands before > is played ahead of a section's first bar
 * and does not count towards its bars. Song reads the player fields while it is initialised, so it
 * must stay after them.
 */
namespace Quillon.SongTool;

/// <summary>Lo-fi: each bar of three is stretched to half a bar of four, over a lazy swung beat and seventh chords.</summary>
public static class FuerElise
{
    const string Call = "E5 D#5 E5 D#5 E5 B4 D5 C5";

    /// <summary>
    /// Eight rests fill the first half of a sixteen-slot bar, so Call lands in the second half, at
    /// the speed it has inside Theme.
    /// </summary>
    const string FastCall = $". . . . . . . . {Call}";

    // At half its speed every note can be tapped.
    const string Slowly = $"{Call} > A4 - - - . C4 E4 A4 | B4 - - - . E4 G#4 B4 | C5 - - - . . E4 . | {Call}";
    /// <summary>
    /// The first two bars hold the same notes as the four of Slowly, at sixteen slots a bar instead
    /// of eight. The last bar has eight slots, so its notes last twice as long, and B4 C5 D5 climbs
    /// into the E5 that opens Middle.
    /// </summary>
    const string Theme = $"""
        A4 - - - . C4 E4 A4 B4 - - - . E4 G#4 B4 | C5 - - - . . E4 . {Call} |
        A4 - - - . C4 E4 A4 B4 - - - . E4 C5 B4 | A4 - - . . B4 C5 D5
        """;
    /// <summary>
    /// Bar 2 ends with B4 C5 D5 to lead back to E5, while bar 4 rests there because the tune is
    /// over.
    /// </summary>
    const string Middle = """
        E5 - - - - G4 F5 E5 D5 - - - - F4 E5 D5 | C5 - - - - E4 D5 C5 B4 - - - . B4 C5 D5 |
        E5 - - - - G4 F5 E5 D5 - - - - F4 E5 D5 | C5 - - - - E4 D5 C5 B4 - - - . . . .
        """;

    // The sunny episode in F, which few can name and all remember.
    const string Episode = """
        C5 - - - C5 - - - F5 - - E5 E5 - D5 - | Bb5 - A5 - G5 F5 E5 D5 C5 - Bb4 - A4 G4 A4 Bb4 |
        C5 - - - - - D5 D#5 E5 - - - E5 - F5 A4 | C5 - - - - - D5 B4 C5 - - - . . . .
        """;
    const string Drift = "C5 - - [F5 E5] | E5 - D5 - | D5 - - [C5 B4] | B4 - . .";

    const string ThemeChords = "Am7 E7 | Am7 E7 | Fmaj7 E7 | Am7 E7";
    const string MiddleChords = "Cadd9 G6 | Am7 E7 | Cadd9 G6 | Fmaj7 E7";
    const string Comping = "x - - x x - . .";
    /// <summary>
    /// Over Am7 E7, slots 0 and 7 give A, slot 8 gives E as the chord changes, and the 5 at slot 14
    /// gives B.
    /// </summary>
    const string Line = "1 - - - . . . 1 1 - - - . . 5 .";

    const string Sparse = "Kick x.......x.x.....; Rim .x.x; Hat xoxoxoxo";
    /// <summary>
    /// Keeps the kick strokes of Sparse at slots 0, 8 and 10 in both bars and adds o strokes around
    /// them.
    /// </summary>
    const string Lazy = "Kick x......ox.x.....|x..o....x.x....o; Snare .x.x; Hat x.xox.x.x.xox.xo";

    static readonly Player Keys = new(MellowPiano, 0) { Solo = -2.5, Reverb = 0.3, Hold = 1.05 };
    static readonly Player Vibes = new(Vibraphone, -2) { Solo = -1, Pan = 0.25, Reverb = 0.35, Echo = 0.2 };
    static readonly Player Tines = new(ElectricPiano, -6) { Pan = -0.25, Duck = 0.35, LowCut = 110, Floor = "E3" };
    static readonly Player Guitar = new(JazzGuitar, -5) { Pan = 0.45, Echo = 0.25, Floor = "E3" };
    static readonly Player Haze = new(SlowStrings, -11) { Reverb = 0.5, Duck = 0.4, Hold = 1, Floor = "C4" };
    static readonly Player Bass = Player.Bass(RoundBass, -3) with { Duck = 0.3 };
    static readonly Player Kit = Player.Drums(JazzKit, 3) with { HighCut = 7000 };

    /// <summary>
    /// The theme section gives a chord a whole bar where groove gives it half, to match Slowly.
    /// Return needs FastCall because Episode ends in rests, whereas Slowly ends on Call and so
    /// leads into groove by itself.
    /// </summary>
    public static readonly Song Song = new(103, "Für Elise", "Ludwig van Beethoven", "Lo-fi", 84, Difficulty.Easy)
    {
        Colors = ["C99BFF", "4F35B0"],
        Cover = Motif.Keys,
        Categories = ["Classics", "Chill"],
        Moods = ["piano", "calm", "fur elise"],
        Swing = 0.56,
        SwingPair = 0.5,
        Sections =
        [
            new("intro", "Am7 | E7", Tines.Follows("x - x -"), Kit.Beats("Hat xoxoxoxo; Rim .x.x"))
            { Energy = 0.85, Pace = 0.5 },
            new("theme", "Am7 | E7 | Am7 | E7", Keys.Leads(Slowly), Tines.Follows("x - x ."), Bass.Follows("1 - 1 ."),
                Kit.Beats(Sparse))
            { Energy = 0.88, Pace = 0.5 },
            new("groove", ThemeChords, Keys.Leads(Theme), Tines.Follows(Comping), Bass.Follows(Line), Kit.Beats(Lazy))
            { Pace = 0.5 },
            new("middle", MiddleChords, Keys.Leads(Middle), Vibes.Seconds(Middle), Tines.Follows("x"), Bass.Follows(Line),
                Guitar.Follows(". 5 8 . . 5 10 ."), Kit.Beats($"{Lazy}; Shaker xoxoxoxoxoxoxoxo"))
            { Pace = 0.5 },
            new("drift", "Fmaj7 | Dm7 | G6 | Esus4 E7", Vibes.Leads(Drift), Tines.Follows("x"), Haze.Follows("x").Swelling(),
                Guitar.Follows("1 5 8 10 12 10 8 5"), Kit.Beats("Rim .x.x; Hat xxxx", "Snare o.o.o.o.oooox.xx"),
                Bass.Follows("1"))
            { Energy = 0.85 },
            new("episode", "F Bb | C7 F | F Am7 | F C", Vibes.Leads(Episode), Tines.Follows(Comping), Bass.Follows(Line),
                Guitar.Follows(". 5 8 . . 5 10 ."), Kit.Beats(Lazy), Kit.Opens())
            { Pace = 0.5 },
            new("return", ThemeChords, Keys.Leads($"{FastCall} > {Theme}", 1).Louder(2), Vibes.Plays(Theme).Louder(-4),
                Tines.Follows(Comping), Haze.Follows("x"), Bass.Follows(Line), Kit.Beats($"{Lazy}; Ride xxxx"), Kit.Opens())
            { Pace = 0.5 },
            new("end", "E7 | Am7", Keys.Leads($"{Call} | A4"), Vibes.Plays(". | E5"), Tines.Follows("x"),
                Bass.Follows("1"), Kit.Beats("Hat xoxoxoxo|x"), Kit.Opens(Drum.Kick), Kit.Opens(Drum.Ride))
            { Energy = 0.88, Pace = 0.5, Stop = 3 },
        ],
    };
}
