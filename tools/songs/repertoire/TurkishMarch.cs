/*
 * Puts together a swing arrangement as static data, with nine sections that move between A minor
 * and A major. Small figures are nested into phrases, some of them left a slot short so that each
 * use can end the bar in its own way. Players turn the phrases into parts, and Song sets these
 * over chord strings with the same number of bars. When a figure changes, every string built on it
 * changes too, so count the slots of each.
 */
namespace Quillon.SongTool;

/// <summary>
/// Electro swing: clarinet and muted trumpet trade the rondo over a club kick, and the brass takes the major refrain.
/// </summary>
public static class TurkishMarch
{
    /// <summary>
    /// The four notes fill the last beat before the section, so the tune that comes before has to
    /// leave that beat free. At a pace of 0.5 only B4 and G#4 lie on the grid for steps; the other
    /// two are off it and too short to count as accents.
    /// </summary>
    const string Upbeat = ". . . [B4 A4 G#4 A4] >";
    /// <summary>
    /// One and a half bars: whatever follows must supply the last two slots of the second bar, as
    /// Phrase and Reprise do.
    /// </summary>
    const string Turns = "[C5 .] [D5 C5 B4 C5] [E5 .] [F5 E5 D#5 E5] | [B5 A5 G#5 A5] [B5 A5 G#5 A5]";
    /// <summary>
    /// The fourth bar has only three slots. Callers add the final rest, under which the next upbeat
    /// can sound.
    /// </summary>
    const string Phrase = $"{Turns} C6 [A5 C6] | [B5 A5] [G5 A5] [B5 A5] [G5 A5] | [B5 A5] [G5 F#5] E5";
    const string Reprise = $"{Turns} C6 [A5 B5] | [C6 B5] [A5 G#5] [A5 E5] [F5 D5] | C5 [B4 - A4 B4] A4 .";
    /// <summary>
    /// Four new bars and the four of Reprise. The last bracket before Reprise repeats the notes of
    /// Upbeat, written out here because it falls inside the tune.
    /// </summary>
    const string Middle = $"""
        . . . [E5 F5] > [G5 G5] [A5 G5 F5 E5] [D5 G4] [E5 F5] | [G5 G5] [A5 G5 F5 E5] D5 [C5 D5] |
        [E5 E5] [F5 E5 D5 C5] [B4 E4] [C5 D5] | [E5 E5] [F5 E5 D5 C5] B4 [B4 A4 G#4 A4] | {Reprise}
        """;

    // The theme at half its speed.
    const string Sneaking = "C5 . [D5 C5] [B4 C5] | E5 . [F5 E5] [D#5 E5] | [B5 A5] [G#5 A5] [B5 A5] [G#5 A5] | C6 - - .";

    const string Bells = "C#5 [A4 B4] [C#5 B4] [A4 G#4]";
    const string Jingle = $"{Bells} | [F#4 G#4] [A4 B4] [G#4 E4] [A4 B4] | {Bells} | [F#4 B4] [G#4 E4] A4";
    /// <summary>
    /// Jingle stops one slot short of four bars. The first time [A4 B4] fills the slot and leads
    /// back to the start, the second time a rest does, which makes eight bars.
    /// </summary>
    const string Refrain = $". . . [A4 B4] > {Jingle} [A4 B4] | {Jingle} .";

    // The refrain in broken octaves, as it comes back at the end of the rondo.
    const string HighBells = "[C#5 C#6 - .] [A4 A5 B4 B5] [C#5 C#6 B4 B5] [A4 A5 G#4 G#5]";
    /// <summary>
    /// Each refrain note is followed by its octave, so [A4 B4] becomes [A4 A5 B4 B5]. The lower
    /// notes keep their places on the half beats, and the tune still fits the plain Refrain that
    /// the brass plays with it. The last slot is the upbeat to the next round.
    /// </summary>
    const string Broken = $"""
        {HighBells} | [F#4 F#5 G#4 G#5] [A4 A5 B4 B5] [G#4 G#5 E4 E5] [A4 A5 B4 B5] |
        {HighBells} | [F#4 F#5 B4 B5] [G#4 G#5 E4 E5] [A4 A5 - .] [A4 A5 B4 B5]
        """;

    const string ThemeChords = "Am | Am | Em | Em B7 Em E7";
    const string RepriseChords = "Am | Am F7 | Am Dm | Am E7 Am -";
    /// <summary>
    /// The - keeps a chord for one more slot: D and B7 get one beat each, E7 two. Four bars, so the
    /// refrain and the shout use it twice.
    /// </summary>
    const string RefrainChords = "A6 | D B7 E7 - | A6 | D E7 A6 -";
    const string Pump = "1 x 5 x 1 x 5 x";

    const string Cellar = "Kick x.x.; Rim .x.x; Ride x.xxx.xxx.xxx.xx; Hat .x.x.x.x";
    const string Club = "Thump xxxx; Clap .x.x; Hat .X.X.X.X; Ride x.xxx.xxx.xxx.xx";
    /// <summary>
    /// Hat and thump thin out in the second half of the bar, and the snare enters there, from slot
    /// 8 of 16.
    /// </summary>
    const string Fill = "Thump xxx.; Clap .x..; Snare ........x.xxx.Xx; LowTom ......x...x.....; Hat .X.X....";

