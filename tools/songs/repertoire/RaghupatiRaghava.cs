/*
 * Sets a song of call and response: Refrain and Verse pass from plucked strings to the flute over
 * a drone. Both end with Home, so one edit changes the close of each. The drone gets fixed notes
 * through Plays and stays put, while the harmonium follows the chords. Song needs the player
 * fields set before its own initialiser runs, hence its place after them.
 */
namespace Quillon.SongTool;

/// <summary>
/// The bhajan as it is sung together: the sitar leads, the flute answers, the tabla plays the eight beats of keherwa, and at
/// the end, as is the custom, all of them hurry.
/// </summary>
public static class RaghupatiRaghava
{
    const string Home = "D5 ~Eb5 D5 - C5 - - -";
    /// <summary>
    /// F5 enters at slot 4 of bar 2 and C5 at slot 4 of Home, the points where RefrainChords turns
    /// to F and to C.
    /// </summary>
    const string Refrain = $"G4 C5 C5 C5 C5 - C5 D5 | E5 - D5 E5 ~F5 - - - | D5 ~Eb5 D5 C5 Bb4 - A4 Bb4 | {Home}";
    /// <summary>
    /// At slot 4, F5 gives way to G5 in bar 2 and to E5 in bar 3, just as VerseChords goes from F
    /// to C.
    /// </summary>
    const string Verse = $"E5 - E5 E5 E5 - D5 E5 | F5 - E5 F5 ~G5 - - - | F5 F5 F5 - ~E5 - D5 C5 | {Home}";
    /// <summary>
    /// The bars open on notes of the section's chords: G4 for C, C5 for F, E5 for C and D5 for
    /// Gsus4.
    /// </summary>
    const string Call = "G4 - - ~A4 | ~C5 - - D5 | ~E5 - ~F5 E5 | ~D5 - - .";
    /// <summary>
    /// Starts like Home but puts Bb4 D5 where C5 would come, so C5 waits for the next bar and
    /// arrives with the C chord of the end section.
    /// </summary>
    const string Close = "D5 ~Eb5 D5 - Bb4 - D5 - | C5 - - .";

    const string RefrainChords = "C | C F | Gm | Gm C";
    const string VerseChords = "C | F C | F C | Gm C";
    /// <summary>
    /// One bar long. The end section spells these notes out again before a final C3, so a change
    /// here does not reach it.
    /// </summary>
    const string OpenStrings = "G3 C4 C4 C3";

    const string Keherwa = "Ge x.o...x.; Na x.x.x.x.; Tin ...x...o; Ke .o...x..";
    /// <summary>
    /// Most lanes have sixteen slots where Keherwa has eight, so strokes can fall twice as close;
    /// Triangle keeps eight, as lanes of different lengths share the bar.
    /// </summary>
    const string Doubled =
        "Ge x..x..x.x..o..x.; Na x.x...x.x.x...x.; Tin ....x.......x...; Ke .o...o.o.o.o.o.o; Triangle x.xxx.xx";

    // A tihai: one figure three times, leading into the first beat.
    const string Tihai = "Ge x...x...x...x...; Na x...x.x.x.x.x.x.; Ke .oo..o.o.o.o.o.o";

    static readonly Player Plucked = new(Sitar, -3) { HighCut = 4000, Reverb = 0.3, Pan = -0.15, Hold = 1 };
    static readonly Player Bansuri = new(Flute, -2) { Solo = -1.5, Reverb = 0.4, Pan = 0.15, Echo = 0.12, Hold = 0.98 };
    static readonly Player Lute = new(NylonGuitar, -4) { Pan = -0.1, Reverb = 0.3 };
    static readonly Player Reeds = new(Harmonium, -8) { Pan = 0.4, Floor = "C3", HighCut = 1500, Hold = 0.98 };
    static readonly Player Hammers = new(Santoor, -7) { Pan = -0.45, Reverb = 0.4, Floor = "F3" };
    static readonly Player Drone = new(Tanpura, -11) { Reverb = 0.4 };
    static readonly Player Bass = Player.Bass(RoundBass, -6) with { Floor = "C2" };
    static readonly Player Tabla = Player.Drums(StudioKit, 0);

