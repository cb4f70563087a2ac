/*
 * Turns a creeping tune and its answer into a song that gathers speed. Creep and Chase have chord
 * strings of the same four bars, which change chord in mid-bar where the tune does, and the
 * sections pass these pairs to different players. Stretch carries the tempo from one section into
 * the next, so neighbours have to be changed together. Song reads the player fields as it is
 * initialised and must stay below them.
 */
namespace Quillon.SongTool;

/// <summary>
/// Drum and bass: the tune creeps in on tiptoe at half the tempo and is hurried, as it should be, into the drop; after the
/// cavern it runs up once more, to the hammer blows.
/// </summary>
public static class MountainKing
{
    /// <summary>
    /// The first half of bar 2 uses A#4 and F#4 and the second A4 and F4, so CreepChords needs F# F
    /// there.
    /// </summary>
    const string Creep = "E4 F#4 G4 A4 B4 G4 B4 - | A#4 F#4 A#4 - A4 F4 A4 - | E4 F#4 G4 A4 B4 G4 B4 E5 | D5 B4 G4 B4 D5 - - -";
    /// <summary>
    /// Bars 2 and 4 begin on G5 and D#5, notes of Baug, and fall to F#5 at slot 4, where
    /// ChaseChords turns to B.
    /// </summary>
    const string Chase = """
        B4 C#5 D#5 E5 F#5 D#5 F#5 - | G5 D#5 G5 - F#5 D#5 F#5 - | B4 C#5 D#5 E5 F#5 D#5 F#5 - | G5 D#5 G5 - F#5 - - -
        """;
    const string Cavern = "E5 - - G5 | G5 - E5 - | E5 - - C5 | B4 - - -";
    /// <summary>
    /// Two bars that rest in their second half, then a run and a close: A#5 and F#5 over F#, B5
    /// over B.
    /// </summary>
    const string Blows = "E5 E5 . . | E5 E5 . . | B4 C#5 D#5 E5 F#5 D#5 F#5 B5 | A#5 F#5 A#5 - B5 - . .";

    const string CreepChords = "Em | F# F | Em | G";
    const string ChaseChords = "B | Baug B | B | Baug B";
    const string Growl = "1 - - - - 1 - -";

    /// <summary>
    /// Both snare bars have X at slots 4 and 12; just the o strokes move, so the main beat stays
    /// the same.
    /// </summary>
    const string TwoStep = "Thump x.........x.....; Snare ....X..o.o..X...|....X..o....X..o; Hat x.x.x.xox.x.x.xo";
    /// <summary>
    /// Keeps the X strokes at 4 and 12, while the snare plays without a gap from slot 7 and the hat
    /// stops halfway.
    /// </summary>
    const string Fill = "Thump x.....x.........; Snare ....X..oxoxxXxxx; Hat xxxx....";

    static readonly Player Tiptoe = new(Pizzicato, -2) { Reverb = 0.35, LowCut = 70, Floor = "E2" };
    static readonly Player Troll = new(Bassoon, -5) { Pan = -0.25, LowCut = 70, Hold = 0.6 };
    static readonly Player Lead = new(Supersaw, 0) { Echo = 0.12, Hold = 0.65 };
    static readonly Player Horde = new(Brass, -4) { Pan = 0.25, Reverb = 0.3, Hold = 0.7 };
    static readonly Player Voices = new(Choir, -6) { Reverb = 0.5, Hold = 1, Duck = 0.3 };
    static readonly Player Drips = new(Celesta, -4) { Pan = 0.3, Echo = 0.4, Reverb = 0.5 };
    static readonly Player Bass = Player.Bass(GrowlBass, -2) with { Duck = 0.6, Hold = 0.96, Floor = "E1" };
    static readonly Player Kit = Player.Drums(StudioKit, 2);

