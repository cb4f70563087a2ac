/*
 * Builds one song as data: constant strings hold tunes, chords and drum patterns, static players
 * hold the sounds, and Song joins them into sections. A section's chord string sets its bars;
 * Leads and Plays add written notes, Follows takes patterns without pitches that draw on the
 * chords, and Beats takes drum lanes. Tunes and chords must agree in bar count. Static fields are
 * set in textual order, so Song must stay below the players it reads.
 */
namespace Quillon.SongTool;

/// <summary>
/// Trance: the variations grow over the ground bass to the famous run. The second time the slow tune, as an anthem, leads
/// into it and stays as its canon.
/// </summary>
public static class CanonInD
{
    const string Slow = "F#5 E5 | D5 C#5 | B4 A4 | B4 C#5";
    const string Lower = "D5 C#5 | B4 A4 | G4 F#4 | G4 E4";
    /// <summary>
    /// Four tokens a bar against two in Slow and eight in Flowing: tokens share the bar equally, so
    /// the notes halve in length at each step.
    /// </summary>
    const string Walking = "D5 F#5 A5 G5 | F#5 D5 F#5 E5 | D5 B4 D5 A5 | G5 B5 A5 G5";
    const string Flowing = """
        D5 C#5 D5 D4 C#4 A4 E4 F#4 | D4 D5 C#5 B4 C#5 F#5 A5 B5 | G5 F#5 E5 G5 F#5 E5 D5 C#5 | B4 A4 G4 F#4 E4 G4 F#4 E4
        """;
    /// <summary>
    /// Eight bars, so a section led by it needs Ground twice. A bracket shares one slot: in [F#5
    /// G5] the notes get half a slot each.
    /// </summary>
    const string Run = """
        A5 [F#5 G5] A5 [F#5 G5] [A5 A4] [B4 C#5] [D5 E5] [F#5 G5] | F#5 [D5 E5] F#5 [F#4 G4] [A4 B4] [A4 G4] [A4 F#4] [G4 A4] |
        G4 [B4 A4] G4 [F#4 E4] [F#4 E4] [D4 E4] [F#4 G4] [A4 B4] | G4 [B4 A4] B4 [C#5 D5] [A4 B4] [C#5 D5] [E5 F#5] [G5 A5] |
        F#5 [D5 E5] F#5 [E5 D5] [E5 C#5] [D5 E5] [F#5 E5] [D5 C#5] | D5 [B4 C#5] D5 [D4 E4] [F#4 G4] [F#4 E4] [F#4 D5] [C#5 D5] |
        B4 [D5 C#5] B4 [A4 G4] [A4 G4] [F#4 G4] [A4 B4] [C#5 D5] | B4 [D5 C#5] D5 [C#5 B4] [C#5 D5] [E5 D5] [C#5 D5] [B4 C#5]
        """;

    const string Ground = "D A | Bm F#m | G D | G A";
    /// <summary>
    /// Sixteen slots with rests at 0, 4, 8 and 12, where the four Thump strokes of Drive fall, so
    /// bass and drum alternate.
    /// </summary>
    const string Rolling = ". 1 1 1 . 1 1 1 . 1 1 1 . 1 1 1";
    const string Ripple = "8 5 1 8 5 1 10 5 8 5 1 8 5 1 10 5";

    /// <summary>
    /// Hat leaves slots 2, 6, 10 and 14 of sixteen empty, just where the OpenHat strokes fall, at
    /// 1, 3, 5 and 7 of eight.
    /// </summary>
    const string Drive = "Thump xxxx; Clap .x.x; OpenHat .x.x.x.x; Hat xo.oxo.oxo.oxo.o";
    const string Fill = "Thump xxx.; Clap ....x...x.x.xxxx; OpenHat .x.x....";

