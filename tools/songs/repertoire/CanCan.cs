/*
 * Assembles a 48-bar song from reusable text: short runs of bars are spliced into longer tunes,
 * and figures and grooves recur between sections. Each section binds them to players as lines,
 * which Score later calls with the section's Passage to get notes. Figures name degrees rather
 * than pitches, so one text serves under different chords. The players must be initialised before
 * Song, which hands them to its lines.
 */
namespace Quillon.SongTool;

/// <summary>Chiptune: two pulse waves, a triangle and noise, with a boss level in the minor before the last lap.</summary>
public static class CanCan
{
    const string Kicks = "C5 - - - D5 F5 E5 D5 | G5 - G5 - G5 A5 E5 F5 | D5 - D5 - D5 F5 E5 D5";
    /// <summary>
    /// Three bars, one, three and one make the eight that GalopChords needs; a change to Kicks
    /// alters both halves.
    /// </summary>
    const string Galop = $"{Kicks} | C5 C6 B5 A5 G5 F5 E5 D5 | {Kicks} | C5 G5 D5 E5 C5 - . .";

    // The dancers stamp on its long notes.
    const string Stamping = "C5 C5 C5 - D5 F5 E5 D5 | G5 G5 G5 - G5 A5 E5 F5 | D5 D5 D5 - D5 F5 E5 D5";
    /// <summary>
    /// The opening two-beat C5 becomes two half beats and a full beat, so the bars still line up
    /// with GalopChords.
    /// </summary>
    const string LastLap = $"{Stamping} | C5 C6 B5 A5 G5 F5 E5 D5 | {Stamping} | C5 G5 D5 E5 C5 - . .";
    const string Skips = "G4 D5 D5 E5 D5 C5 C5 E5 | F5 A5 C6 A5 A5 G5 G5 - | A5 B4 B4 A5 G5 C5 C5 E5";
    /// <summary>
    /// In bar 4, E5 on beat 2 is outside G7, yet passes MusicRules because D5, a chord tone two
    /// semitones lower, follows half a beat later.
    /// </summary>
    const string Whirl = $"{Skips} | E5 D5 E5 D5 E5 D5 E5 D5 | {Skips} | E5 D5 E5 D5 D5 C5 C5 .";
    const string Boss = """
        A4 - - - B4 D5 C5 B4 | E5 - E5 - E5 F5 C5 D5 | B4 - B4 - B4 D5 C5 B4 | A4 - - - - - . . |
        F5 - - E5 | E5 - - C5 | D5 - F5 - | E5 - - .
        """;
    /// <summary>
    /// The last A5 starts on beat 14 and lasts one beat, ending just where the section's Stop of 1
    /// silences the band.
    /// </summary>
    const string Ladder = "F4 A4 C5 F5 | F#4 A4 D5 F#5 | G4 B4 D5 G5 B4 D5 G5 B5 | A4 C#5 E5 A5 A5 - . .";

    /// <summary>
    /// The brackets in the last bar give C and G7 one beat each and the final C two, matching D5 on
    /// beat 1 and C5 on beat 2. Without them the three chords would get equal thirds.
    /// </summary>
    const string GalopChords = "C G7 | C | G7 | C G7 | C G7 | C | G7 | [C G7] C";
    /// <summary>
    /// Each bracket is one place, here a beat, which its four degrees split into quarter beats.
    /// </summary>
    const string Warble = "[1 3 5 8] [1 3 5 8] [1 3 5 8] [1 3 5 8]";
    const string OffBeats = ". x . x . x . x";

    const string Run = "Thump x.x.; NoiseSnare .x.x; NoiseHat xoxoxoxo";
    const string Gallop = "Thump xxxx; NoiseSnare .x.x.x.x; NoiseHat x.xxx.xxx.xxx.xx";
    /// <summary>
    /// A fill replaces the whole groove in a section's last bar, so the hat, not being named here,
    /// is silent there.
    /// </summary>
    const string Fill = "Thump xx..; NoiseSnare ..x...x.xxxxX.xx";

