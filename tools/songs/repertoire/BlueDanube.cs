/*
 * Writes a waltz as data: tunes, chords and grooves in text, bound to players and gathered into
 * the sections of one Song. The lines are delegates, so their text is not read until a Score is
 * built, and a malformed bar or note name throws only then. A text repeats to fill its section, so
 * its bar count must divide that of the section's chords. The players must stand above Song,
 * because static fields are initialised in textual order and the lines capture the players.
 */
namespace Quillon.SongTool;

/// <summary>The waltz for orchestra, in strict time so that its three beats make even rows.</summary>
public static class BlueDanube
{
    /// <summary>
    /// Sixteen bars, to match the waltz section's chords. The upbeat is left out because only the
    /// violins play it: they prepend ". . D4 &gt;", which puts D4 at beat -1, over the intro's last
    /// beat.
    /// </summary>
    const string Flow = """
        D4 F#4 A4 | A4 - A5 | A5 . F#5 | F#5 . D4 | D4 F#4 A4 | A4 - A5 | A5 . G5 | G5 . C#4 |
        C#4 E4 B4 | B4 - B5 | B5 . G5 | G5 . C#4 | C#4 E4 B4 | B4 - B5 | B5 . F#5 | F#5 . .
        """;
    /// <summary>
    /// A "-" that opens a bar lengthens the note before the bar line, so the B4 of "B4 - - | - G#4
    /// A4" lasts four beats. Before the ballroom, the upbeat D4 falls on beat 11 of the build,
    /// whose own notes have stopped at beat 10.
    /// </summary>
    const string Swell = """
        . . D4 > D4 F#4 A4 | D5 - D6 | D6 . A5 | A5 . D4 | D4 F#4 A4 | D5 - D6 | D6 . B5 | B5 . E4 |
        E4 G4 B4 | B4 - - | - G#4 A4 | F#5 - - | - D5 F#4 | F#4 - E4 | B4 - A4 | D4 . .
        """;

    // The high notes that answer each rise of the tune.
    const string Drops = """
        . | . . A5 | A5 . F#5 | F#5 . . | . | . . A5 | A5 . G5 | G5 . . |
        . | . . B5 | B5 . G5 | G5 . . | . | . . B5 | B5 . F#5 | F#5 . .
        """;
    /// <summary>
    /// The C#6 that opens bar 2 is not in E7, but it passes MusicRules because B5, two semitones
    /// lower and in the chord, follows one beat later.
    /// </summary>
    const string Skipping = """
        . D6 C#6 | C#6 B5 B5 | . B5 A#5 | A#5 B5 B5 | . E5 E5 | F#5 - E5 | . E5 E5 | B5 - A5 |
        . D6 C#6 | C#6 B5 B5 | . B5 C#6 | E6 D6 D6 | . G#5 B5 | B5 - A5 | G#5 - E5 | A5 . .
        """;
    /// <summary>
    /// The build stops at beat 10, so E6 on beat 9 still sounds for its whole beat. Swelling has by
    /// then reached 0.6 + 0.5 * 9 / 12 = 0.975 of the normal force.
    /// </summary>
    const string Climb = "A4 C#5 E5 | G5 - E5 | G5 A5 C#6 | E6 . .";
    /// <summary>
    /// D6 is written five beats long from beat 6, but the end section's Stop of 5 cuts it at beat
    /// 12 - 5 = 7. As the last tune note it also fixes Score.End.
    /// </summary>
    const string Close = "D5 F#5 A5 | A5 . A5 | D6 - - | - - .";

    const string SwellChords = "D | D | D | D | D | D7 | G | G | Em | Em | D | D | D | Em | A7 | D";
    /// <summary>
    /// The letters share the bar evenly: three make steps of one beat, while the six in the build's
    /// snare part make half beats.
    /// </summary>
    const string OomPah = "Kick x..; Snare .oo; Rim .XX";

