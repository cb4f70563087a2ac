/*
 * Defines a single section of eight bars in which tune, chords, bass and drums are laid over each
 * other, and which sets no Stop at its end, unlike the last sections of the listed songs.
 */
namespace Quillon.SongTool;

/// <summary>The loop under the loading screens, in the scale of the effects, so that every click is in tune with it.</summary>
public static class StartUpMusic
{
    const string Tune = """
        E5 - G5 A5 - G5 E5 - | D5 - C5 D5 E5 - - . | E5 - G5 A5 - C6 A5 - | G5 - - . |
        A5 - G5 E5 - G5 A5 - | G5 - E5 D5 E5 - - . | D5 - E5 D5 - C5 A4 - | D5 - - .
        """;

    static readonly Player Vibes = new(Vibraphone, 0) { Reverb = 0.4, Echo = 0.25 };
    static readonly Player Wood = new(Marimba, -7) { Pan = -0.35 };
    static readonly Player Cloud = new(Pad, -7) { Reverb = 0.4, Duck = 0.35, Hold = 1 };
    static readonly Player Bass = Player.Bass(RoundBass, -5);
    static readonly Player Kit = Player.Drums(MachineKit, -3);

    /// <summary>
    /// Repertoire.Songs does not list this song, and it sets no colours, cover, categories or
    /// moods. Its chords, like the tune, use only C D E G A.
    /// </summary>
    public static readonly Song Song = new(0, "Start-up", "Quillon", "Chill", 96, Difficulty.Easy)
    {
        Room = 1.8,
        Sections =
        [
            new("loop", "Cadd9 | Am7 | C6 | Gsus2 | Am7 | Cadd9 | Dsus2 | Gsus4", Vibes.Leads(Tune),
                Wood.Follows("1 5 8 5 . 8 5 8"), Cloud.Follows("x"), Bass.Follows("1 - - 1 - - 5 ."),
                Kit.Beats("Thump x...x...; Rim .x.x; Shaker xoxoxoxo"))
            { Energy = 0.85 },
        ],
    };
}