    static readonly Player Lead = new(Supersaw, 0) { Echo = 0.2, Reverb = 0.3, Duck = 0.2, Hold = 0.8 };
    static readonly Player Keys = new(Piano, -5) { Reverb = 0.4, Echo = 0.2 };
    static readonly Player Arpeggio = new(Pluck, -5) { Pan = 0.3, Echo = 0.35, Duck = 0.4, Floor = "F#3" };
    static readonly Player Violins = new(Strings, -8) { Pan = -0.3, Reverb = 0.45, Hold = 1 };
    static readonly Player Cloud = new(Pad, -4) { Duck = 0.8, Reverb = 0.4, Hold = 1, Floor = "F#3" };
    /// <summary>
    /// The with expression copies what Player.Bass returns and changes just the named properties;
    /// the rest keeps the factory's settings.
    /// </summary>
    static readonly Player Bass = Player.Bass(SawBass, -3) with { Duck = 0.5, Hold = 0.75 };
    static readonly Player Kit = Player.Drums(MachineKit, 0.5);

    /// <summary>
    /// In walk, bar 4 counted from zero is where Flowing takes over from Walking; the clap has its
    /// own Beats call because From applies to the part it is called on.
    /// </summary>
    public static readonly Song Song = new(102, "Canon in D", "Johann Pachelbel", "Trance", 128, Difficulty.Normal)
    {
        Colors = ["2EE6C5", "3A4BD8"],
        Cover = Motif.Rings,
        Categories = ["Classics", "Electro"],
        Moods = ["uplifting"],
        Room = 2.4,
        Sections =
        [
            new("intro", Ground, Keys.Leads(Slow), Cloud.Follows("x"), Arpeggio.Follows(Ripple).Swelling(),
                Kit.Beats("Hat xxxxxxxx"))
            { Energy = 0.85 },
            new("walk", $"{Ground} | {Ground}", Keys.Leads($"{Walking} | {Flowing}"), Violins.Plays($"{Slow} | {Lower}", -1),
                Arpeggio.Follows(Ripple), Bass.Follows(". 1 . 1 . 1 . 1"), Kit.Beats("Thump xxxx; Hat .x.x.x.x", Fill),
                Kit.Beats("Clap .x.x").From(4), Kit.Opens())
            { Energy = 0.92, Stop = 0.5 },
            new("drop", $"{Ground} | {Ground}", Lead.Leads(Run), Cloud.Follows("x"), Bass.Follows(Rolling),
                Kit.Beats(Drive, Fill), Kit.Opens())
            { Pace = 0.5 },
            new("break", Ground, Keys.Leads(Slow), Keys.Plays(Lower), Violins.Follows("x"), Cloud.Follows("1"),
                Kit.Beats("Rim xx"), Kit.Opens())
            { Energy = 0.92 },
            new("build", Ground,
                Lead.Leads(Walking).Swelling().Louder(2), Arpeggio.Follows(Ripple).Swelling(), Cloud.Follows("x"),
                Kit.Beats("Snare xxxx|xxxxxxxx|xxxxxxxx|xxxxxxxxxxxxxxxx; Thump .|.|xxxx|xxxx").Swelling(), Kit.Rises())
            { Stop = 1 },
            new("anthem", Ground, Lead.Leads(Slow).Louder(3), Keys.Plays(Walking), Violins.Plays(Lower), Cloud.Follows("x"),
                Bass.Follows(Rolling), Kit.Beats(Drive, Fill), Kit.Opens()),
            new("second drop", $"{Ground} | {Ground}", Lead.Leads(Run), Violins.Plays($"{Slow} | {Lower}"), Cloud.Follows("x"),
                Arpeggio.Follows(Ripple), Bass.Follows(Rolling), Kit.Beats($"{Drive}; Ride xxxx", Fill), Kit.Opens())
            { Energy = 1.06, Pace = 0.5 },
            new("end", "Dadd9", Lead.Leads("D5 ."), Keys.Follows("x"), Violins.Plays("F#4"), Cloud.Follows("x"),
                Bass.Follows("1 ."), Kit.Opens(), Kit.Opens(Drum.Thump))
            { Stop = 3 },
        ],
    };
}