    static readonly Player Reed = new(Clarinet, -4) { Hold = 0.8, Pan = -0.1 };
    static readonly Player Trumpet = new(MutedTrumpet, -6) { HighCut = 5000, Hold = 0.8, Pan = 0.2 };
    static readonly Player Keys = new(Piano, -4) { Hold = 0.7 };
    static readonly Player Band = new(Brass, -1) { Hold = 0.7, Reverb = 0.25 };
    static readonly Player Stabs = new(Brass, -7) { Hold = 0.6, Pan = 0.35, Floor = "A3" };
    static readonly Player Guitar = new(SteelGuitar, -6) { Pan = -0.45, Hold = 0.5, Floor = "E3", Duck = 0.3 };
    static readonly Player Upright = Player.Bass(UprightBass, -4) with { Floor = "E1" };
    /// <summary>
    /// Takes over from Upright in the refrain, the shout and the end, the parts in A major. No
    /// section uses both.
    /// </summary>
    static readonly Player Bass = Player.Bass(SawBass, -3) with { Duck = 0.55 };
    static readonly Player Kit = Player.Drums(JazzKit, 0.5);

    /// <summary>
    /// The whirl has no bass part and builds up through its snare instead, with 4, 8, 8 and 16
    /// strokes in its four bars, before its Stop and the shout.
    /// </summary>
    public static readonly Song Song = new(105, "Turkish March", "Wolfgang Amadeus Mozart", "Electro swing", 130, Difficulty.Hard)
    {
        Colors = ["FFC83D", "D9453A"],
        Cover = Motif.Fan,
        Categories = ["Classics", "Dance"],
        Moods = ["jazz", "rondo alla turca"],
        Swing = 0.57,
        SwingPair = 0.5,
        Room = 1.1,
        Sections =
        [
            new("intro", "Am6 | E7", Guitar.Follows(Pump), Upright.Follows("1 3 5 3"), Kit.Beats(Cellar)) { Energy = 0.88 },
            new("theme", ThemeChords, Reed.Leads($"{Upbeat} {Phrase} ."), Guitar.Follows(Pump), Upright.Follows("1 5 1 5"),
                Kit.Beats(Cellar))
            { Energy = 0.9 },
            new("again", ThemeChords, Reed.Leads($"{Upbeat} {Phrase} ."), Keys.Plays($"{Phrase} .", -1), Guitar.Follows(Pump),
                Upright.Follows("1 5 1 5"), Kit.Beats($"{Cellar}; Thump xxxx", Fill))
            { Energy = 0.94, Pace = 0.5 },
            new("middle", $"C6 G7 | C6 G7 | Am E7 | Am E7 | {RepriseChords}", Trumpet.Leads(Middle), Keys.Plays(Middle, -1),
                Reed.Plays(Middle).From(4), Guitar.Follows(Pump), Upright.Follows("1 3 5 3 1 3 5 3"), Kit.Beats(Club, Fill),
                Kit.Opens())
            { Pace = 0.5 },
            new("refrain", $"{RefrainChords} | {RefrainChords}", Band.Leads(Refrain), Reed.Plays(Refrain, 1).From(4),
                Keys.Plays(Refrain, -1), Guitar.Follows(". x . x . x . x"), Bass.Follows("1 - . 1 5 - . 8"), Kit.Beats(Club, Fill),
                Kit.Opens())
            { Pace = 0.5 },
            new("sneaking", "Am | Am | Am | F7", Keys.Leads(Sneaking), Upright.Follows("1 . 5 ."),
                Guitar.Follows(". . x . . . x ."), Kit.Beats("Rim .x.x; Hat .x.x.x.x", "Rim .x.x; Snare ........o.ooxxxx"),
                Kit.Opens())
            { Energy = 0.95, Pace = 0.5 },
            new("whirl", RepriseChords, Keys.Leads($"{Upbeat} {Reprise}"), Reed.Plays(Reprise), Guitar.Follows(Pump),
                Stabs.Follows("x . . x . . x .").Swelling(), Kit.Rises(),
                Kit.Beats("Thump xxxx; Snare xxxx|xxxxxxxx|xxxxxxxx|xxxxxxxxxxxxxxxx").Swelling())
            { Energy = 0.95, Pace = 0.5, Stop = 1 },
            new("shout", $"{RefrainChords} | {RefrainChords}", Keys.Leads($". . . [A4 A5 B4 B5] > {Broken} | {Broken}"),
                Band.Plays(Refrain), Trumpet.Seconds(Refrain, 1), Stabs.Follows(". . . x . . . . | . x . . . x . ."),
                Guitar.Follows(Pump), Bass.Follows("1 8 1 8 5 8 1 8"), Kit.Beats($"{Club}; Tambourine .x.x", Fill), Kit.Opens())
            { Energy = 1.06, Pace = 0.5 },
            new("end", "A6 | A6", Band.Leads("[A4 C#5] [E5 A5] A5 . | A5 - . ."), Stabs.Follows("x . x . | x - . ."),
                Keys.Follows("x . x . | x"), Bass.Follows("1 1 1 . | 1 - . ."),
                Kit.Beats("Thump xxx.|x; Snare ..X.|X; Crash x|x"))
            { Stop = 3 },
        ],
    };
}
