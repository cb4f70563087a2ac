/*
 * Lays out a dance version of a serenade as strings, players and sections. Theme and LastTheme are
 * two six-bar versions of one tune that share ThemeChords and sound together in the last dance, so
 * their bars must stay aligned. Floor is the basic beat, to which later sections append lanes
 * after a semicolon. Song takes the player fields as they are when its initialiser runs, so they
 * must stand above it.
 */
namespace Quillon.SongTool;

/// <summary>Disco: the serenade's own strings over an octave bass, a scratching guitar and open hi-hats.</summary>
public static class Nachtmusik
{
    /// <summary>
    /// The first two bars use the notes of G and the last two those of D7, which is the plan of
    /// FanfareChords.
    /// </summary>
    const string Fanfare = "G5 - . D5 G5 - . D5 | G5 D5 G5 B5 D6 - . . | C6 - . A5 C6 - . A5 | C6 A5 F#5 A5 D5 - . .";
    const string Sigh = "G5 F#5 F#5 - - A5 C6 F#5";
    const string Theme = $"""
        G5 . G5 - - B5 A5 G5 | {Sigh} | A5 G5 G5 - - B5 A5 G5 | {Sigh} |
        G5 G5 [G5 F#5] [E5 F#5] G5 G5 [B5 A5] [G5 A5] | B5 B5 [D6 C6] [B5 C6] D6 - . .
        """;

    // On the last dance the strings play through the long notes.
    const string Sighing = "G5 F#5 F#5 - F#5 A5 C6 F#5";
    /// <summary>
    /// Differs from Theme where that holds a note: G5 or F#5 is struck again at slot 4 of the first
    /// four bars, and the closing D6 sounds three times.
    /// </summary>
    const string LastTheme = $"""
        G5 . G5 - G5 B5 A5 G5 | {Sighing} | A5 G5 G5 - G5 B5 A5 G5 | {Sighing} |
        G5 G5 [G5 F#5] [E5 F#5] G5 G5 [B5 A5] [G5 A5] | B5 B5 [D6 C6] [B5 C6] D6 D6 D6 .
        """;
    const string Tender = "D5 - E5 - | C5 C5 B4 B4 | A4 - A4 - G4 F#4 E4 F#4 | G4 A4 B4 .";
    /// <summary>
    /// Three notes in a bracket make a triplet within one slot. The section has eight bars, so
    /// these four go round twice, and the violins join at bar 4, counted from zero, as the second
    /// pass starts.
    /// </summary>
    const string Graceful = "A5 - - [G5 F#5 E5] D5 . B5 . | G5 E5 A5 . | F#5 - - [E5 D5 C#5] B4 . G5 . | F#5 - E5 .";
    /// <summary>
    /// Ends on C6, the seventh of D7, which pulls towards the G of the fanfare that follows.
    /// </summary>
    const string Climb = "D5 D5 E5 E5 F#5 F#5 G5 G5 | A5 A5 B5 B5 C6 - . .";
    /// <summary>
    /// Opens like Fanfare, then puts F#5 in the last quarter of bar 2, the point where the end
    /// section's G [G D7] changes to D7.
    /// </summary>
    const string Close = "G5 - . D5 G5 - . D5 | G5 D5 G5 B5 D6 - F#5 - | G5 - - .";

    const string FanfareChords = "G | G | D7 | D7";
    const string ThemeChords = "G | D7 | Em7 | D7 | G | G D7";
    const string Octaves = "1 8 1 8 1 8 1 8";
    /// <summary>
    /// The strokes at 2, 3, 6, 9, 10 and 14 keep clear of slots 0, 4, 8 and 12, where Thump plays.
    /// </summary>
    const string Scratch = ". . x x . . x . . x x . . . x .";

    /// <summary>
    /// Hat rests at slots 2, 6, 10 and 14 of sixteen, where OpenHat strikes. In the player
    /// initialisers, Floor sets a property of Player and has nothing to do with this constant.
    /// </summary>
    const string Floor = "Thump xxxx; Snare .x.x; Hat xo.oxo.oxo.oxo.o; OpenHat .x.x.x.x";
    const string Fill = "Thump xxxx; Snare ....x.......xxxx; HighTom ........xx.x....; OpenHat .x.x....";