    static readonly Player Violins = new(Strings, 0) { Reverb = 0.35, Pan = -0.15, Hold = 0.88 };
    static readonly Player Horn = new(Horns, -7) { Reverb = 0.4, Pan = 0.3, Floor = "F#3" };
    static readonly Player Keys = new(Piano, -2) { Reverb = 0.3, Pan = 0.1 };
    static readonly Player Piper = new(Flute, -5) { Reverb = 0.35, Hold = 0.7 };
    /// <summary>
    /// Swell goes down to D4, below the glockenspiel's G4, so the bells play it an octave up.
    /// </summary>
    static readonly Player Bells = new(Glockenspiel, -8) { Reverb = 0.4, Pan = 0.35 };
    /// <summary>
    /// A Hold above 1 lets notes overlap: half a beat written is held for 0.7 beats.
    /// </summary>
    static readonly Player Harpist = new(Harp, -6) { Reverb = 0.35, Pan = -0.4, Floor = "D3", Hold = 1.4 };
    static readonly Player Plucks = new(Pizzicato, -6) { Reverb = 0.3, Pan = 0.3, Floor = "F#3" };
    static readonly Player Kettles = new(Timpani, -5) { Reverb = 0.3, LowCut = 45, Floor = "E2" };
    /// <summary>
    /// Floor is lowered to E1, the very bottom of the upright bass; LowCut 30 and Hold 0.88 remain
    /// from Player.Bass.
    /// </summary>
    static readonly Player Bass = Player.Bass(UprightBass, -1.5) with { Reverb = 0.1, Floor = "E1" };
    static readonly Player Kit = Player.Drums(JazzKit, -1);

    /// <summary>
    /// With three beats to a bar, Score.Weight reaches 3 or more only on downbeats, so MusicRules
    /// tests no other beat against the chord.
    /// </summary>
    public static readonly Song Song = new(110, "The Blue Danube", "Johann Strauss II", "Waltz", 168, Difficulty.Normal)
    {
        Colors = ["6FD6FF", "2450C8"],
        Cover = Motif.Waves,
        Categories = ["Classics", "Dance"],
        Moods = ["orchestra"],
        BeatsPerBar = 3,
        Room = 2.1,
        Sections =
        [
            new("intro", "D | D | A7 | A7", Harpist.Follows("1 5 8 10 12 15"), Horn.Follows("x"), Plucks.Follows(". x x"),
                Bass.Follows("1 . ."), Kit.Beats("Triangle x"))
            { Energy = 0.85, Pace = 3 },
            new("waltz", "D | D | D | D | D | D | A7 | A7 | A7 | A7 | A7 | A7 | A7 | A7 | D6 | D",
                Violins.Leads($". . D4 > {Flow}"),
                Keys.Plays(Flow, -1).Louder(-4), Bells.Plays(Drops, 1), Plucks.Follows(". x x"), Bass.Follows("1 . . | 5 . ."),
                Kit.Beats("Kick o..; Rim .xx; Hat .xx"))
            { Energy = 0.93 },
            new("swell", SwellChords, Violins.Leads(Swell), Keys.Plays(Swell, -1), Horn.Follows("x"), Plucks.Follows(". x x"),
                Bass.Follows("1 . ."), Kit.Beats(OomPah), Kit.Opens(Drum.Triangle)),
            new("skipping", "E7 | E7 | E7 | E7 | A | A | A | A | E7 | E7 | E7 | E7 | E7 | F#m | E7 | A", Piper.Leads(Skipping),
                Keys.Plays(Skipping, -1), Bells.Plays(Skipping).From(8), Plucks.Follows("1 x x"), Bass.Follows("1 . . | 5 . ."),
                Kit.Beats("Triangle x|.; Rim x..; Hat .xx"))
            { Energy = 0.85 },
            new("build", "A7 | A7 | A7 | A7", Violins.Leads(Climb).Swelling(), Horn.Follows("x").Swelling(),
                Bass.Follows("1 1 1"), Kettles.Follows("1 1 1 1 1 1").Swelling(),
                Kit.Beats("Snare xxx|xxx|xxxxxx|X..").Swelling())
            { Stop = 2 },
            new("ballroom", SwellChords, Violins.Leads(Swell), Keys.Plays(Swell, -1), Piper.Plays(Swell), Bells.Plays(Swell, 1),
                Horn.Follows(". x x"), Harpist.Follows("1 5 8 10 8 5"), Kettles.Follows("1 . . | ."), Bass.Follows("1 . ."),
                Kit.Beats("Kick X..; Snare .xx; Crash x|.|.|."))
            { Energy = 1.1 },
            new("end", "D | A7 | D | D", Violins.Leads(Close), Bells.Plays(Close), Horn.Follows("x | x . x | x | -"),
                Kettles.Follows("1 1 1 | 1 . 1 | 1 | ."), Bass.Follows("1 | 1 . 1 | 1 | -"),
                Kit.Beats("Snare xxx|x.x|X|.; Crash .|.|x|."))
            { Energy = 1.1, Stop = 5 },
        ],
    };
}
