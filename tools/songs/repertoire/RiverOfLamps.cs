/*
 * Builds one song as static data: tune, chord and drum strings are combined with players into
 * seven sections, and Repertoire lists the finished Song. A bar ends at each | and its slots share
 * it evenly, so a bar of four slots lasts as long as one of eight. In each section the leading
 * tune has as many bars as the chords, and an edit to either must keep that. The players are
 * static fields, which are set in textual order, so they must stay above Song.
 */
namespace Quillon.SongTool;

/// <summary>
/// Our own piece, in the evening raga Bhupali: every player keeps to its five notes, C D E G A, and the tune rests on E.
/// </summary>
public static class RiverOfLamps
{
    const string Alap = "G4 - ~A4 C5 | ~E5 - - .";
    /// <summary>
    /// Two halves of four bars open alike; the first comes to rest on D5, the second on C5. Feast
    /// keeps the same eight bars because the festival section plays both at once.
    /// </summary>
    const string Sthayi = """
        E5 - D5 C5 A4 - C5 D5 | E5 - - G5 ~E5 - - - | G5 - A5 G5 E5 - D5 E5 | D5 - - - - - . . |
        E5 - D5 C5 A4 - C5 D5 | E5 - - G5 ~A5 - - - | G5 - E5 G5 D5 - E5 D5 | C5 - - - - - . .
        """;
    const string Antara = """
        E5 - E5 G5 - G5 A5 - | ~C6 - - A5 C6 - - - | A5 - C6 D6 - C6 A5 - | ~G5 - - - - - . . |
        E6 - D6 C6 - A5 C6 - | A5 - G5 E5 - G5 A5 - | G5 - E5 D5 - C5 D5 - | ~E5 - - - - - . .
        """;

    // The same with the strokes of a fast finish between its long notes.
    const string Feast = """
        E5 E5 D5 C5 A4 A4 C5 D5 | E5 E5 E5 G5 ~E5 - D5 E5 | G5 G5 A5 G5 E5 E5 D5 E5 | D5 D5 - D5 D5 - C5 D5 |
        E5 E5 D5 C5 A4 A4 C5 D5 | E5 E5 E5 G5 ~A5 - G5 A5 | G5 G5 E5 G5 D5 D5 E5 D5 | C5 C5 - C5 C5 - . .
        """;
    const string Stillness = "A4 - - ~C5 | ~D5 - ~E5 - | ~G5 - - E5 | ~D5 - - .";
    /// <summary>
    /// The pace doubles in the third bar, where eight pairs make sixteen notes. The Na roll of the
    /// section does the same with 8, 8 and 16 strokes, then stops after 12 of 16, just where the
    /// six notes of the last bar end.
    /// </summary>
    const string Taan = """
        C4 D4 E4 C4 D4 E4 G4 E4 | D4 E4 G4 D4 E4 G4 A4 G4 |
        [E4 G4] [A4 G4] [E4 G4] [A4 C5] [A4 C5] [D5 C5] [A4 C5] [D5 E5] | G5 E5 D5 G5 E5 D5 . .
        """;

    // A tihai: the same three notes three times, landing on the first beat.
    const string Close = "G5 E5 D5 G5 E5 D5 G5 [E5 D5] | C5 - - .";

    /// <summary>
    /// The chords keep to the raga's five notes too: Gsus2 is G A D, while a plain G would bring in
    /// B.
    /// </summary>
    const string SthayiChords = "C6 | Am7 | C | Gsus2 | Am7 | Am7 | C Gsus4 | Cadd9";
    const string OpenStrings = "G3 C4 C4 C3";
    const string Ripple = "1 5 8 1 5 8 5 8";
    /// <summary>
    /// Sixteen slots, grouped 3+3+2 twice, so the accents cross the four even thumps of Dance.
    /// </summary>
    const string Bounce = "1 - - 1 - - 1 . 1 - - 1 - - 8 .";

    /// <summary>
    /// Ke strikes only in slots that the other three leave empty: Ge at 0, 3, 6, 8 and 14 is
    /// answered by Ke at 1, 4, 7, 9 and 15.
    /// </summary>
    const string Tabla = "Ge x..x..x.x.....x.; Na ..x...x...x...x.; Tin x.......x...x...; Ke .o..o..o.o.o.o.o";
    const string Dance = "Thump xxxx; Ge ...x..x....x..x.; Na ..x...xx..x...x.; Clap .x.x; Hat XoxoXoxoXoxoXoxo";
    const string Fill = "Thump xx..; Na x.xx.xx.xxxxX.X.; Ge x..x..x.....x.x.";

