/*
 * Assembles a song in three-beat bars from short phrases: Fall opens HalfClose and FullClose, and
 * these in turn build Answer, Verse and Refrain, so an edit to a small phrase spreads through the
 * tune. Open and Closed are the six-bar chord runs for the two kinds of ending. Song passes these
 * strings to the players, whose fields must be set first and so stand above it.
 */
namespace Quillon.SongTool;

/// <summary>Folk: a guitar alone, then recorder, harp and frame drum, and strings for the last refrain.</summary>
public static class Greensleeves
{
    /// <summary>
    /// In [- A4] the dash holds G4 for the first half of the slot, so G4 lasts one and a half
    /// beats, A4 a half and B4 one.
    /// </summary>
    const string Fall = "D5 - B4 | G4 [- A4] B4";
    const string HalfClose = $"{Fall} | C5 - A4 | A4 [- G#4] A4 | B4 - G#4";
    const string FullClose = $"{Fall} | C5 [- B4] A4 | G#4 [- F#4] G#4 | A4 - - | - . .";
    const string Answer = $"C5 - D5 | E5 [- F5] E5 | {FullClose}";
    /// <summary>
    /// A pickup before &gt;, then 2 + 5 + 1 + 8 = 16 bars. The A4 that ends the eighth bar is the
    /// pickup to Answer.
    /// </summary>
    const string Verse = $". . A4 > C5 - D5 | E5 [- F5] E5 | {HalfClose} | E4 - A4 | {Answer}";
    /// <summary>
    /// 2 + 5 + 1 = 8 bars; the closing E4 fills the sixth bar that Open has beyond HalfClose.
    /// </summary>
    const string Refrain = $"G5 - - | G5 [- F#5] E5 | {HalfClose} | E4 - -";

    // Divisions, as lutenists improvised them: the long notes of the tune are broken up.
    const string Divided = """
        . . A4 > C5 [B4 C5] D5 | E5 [F5 G5] E5 | D5 [E5 D5] B4 | G4 [G4 A4] B4 |
        C5 [C5 B4] A4 | G#4 [F#4 E4] G#4 | A4 [B4 C5] B4 | A4 . .
        """;
    /// <summary>
    /// Sixteen bars, to cover both endings in one string; [E5 F#5] at the end of bar 8 leads up to
    /// the G5 that starts the second half.
    /// </summary>
    const string LastRefrain = $"""
        G5 - [A5 G5] | G5 [- F#5] E5 | D5 [E5 D5] B4 | G4 [- A4] B4 | C5 [D5 C5] A4 | A4 [- G#4] A4 | B4 [C5 B4] G#4 |
        E4 - [E5 F#5] | G5 - [A5 G5] | G5 [F#5 G5] E5 | D5 [E5 D5] B4 | G4 [A4 G4] B4 | C5 [C5 B4] A4 | G#4 [G#4 F#4] G#4 |
        A4 - - | - . .
        """;
    /// <summary>
    /// The notes come from the section's chords: A4 C5 F5 for F, E5 C5 for C, D5 F5 A5 for Dm and
    /// G5 for G.
    /// </summary>
    const string Interlude = "A4 C5 F5 | E5 - C5 | D5 F5 A5 | G5 - -";

    const string Open = "G | Em | Am | F | E | E";
    const string Closed = "G | Em | Am | E | Am | Am";
    const string Picking = "1 5 8 10 8 5";

    const string FrameDrum = "LowTom x.....|x...o.; Tambourine ..x.o.";

    static readonly Player Lute = new(NylonGuitar, -4) { Reverb = 0.3, Hold = 1 };
    static readonly Player Pipe = new(Recorder, -6) { Solo = -3, Reverb = 0.35, Pan = 0.1 };
    static readonly Player Guitar = new(SteelGuitar, -4) { Pan = -0.4, Floor = "E2", LowCut = 80, Hold = 1.9 };
    static readonly Player Harpist = new(Harp, -6) { Pan = 0.4, Reverb = 0.4, Floor = "E3", Hold = 1.5 };
    static readonly Player Low = new(Cello, -9) { Pan = -0.2, Reverb = 0.3, LowCut = 70, Floor = "C3", Hold = 1 };
    static readonly Player Violins = new(SlowStrings, -6) { Reverb = 0.45, Hold = 1 };
    static readonly Player Bass = Player.Bass(UprightBass, -6) with { Floor = "G1" };
    static readonly Player Kit = Player.Drums(JazzKit, 2);

    /// <summary>
    /// In verse, counted from zero, the pipe enters at bar 8, where Answer begins, and the harp at
    /// bar 14, where the tune holds its last note. Divisions sets Divided against the plain Answer,
    /// so both must keep eight bars. The end turns to A major, with C#5 in place of C.
    /// </summary>
    public static readonly Song Song = new(109, "Greensleeves", "Traditional", "Folk", 132, Difficulty.Easy)
    {
        Colors = ["5FD38D", "185F72"],
        Cover = Motif.Sprig,
        Categories = ["Folk", "Chill"],
        Moods = ["calm", "guitar"],
        BeatsPerBar = 3,
        Room = 2,
        Sections =
        [
            new("intro", "Am | Esus4", Guitar.Follows(Picking), Bass.Follows("1"), Kit.Beats("Triangle x"))
            { Energy = 0.85, Pace = 3 },
            new("verse", $"Am | C | {Open} | Am | C | {Closed}", Lute.Leads(Verse), Pipe.Plays(Verse).From(8),
                Guitar.Follows(Picking), Harpist.Follows("1 5 8 10 12 15").From(14), Bass.Follows("1"),
                Kit.Beats("Shaker x.oox.", "LowTom x.oxxx").From(4))
            { Energy = 0.95 },
            new("refrain", $"C | Em | {Open}", Pipe.Leads(Refrain), Lute.Plays(Refrain, -1), Guitar.Follows(Picking),
                Harpist.Follows(". x x").From(4), Low.Follows("3"), Bass.Follows("1 - 5"), Kit.Beats(FrameDrum))
            { Energy = 0.96 },
            new("interlude", "F | C | Dm | G", Lute.Leads(Interlude), Harpist.Follows("1 5 8 10 12 15").Swelling(),
                Violins.Follows("x").Swelling(), Bass.Follows("1"), Kit.Beats("Triangle x", "LowTom ooooooxxxxXX"))
            { Energy = 0.92 },
            new("divisions", $"Am | C | {Closed}", Lute.Leads(Divided), Pipe.Plays(Answer), Harpist.Follows("1 5 8"),
                Low.Follows("1"), Bass.Follows("1 - 5"), Kit.Beats($"{FrameDrum}; Shaker xoxoxo", "LowTom x.oxxx"))
            { Energy = 0.96, Pace = 0.5 },
            new("last refrain", $"C | Em | {Open} | C | Em | {Closed}", Pipe.Leads(LastRefrain), Lute.Seconds(LastRefrain),
                Harpist.Plays(LastRefrain, 1).From(8), Guitar.Follows(Picking), Violins.Follows("x"), Low.Follows("1"),
                Bass.Follows("1 - 5"), Kit.Beats($"{FrameDrum}; Shaker xoxoxo"), Kit.Opens(Drum.Ride))
            { Energy = 1.06, Pace = 0.5 },
            new("end", "A | A", Lute.Leads("A4 C#5 E5 | A5 - -"), Harpist.Follows("1 5 8 10 12 15 | x"), Violins.Follows("x"),
                Bass.Follows("1"), Kit.Beats("Triangle x"))
            { Energy = 0.9, Stop = 2 },
        ],
    };
}
