/*
 * Builds a song from a tune in two halves, Question and Answer, that differ just in their last
 * bar. Theme joins them for the chorus, and Middle ends with a variant of Answer over the same
 * AnswerChords. The strings are written as if in C even where Transpose raises a section, so both
 * keys can share them. Song uses the player fields in its initialiser, which runs after theirs
 * only while it stays below them.
 */
namespace Quillon.SongTool;

/// <summary>Synth-pop: the tune on the piano, then on the lead, and after a break a tone higher with everyone.</summary>
public static class OdeToJoy
{
    /// <summary>
    /// [- D5] holds E5 for half a slot more, so E5 lasts one and a half slots, the first D5 a half
    /// and the last D5 two.
    /// </summary>
    const string Question = "E5 E5 F5 G5 | G5 F5 E5 D5 | C5 C5 D5 E5 | E5 [- D5] D5 -";
    const string Answer = "E5 E5 F5 G5 | G5 F5 E5 D5 | C5 C5 D5 E5 | D5 [- C5] C5 -";
    const string Theme = $"{Question} | {Answer}";

    // The tune comes back a beat early here, as Beethoven has it.
    const string Middle = """
        D5 D5 E5 C5 | D5 [E5 F5] E5 C5 | D5 [E5 F5] E5 D5 | C5 D5 G4 E5 |
        - E5 F5 G5 | G5 F5 E5 D5 | C5 C5 D5 E5 | D5 [- C5] C5 -
        """;
    /// <summary>
    /// The notes belong to the section's chords: A4 C5 to Fmaj7, B4 D5 to G, G5 E5 to Em7 and E5 to
    /// Am.
    /// </summary>
    const string Dream = "A4 - - C5 | B4 - D5 - | G5 - - E5 | E5 - - -";
    /// <summary>
    /// G5 falls on G and A5 on A. The chorus sounds in D, to which an A chord leads, so the build
    /// itself stays untransposed.
    /// </summary>
    const string Climb = "F5 F5 A5 A5 | G5 - A5 .";
    const string Gallop = "E5 [E5 E5] F5 [G5 G5] | G5 [F5 F5] E5 [D5 D5] | C5 [C5 C5] D5 [E5 E5] | D5 [D5 D5] D5 -";

    /// <summary>
    /// The last bar is that of QuestionChords turned round: here D5 falls on G and C5 on C, there
    /// E5 on C and D5 on G.
    /// </summary>
    const string AnswerChords = "C | G | Am | G C";
    const string QuestionChords = "C | G | Am | C G";

    const string Light = "Thump x...x...; Clap ..o...o.; Hat .x.x.x.x";
    /// <summary>
    /// The X strokes of Hat, at slots 2, 6, 10 and 14, are the offbeats where the chorus adds
    /// OpenHat.
    /// </summary>
    const string Full = "Thump xxxx; Snare .x.x; Clap .x.x; Hat xoXoxoXoxoXoxoXo";
    const string Fill = "Thump xxx.; Snare ....x.......x.xx; HighTom ........x.x.....; Hat xoxo....";

    static readonly Player Lead = new(PopLead, 0) { Echo = 0.22, Reverb = 0.25, Hold = 0.85 };
    static readonly Player Keys = new(Piano, -3) { Reverb = 0.3 };
    static readonly Player Second = new(PopLead, -4) { Pan = -0.3, Reverb = 0.25, Hold = 0.85 };
    static readonly Player Bells = new(Glockenspiel, -9) { Pan = 0.3, Reverb = 0.4 };
    static readonly Player Arpeggio = new(Pluck, -8) { Pan = -0.35, Echo = 0.3, Duck = 0.4, Floor = "F3" };
    static readonly Player Cloud = new(Pad, -4) { Duck = 0.6, Reverb = 0.4, Hold = 1 };
    static readonly Player Bass = Player.Bass(SawBass, -3) with { Duck = 0.5, Floor = "G1", Hold = 0.75 };
    static readonly Player Kit = Player.Drums(MachineKit, 0);

