namespace Quillon.SongTool;

/// <summary>All songs of the game, and the categories that they are sorted into.</summary>
public static class Repertoire
{
    public static readonly string[] Categories = ["Classics", "Electro", "Dance", "Rock", "Folk", "Indian", "Chill"];

    public static readonly Song[] Songs =
    [
        OdeToJoy.Song, CanonInD.Song, FuerElise.Song, MountainKing.Song, TurkishMarch.Song, CanCan.Song,
        Spring.Song, Nachtmusik.Song, Greensleeves.Song, BlueDanube.Song, RaghupatiRaghava.Song, RiverOfLamps.Song,
    ];
}