    /// <summary>
    /// At 150 beats a minute an eighth lasts 0.2 seconds and is held for 0.15, which leaves a gap
    /// between repeated notes.
    /// </summary>
    static readonly Player Lead = new(Square, 0) { Hold = 0.75, Pan = -0.45, Echo = 0.2, Reverb = 0.1 };
    static readonly Player Reedy = new(ThinPulse, -1) { Hold = 0.75, Pan = 0.45, Echo = 0.2, Reverb = 0.1 };
    static readonly Player Second = new(ThinPulse, -7) { Hold = 0.7, Pan = 0.75, Reverb = 0.1 };
    static readonly Player Chords = new(WidePulse, -7) { Hold = 0.6, Reverb = 0.1 };
    static readonly Player Bass = Player.Bass(TriangleBass, -3) with { Hold = 0.8 };
    static readonly Player Kit = Player.Drums(MachineKit, -1);

    /// <summary>
    /// Transpose raises the notes and Score.ChordAt alike, so the last two sections are still
    /// proof-read against matching chords. In the end section, Stop cuts the final C6 from three
    /// beats to one.
    /// </summary>
    public static readonly Song Song = new(106, "Can-Can", "Jacques Offenbach", "Chiptune", 150, Difficulty.Hard)
    {
        Colors = ["FF4F8B", "5F27CD"],
        Cover = Motif.Pixels,
        Categories = ["Classics", "Electro", "Dance"],
        Moods = ["fast", "8-bit"],
        Room = 0.8,
        Sections =
        [
            new("intro", "G | G7", Reedy.Leads("G4 . G4 G4 G4 . B4 . | D5 . G5 . G5 - . ."), Bass.Follows("1 8 1 8"),
                Kit.Beats(Run, Fill))
            { Energy = 0.9 },
            new("galop", GalopChords, Lead.Leads(Galop), Chords.Follows(OffBeats), Bass.Follows("1 5 1 5"), Kit.Beats(Run, Fill))
            { Energy = 0.92 },
            new("whirl", "G7 C | F C | G7 C | D7 G7 | G7 C | F C | G7 C | G7 C", Reedy.Leads(Whirl), Chords.Follows(Warble),
                Bass.Follows("1 8 1 8 1 8 1 8"), Kit.Beats(Gallop, Fill))
            { Pace = 0.5 },
            new("duet", GalopChords, Lead.Leads(Galop), Second.Seconds(Galop), Chords.Follows(OffBeats),
                Bass.Follows("1 . 5 . 8 . 5 3"), Kit.Beats(Run, Fill))
            { Pace = 0.5 },
            new("boss", "Am E7 | Am | E7 | Am | Dm | Am | Dm | E", Reedy.Leads(Boss, -1), Chords.Follows(Warble),
                Bass.Follows("1 - - 1"), Kit.Beats("Thump x.....x.; NoiseSnare ..x.; NoiseHat xoxo"))
            { Energy = 0.85, Pace = 0.5 },
            new("ladder", "F | D | G | A", Lead.Leads(Ladder).Swelling(), Bass.Follows("1 1 1 1 1 1 1 1"), Kit.Rises(),
                Kit.Beats("Thump xxxx; NoiseSnare xxxx|xxxxxxxx|xxxxxxxx|xxxxxxxxxxxxxxxx").Swelling())
            { Pace = 0.5, Stop = 1 },
            new("last lap", GalopChords, Lead.Leads(LastLap), Second.Seconds(LastLap), Chords.Follows(Warble),
                Bass.Follows("1 8 5 8 1 8 5 8"), Kit.Beats(Gallop, Fill), Kit.Opens())
            { Energy = 1.06, Pace = 0.5, Transpose = 2 },
            new("end", "C G7 | C", Lead.Leads("C5 E5 G5 C6 B5 - G5 - | C6 - - ."), Chords.Follows(Warble),
                Bass.Follows("1 1 | 1"), Kit.Beats("Thump xxxx|x; NoiseSnare xxxxX.X.|X; Crash .|x"))
            { Transpose = 2, Stop = 3 },
        ],
    };
}