    /// <summary>
    /// Stretch goes from 1 to 0.8 in together and from 0.8 to 1.2 in the end, so the song hurries
    /// and then slows without a jump; the two pairs must meet at the same number. In together the
    /// four bars of Refrain go twice into eight, and the santoor joins at bar 4, counted from zero,
    /// with the second pass. In call the drum strokes grow denser from bar to bar and break off for
    /// the last quarter.
    /// </summary>
    public static readonly Song Song = new(111, "Raghupati Raghava", "Traditional", "Bhajan", 100, Difficulty.Easy)
    {
        Colors = ["FFA53D", "C9305E"],
        Cover = Motif.Lotus,
        Categories = ["Indian", "Folk", "Chill"],
        Moods = ["devotional", "calm", "sitar"],
        Room = 2,
        Sections =
        [
            new("intro", "Csus2", Drone.Plays(OpenStrings), Hammers.Plays("[C5 A4 G4 E4] [D4 C4] G4 -"), Reeds.Follows("x"),
                Bass.Follows("1"), Tabla.Beats("Tin x.x.; Na ......xx"))
            { Energy = 0.9, Pace = 2 },
            new("refrain", RefrainChords, Plucked.Leads(Refrain, -1), Lute.Plays(Refrain, -1), Drone.Plays(OpenStrings),
                Reeds.Follows("x"), Tabla.Beats(Keherwa))
            { Energy = 0.9 },
            new("answer", RefrainChords, Bansuri.Leads(Refrain), Plucked.Plays(Refrain, -1), Drone.Plays(OpenStrings),
                Reeds.Follows("x"), Bass.Follows("1 1"), Tabla.Beats(Keherwa, Tihai))
            { Energy = 0.94 },
            new("verse", VerseChords, Lute.Leads(Verse, -1).Louder(-2), Drone.Plays(OpenStrings),
                Hammers.Follows("1 - 8 - 10 - 8 -"), Tabla.Beats("Tin x.x.; Triangle x"))
            { Energy = 0.95 },
            new("all answer", VerseChords, Bansuri.Leads(Verse), Plucked.Plays(Verse, -1), Drone.Plays(OpenStrings),
                Reeds.Follows("x"), Hammers.Follows("1 5 8 5 10 5 8 5"), Bass.Follows("1 - - 1 1 - . ."),
                Tabla.Beats($"{Keherwa}; Triangle xx", Tihai), Tabla.Opens(Drum.Triangle))
            { Pace = 0.5 },
            new("call", "C | F | C | Gsus4", Bansuri.Leads(Call), Drone.Plays(OpenStrings), Reeds.Follows("x").Swelling(),
                Hammers.Follows("8 5 8 5 8 5 8 5").Swelling(),
                Tabla.Beats("Tin x.x.|x.xx|xxxx|.; Na .|.|.x.x.x.x|xxxxxxxxxxxx....").Swelling())
            { Energy = 0.92 },
            new("together", $"{RefrainChords} | {RefrainChords}", Bansuri.Leads(Refrain), Plucked.Plays(Refrain, -1),
                Hammers.Plays(Refrain).From(4), Drone.Plays(OpenStrings), Reeds.Follows("x"), Bass.Follows("1 - - 1 1 - 5 ."),
                Tabla.Beats($"{Doubled}; Clap .x.x", Tihai))
            { Energy = 1.06, Pace = 0.5, Stretch = (1, 0.8) },
            new("end", "Gm | C", Bansuri.Leads(Close), Plucked.Plays(Close, -1), Drone.Plays("G3 C4 C4 C3 | C3"),
                Reeds.Follows("x"), Bass.Follows("1"), Tabla.Beats("Ge x.x.|x; Na xoxoxoxo|x; Triangle .|x"))
            { Energy = 0.95, Pace = 0.5, Stretch = (0.8, 1.2), Stop = 3 },
        ],
    };
}