    static readonly Player Violins = new(Strings, -6) { Solo = 2, Reverb = 0.25, Hold = 0.8 };
    static readonly Player Keys = new(Piano, -3) { Pan = -0.15, Hold = 0.7 };
    static readonly Player Piper = new(Flute, -7) { Reverb = 0.3, Echo = 0.15 };
    static readonly Player Tines = new(ElectricPiano, -4) { Pan = -0.35, Duck = 0.3 };
    static readonly Player Guitar = new(FunkGuitar, -9) { Pan = 0.55, Hold = 0.55, Floor = "B3" };
    static readonly Player Stabs = new(Brass, -6) { Pan = -0.3, Hold = 0.7, Floor = "B3" };
    static readonly Player Bass = Player.Bass(FunkBass, -3) with { Duck = 0.3, Hold = 0.7, Floor = "G1" };
    static readonly Player Kit = Player.Drums(StudioKit, 0.5);

    /// <summary>
    /// The fanfare section gives one string to violins, keys and bass, the last two shifted by -1
    /// and -3, so an edit to Fanfare changes all three parts. The intro's Am7 and D7 lead to the G
    /// on which it opens.
    /// </summary>
    public static readonly Song Song = new(
        108, "Eine kleine Nachtmusik", "Wolfgang Amadeus Mozart", "Disco", 122, Difficulty.Normal)
    {
        Colors = ["E86BFF", "35259A"],
        Cover = Motif.MirrorBall,
        Categories = ["Classics", "Dance"],
        Moods = ["party", "a little night music"],
        Sections =
        [
            new("intro", "Am7 | D7", Guitar.Follows(Scratch), Bass.Follows(Octaves), Kit.Beats(Floor, Fill))
            { Energy = 0.88, Pace = 2 },
            new("fanfare", FanfareChords, Violins.Leads(Fanfare), Keys.Plays(Fanfare, -1), Bass.Plays(Fanfare, -3),
                Kit.Beats("Thump xxxx; Clap .x.x; Hat xxxxxxxx", Fill), Kit.Opens())
            { Pace = 0.5 },
            new("theme", ThemeChords, Violins.Leads(Theme), Keys.Plays(Theme, -1), Guitar.Follows(Scratch),
                Tines.Follows("x - - x - - . ."), Bass.Follows(Octaves), Kit.Beats(Floor, Fill), Kit.Opens())
            { Pace = 0.5 },
            new("tender", "G C | D7 Em | Am7 D7 | G", Piper.Leads(Tender, 1), Keys.Plays(Tender), Tines.Follows("x"),
                Bass.Follows("1 - - 1 1 - . 8"), Kit.Beats("Thump x.x.; Rim .x.x; Shaker xoxoxoxoxoxoxoxo"))
            { Energy = 0.8 },
            new("graceful", "D Bm7 | Em7 A7 | D G | D A7 | D Bm7 | Em7 A7 | D G | D A7", Piper.Leads(Graceful),
                Keys.Plays(Graceful, -1), Violins.Seconds(Graceful).From(4), Tines.Follows("x"), Guitar.Follows(Scratch),
                Bass.Follows("1 . 8 1 1 . 8 5"), Kit.Beats("Thump xxxx; Clap .x.x; Hat xoXoxoXoxoXoxoXo", Fill))
            { Energy = 0.93 },
            new("build", "D | D7", Violins.Leads(Climb).Swelling(), Stabs.Follows("x").Swelling().Louder(-4),
                Bass.Follows("1 1 1 1 1 1 1 1"), Kit.Beats("Thump xxxx; Snare xxxxxxxx|xxxxxxxxxxxxxxxx").Swelling(), Kit.Rises())
            { Stop = 1 },
            new("full floor", FanfareChords, Violins.Leads(Fanfare), Keys.Plays(Fanfare, -1), Guitar.Follows(Scratch),
                Stabs.Follows("x . x . | . . . [x x]"), Bass.Follows(Octaves), Kit.Beats($"{Floor}; Clap .x.x", Fill),
                Kit.Opens())
            { Energy = 1.05, Pace = 0.5 },
            new("last dance", ThemeChords, Violins.Leads(LastTheme), Keys.Plays(LastTheme, -1), Piper.Seconds(Theme),
                Guitar.Follows(Scratch), Stabs.Follows("x . . x . . . ."), Bass.Follows("1 [8 8] 1 [8 8] 1 [8 8] 1 [8 8]"),
                Kit.Beats($"{Floor}; Clap .x.x; Tambourine xoxoxoxoxoxoxoxo", Fill), Kit.Opens())
            { Energy = 1.05, Pace = 0.5 },
            new("end", "G | G [G D7] | G", Violins.Leads(Close), Keys.Plays(Close, -1),
                Stabs.Follows("x . x . | x . x x | x"), Bass.Plays(Close, -3),
                Kit.Beats("Thump xxxx|xxxx|x; Snare .x.x|xxxxX.X.|.; Crash x|.|x"))
            { Energy = 1.05, Stop = 3 },
        ],
    };
}