    /// <summary>
    /// Up to the drop, Stretch runs (2, 2), (2, 2), (2, 1): a section starts at the factor the one
    /// before ended on, with 2 for half tempo. In tiptoe one player has both tune and
    /// accompaniment, and Louder(-8) keeps the latter beneath. In drop the four bars of Creep go
    /// twice into eight, and the voices enter with the second pass, at bar 4 counted from zero. In
    /// blows the first two snare bars start at slot 8 of sixteen, in the rests of the tune.
    /// </summary>
    public static readonly Song Song = new(104, "Mountain King", "Edvard Grieg", "Drum and bass", 150, Difficulty.Hard)
    {
        Colors = ["5AB8FF", "3B22B0"],
        Cover = Motif.Mountains,
        Categories = ["Classics", "Electro"],
        Moods = ["fast", "dark", "in the hall of the mountain king"],
        Sections =
        [
            new("intro", "Em", Tiptoe.Follows("1 5 1 5"), Voices.Follows("x"), Kit.Beats("Hat xoxoxoxo"))
            { Energy = 0.85, Pace = 2, Stretch = (2, 2) },
            new("tiptoe", CreepChords, Tiptoe.Leads(Creep), Troll.Plays(Creep, -1).From(2), Tiptoe.Follows("1 5 1 5").Louder(-8),
                Kit.Beats("Rim .x.x; Hat xoxoxoxo"), Kit.Beats("Thump x....x..").From(2))
            { Energy = 0.88, Pace = 0.5, Stretch = (2, 2) },
            new("stirring", ChaseChords, Tiptoe.Leads(Chase), Horde.Plays(Chase, -1).Swelling(), Voices.Follows("x"),
                Kit.Beats("Thump xxxx; Hat xxxxxxxx; Snare .x.x|.x.x|xxxxxxxx|xxxxxxxxxxxxxxxx").Swelling(), Kit.Rises())
            { Pace = 0.5, Stretch = (2, 1), Stop = 1 },
            new("drop", $"{CreepChords} | {CreepChords}", Lead.Leads(Creep), Tiptoe.Plays(Creep), Bass.Follows(Growl),
                Voices.Follows("x").From(4), Kit.Beats(TwoStep, Fill), Kit.Opens())
            { Pace = 0.5 },
            new("chase", ChaseChords, Lead.Leads(Chase), Horde.Plays(Chase, -1), Bass.Follows("1 - - 8 - - 1 -"),
                Kit.Beats($"{TwoStep}; Ride xxxx", Fill), Kit.Opens())
            { Pace = 0.5 },
            new("cavern", "Em | C | Am | B", Drips.Leads(Cavern), Voices.Follows("x"), Troll.Plays("E3 | C3 | A2 | B2"),
                Kit.Beats("Thump x...; Rim ..x.; Hat XXXX"), Kit.Opens())
            { Energy = 0.92 },
            new("build", CreepChords, Lead.Leads(Creep).Swelling().Louder(4), Drips.Plays(Creep, 1), Tiptoe.Follows("1 5 1 5"),
                Kit.Beats("Thump xx|xx|xxxx|xxxx; Snare xxxx|xxxxxxxx|xxxxxxxx|xxxxxxxxxxxxxxxx").Swelling(), Kit.Rises())
            { Pace = 0.5, Stretch = (2, 1), Stop = 1 },
            new("second drop", $"{CreepChords} | {CreepChords}", Lead.Leads(Creep, 1), Horde.Plays(Creep), Voices.Follows("x"),
                Bass.Follows("1 - - 1 1 - 8 1"), Kit.Beats($"{TwoStep}; Ride xxxxxxxx", Fill), Kit.Opens())
            { Energy = 1.07, Pace = 0.5 },
            new("blows", "Em | Em | B | F# B", Lead.Leads(Blows).Louder(2), Horde.Plays(Blows, -1),
                Bass.Follows("1 1 . . | 1 1 . . | 1 | 1 - 1 ."),
                Kit.Beats("Thump xx..|xx..|xxxx|xxx.; Crash xx..|xx..|.|."),
                Kit.Beats("Snare ........xoxoxxxx|........xoxoxxxx|xxxxxxxx|xxxxX..."))
            { Energy = 1.1, Pace = 0.5 },
            new("end", "Em", Lead.Leads("E5 ."), Horde.Follows("x"), Voices.Follows("x"), Bass.Follows("1 ."), Kit.Opens(),
                Kit.Opens(Drum.Thump))
            { Energy = 1.1, Stop = 3 },
        ],
    };
}