    /// <summary>
    /// Transpose = 2 stands on chorus, gallop and end alike; dropping it from one would shift the
    /// key between them. The end's C5 over Cadd9 therefore sounds as D5. In middle, bar 5 starts
    /// with a dash that holds the E5 of bar 4 over the bar line, so changing that note changes the
    /// start of bar 5 too.
    /// </summary>
    public static readonly Song Song = new(101, "Ode to Joy", "Ludwig van Beethoven", "Synth-pop", 120, Difficulty.Easy)
    {
        Colors = ["FF7A59", "7A35C9"],
        Cover = Motif.Bars,
        Categories = ["Classics", "Electro"],
        Moods = ["happy"],
        Sections =
        [
            new("intro", "C | Gsus4 G", Arpeggio.Follows("1 5 8 5 10 5 8 5"), Cloud.Follows("x"), Kit.Beats(Light))
            { Energy = 0.85, Pace = 2 },
            new("theme", QuestionChords, Keys.Leads(Question), Cloud.Follows("x"),
                Bass.Follows("1 - - 1 1 - . 1"), Kit.Beats(Light))
            { Energy = 0.86, Pace = 2 },
            new("answer", AnswerChords, Keys.Leads(Answer), Bells.Plays(Answer), Cloud.Follows("x"),
                Bass.Follows("1 - - 1 1 - . 1"), Kit.Beats(Light))
            { Energy = 0.88 },
            new("middle", $"G C | G C | G E7 | Am G | {AnswerChords}", Lead.Leads(Middle), Keys.Plays(Middle, -1),
                Arpeggio.Follows("1 5 8 5 10 5 8 5"), Cloud.Follows("x"), Bass.Follows("1 1 1 1 1 1 1 8"),
                Kit.Beats(Full, Fill), Kit.Opens())
            { Energy = 0.95 },
            new("dream", "Fmaj7 | G | Em7 | Am", Keys.Leads(Dream), Bells.Plays(Dream, 1), Cloud.Follows("x"),
                Arpeggio.Follows("1 5 8 10 12 10 8 5"), Bass.Follows("1"), Kit.Beats("Rim .x.x; Hat xxxx"), Kit.Opens())
            { Energy = 0.86 },
            new("build", "F | G A", Lead.Leads(Climb), Cloud.Follows("x"), Bass.Follows("1 1 1 1 1 1 1 1").Swelling(),
                Kit.Beats("Thump xxxx; Snare xxxxxxxx|xxxxxxxxxxxxxxxx").Swelling(), Kit.Rises())
            { Stop = 1 },
            new("chorus", $"{QuestionChords} | {AnswerChords}", Lead.Leads(Theme), Second.Seconds(Theme), Bells.Plays(Theme, 1),
                Cloud.Follows("x"), Arpeggio.Follows("[1 5] [8 5] [10 5] [8 5] [12 5] [8 5] [10 5] [8 5]"),
                Bass.Follows("1 8 1 8 1 8 1 8"),
                Kit.Beats($"{Full}; OpenHat .x.x.x.x", Fill), Kit.Opens())
            { Energy = 1.05, Pace = 0.5, Transpose = 2 },
            new("gallop", "C | G | Am | G", Lead.Leads(Gallop), Keys.Plays(Gallop, -1), Bells.Plays(Gallop, 1),
                Cloud.Follows("x"), Arpeggio.Follows("1 5 8 5 10 5 8 5"), Bass.Follows("1 8 1 8 1 8 1 8"),
                Kit.Beats(Full, Fill), Kit.Opens())
            { Energy = 1.07, Pace = 0.5, Transpose = 2 },
            new("end", "Cadd9", Lead.Leads("C5"), Keys.Follows("x"), Bells.Plays("C6"), Cloud.Follows("x"), Bass.Follows("1 ."),
                Kit.Opens(), Kit.Opens(Drum.Thump))
            { Transpose = 2, Stop = 3 },
        ],
    };
}
