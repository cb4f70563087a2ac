namespace Quillon.SongTool;

/// <summary>
/// Electro swing: clarinet and muted trumpet trade the rondo over a club kick, and the brass takes the major refrain.
/// </summary>
public static class TurkishMarch
{
    const string Turns = """
        . . . . B4 A4 G#4 A4 > C5 - . . D5 C5 B4 C5 | E5 - . . F5 E5 D#5 E5 | B5 A5 G#5 A5 B5 A5 G#5 A5
        """;
    const string Theme = $"{Turns} | C6 - A5 C6 | B5 A5 G5 A5 | B5 A5 G5 A5 | B5 A5 G5 F#5 | E5 - . .";
    const string Reprise = $"{Turns} | C6 - A5 B5 | C6 B5 A5 G#5 | A5 E5 F5 D5 | C5 - B4 [A4 B4] | A4 - . .";
    const string Middle = """
        . . E5 F5 > G5 - G5 - A5 G5 F5 E5 | D5 G4 E5 F5 | G5 - G5 - A5 G5 F5 E5 | D5 - C5 D5 |
        E5 - E5 - F5 E5 D5 C5 | B4 E4 C5 D5 | E5 - E5 - F5 E5 D5 C5 | B4 - . .
        """;
    const string Refrain = """
        . . A4 B4 > C#5 - A4 B4 | C#5 B4 A4 G#4 | F#4 G#4 A4 B4 | G#4 E4 A4 B4 |
        C#5 - A4 B4 | C#5 B4 A4 G#4 | F#4 B4 G#4 E4 | A4 - . .
        """;

    // The refrain in broken octaves, as it comes back at the end of the rondo.
    const string Broken = """
        . . [A4 A5] [B4 B5] > C#5 C#6 - . A4 A5 B4 B5 | C#5 C#6 B4 B5 A4 A5 G#4 G#5 | F#4 F#5 G#4 G#5 A4 A5 B4 B5 |
        G#4 G#5 E4 E5 A4 A5 B4 B5 | C#5 C#6 - . A4 A5 B4 B5 | C#5 C#6 B4 B5 A4 A5 G#4 G#5 | F#4 F#5 B4 B5 G#4 G#5 E4 E5 | A5 - . .
        """;

    const string RefrainChords = "A6 | A6 | D B7 | E7 Esus4 | A6 | A6 | D E7 | A6";
    const string Pump = "1 x 5 x";

    const string Cellar = "Kick x.x.; Rim .x.x; Ride x.xxx.xx; Hat .x...x..";
    const string Club = "Thump xxxx; Clap .x.x; Hat .X.X.X.X; Ride x.xxx.xx";
    const string Fill = "Thump xx..; Snare ..x.xxXx; LowTom .x.x....; Hat .X.X....";

    static readonly Player Reed = new(Clarinet, -4) { Hold = 0.8, Pan = -0.1 };
    static readonly Player Trumpet = new(MutedTrumpet, -6) { HighCut = 5000, Hold = 0.8, Pan = 0.2 };
    static readonly Player Keys = new(Piano, -4) { Hold = 0.7 };
    static readonly Player Band = new(Brass, -1) { Hold = 0.7, Reverb = 0.25 };
    static readonly Player Stabs = new(Brass, -7) { Hold = 0.6, Pan = 0.35, Floor = "A3" };
    static readonly Player Guitar = new(SteelGuitar, -8) { Pan = -0.45, Hold = 0.5, Floor = "E3", Duck = 0.3 };
    static readonly Player Upright = Player.Bass(UprightBass, -4) with { Floor = "E1" };
    static readonly Player Bass = Player.Bass(SawBass, -3) with { Duck = 0.55 };
    static readonly Player Kit = Player.Drums(JazzKit, 0.5);

    // At this tempo the short eighth of the swing lasts just over the 0.2 s that two rows need between them.
    public static readonly Song Song = new(105, "Turkish March", "Wolfgang Amadeus Mozart", "Electro swing", 125, Difficulty.Hard)
    {
        Colors = ["FFC83D", "D9453A"],
        Cover = Motif.Fan,
        Categories = ["Classics", "Dance"],
        Moods = ["jazz", "rondo alla turca"],
        Swing = 0.58,
        Room = 1.1,
        Sections =
        [
            new("intro", "Am6 | E7", Guitar.Follows(Pump), Upright.Follows("1 3 5 8"), Kit.Beats(Cellar)) { Energy = 0.88 },
            new("theme", "Am | Am | Am | Am | Em | Em | Em B7 | Em [C G7]", Reed.Leads(Theme), Keys.Plays(Theme),
                Guitar.Follows(Pump), Upright.Follows("1 . 5 ."), Kit.Beats(Cellar, Fill),
                Kit.Beats("Thump xxxx|xxxx|xxxx|.").From(4))
            { Energy = 0.92, Pace = 0.5 },
            new("middle", "C6 | G7 | C6 | G7 | Am | E7 | Am | E7", Trumpet.Leads(Middle), Keys.Seconds(Middle),
                Guitar.Follows(Pump), Upright.Follows("1 3 5 3"), Kit.Beats(Club, Fill), Kit.Opens())
            { Pace = 0.5 },
            new("reprise", "Am | Am | Am | F7 | Am [Am E7] | Am Dm | Am E7 | Am", Keys.Leads(Reprise),
                Reed.Plays(Reprise, -1).From(3), Guitar.Follows("x x x x"), Upright.Follows("1 . 5 ."),
                Stabs.Follows("x . . x . . . .").From(4).Swelling(), Kit.Rises(),
                Kit.Beats("Clap .x.x; Hat xxxxxxxx; Snare .|.|.|.|xxxx|xxxx|xxxxxxxx|xxxxxxxx").Swelling())
            { Energy = 0.95, Pace = 0.5, Stop = 2 },
            new("refrain", RefrainChords, Band.Leads(Refrain), Reed.Plays(Refrain, 1), Guitar.Follows(". x . x . x . x"),
                Bass.Follows("1 - . 1 5 - . 8"), Kit.Beats(Club, Fill), Kit.Opens())
            { Pace = 0.5 },
            new("shout", RefrainChords, Keys.Leads(Broken), Band.Plays(Refrain), Trumpet.Seconds(Refrain, 1),
                Stabs.Follows(". . . x . . . . | . x . . . x . ."), Guitar.Follows(Pump), Bass.Follows("1 8 1 8 5 8 1 8"),
                Kit.Beats($"{Club}; Tambourine .x.x", Fill), Kit.Opens())
            { Energy = 1.06, Pace = 0.5 },
            new("end", "A6", Band.Leads(". . [E5 F#5] [G5 G#5] > A5"), Stabs.Follows("x"), Keys.Follows("x"), Bass.Follows("1 ."),
                Kit.Opens(), Kit.Opens(Drum.Thump)),
        ],
    };
}