    static readonly Player Bansuri = new(Flute, -3) { Solo = -1.5, Reverb = 0.4, Echo = 0.2, Hold = 0.98 };
    static readonly Player Plucked = new(Sitar, -4) { HighCut = 4000, Reverb = 0.25, Pan = -0.2, Hold = 1 };
    static readonly Player Hammers = new(Santoor, -3) { Pan = 0.2, Reverb = 0.35, Echo = 0.2 };
    static readonly Player Wood = new(Marimba, -8) { Pan = -0.45, Echo = 0.25 };
    static readonly Player Cloud = new(Pad, -6) { Duck = 0.6, Reverb = 0.4, Hold = 1 };
    static readonly Player Drone = new(Tanpura, -12) { Reverb = 0.4 };
    static readonly Player Bass = Player.Bass(RoundBass, -3.5) with { Duck = 0.45 };
    static readonly Player Kit = Player.Drums(MachineKit, 0.5);

    /// <summary>
    /// At 112 beats a minute half a beat is 0.268 seconds. That is above Closest for Normal (0.22),
    /// so neighbouring half-beat notes can both become steps, but below Quick (0.3), so they count
    /// towards a burst.
    /// </summary>
    public static readonly Song Song = new(112, "River of Lamps", "Quillon", "Indian fusion", 112, Difficulty.Normal)
    {
        Colors = ["FF8A4D", "5A189A"],
        Cover = Motif.Lamp,
        Categories = ["Indian", "Dance"],
        Moods = ["raga bhupali", "festival", "flute"],
        Room = 2.2,
        Sections =
        [
            new("alap", "C6 | C6", Bansuri.Leads(Alap), Drone.Plays(OpenStrings), Wood.Follows(Ripple), Kit.Beats("Tin xxxx"))
            { Energy = 0.85 },
            new("sthayi", SthayiChords, Hammers.Leads(Sthayi).Louder(2), Drone.Plays(OpenStrings),
                Wood.Follows(Ripple).Louder(-3), Bass.Follows("1").From(4), Kit.Beats(Tabla, Fill))
            { Energy = 0.92, Pace = 0.5 },
            new("antara", "C | Am7 | Dsus2 | Gsus2 | Am7 | Am7 | Gsus4 | C", Bansuri.Leads(Antara), Plucked.Plays(Antara, -1),
                Cloud.Follows("x"), Bass.Follows(Bounce), Kit.Beats(Dance, Fill), Kit.Opens())
            { Pace = 0.5 },
            new("stillness", "Am7 | Dsus2 | C | Gsus2", Bansuri.Leads(Stillness), Drone.Plays(OpenStrings), Cloud.Follows("x"),
                Wood.Follows(Ripple), Kit.Beats("Tin xxxx; Ge x"), Kit.Opens())
            { Energy = 0.92 },
            new("taan", "C6 | Gsus2 | Am7 | Gsus2", Plucked.Leads(Taan), Hammers.Plays(Taan), Cloud.Follows("x").Swelling(),
                Bass.Follows("1 1 1 1").From(2),
                Kit.Beats("Ge xxxx; Ke xxxx; Na xxxxxxxx|xxxxxxxx|xxxxxxxxxxxxxxxx|XoxoxoXoxoxo....").Swelling(), Kit.Rises())
            { Pace = 0.5, Stop = 1 },
            new("festival", SthayiChords, Bansuri.Leads(Feast).Louder(2), Hammers.Plays(Feast), Plucked.Seconds(Sthayi, -1),
                Cloud.Follows("x"), Wood.Follows(Ripple), Bass.Follows(Bounce), Kit.Beats($"{Dance}; OpenHat .x.x.x.x", Fill),
                Kit.Opens())
            { Energy = 1.05, Pace = 0.5 },
            new("end", "Gsus2 C6 | Cadd9", Hammers.Leads(Close), Bansuri.Plays(Close), Cloud.Follows("x"),
                Drone.Plays("G3 C4 | C3"), Bass.Follows("1 - - 1 - - 1 - | 1"),
                Kit.Beats("Thump x..x..x.|x; Na XxxXxxXx|X; Crash .|x"))
            { Pace = 0.5, Stop = 3 },
        ],
    };
}
