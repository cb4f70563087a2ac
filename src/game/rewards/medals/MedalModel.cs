using Quillon;

public enum MedalType : byte { None, Bronze, Silver, Gold, Platinum }

/// <summary>The medals as the player last knew them, by song. The menu announces what has come since.</summary>
public sealed class MedalModel
{
    public Dictionary<string, MedalType> medaldictionary = [];

    /// <summary>Notes the medals that the songs have now.</summary>
    public static void Remember(params IEnumerable<SongDetails> songs)
    {
        var known = Stored();
        foreach (var song in songs) known.medaldictionary[song.songId ?? ""] = MedalOf(song);
        Prefs.SetText(Constants.prevMedalKey, Json.Write(known));
    }

    /// <summary>The medal that a song had before its present, better one. None when there is nothing to announce.</summary>
    public static MedalType? FormerMedalOf(SongDetails song) =>
        Stored().medaldictionary.TryGetValue(song.songId ?? "", out var former) && former < MedalOf(song) ? former : null;

    /// <summary>All songs whose medals have become better, with the medals that they had. The best one is the first.</summary>
    public static List<(SongDetails Song, MedalType Former)> News()
    {
        var songs = UserStates.Read<SongsCollectionState>();
        return
        [
            .. from known in Stored().medaldictionary
               let song = songs.CreateSongItemWithSongID(known.Key)
               where song is not null && known.Value < MedalOf(song)
               orderby MedalOf(song) descending
               select ((SongDetails)song, known.Value),
        ];
    }

    static MedalType MedalOf(SongDetails song) => (MedalType)Constants.GetMasteryMedal(song.achievedMedal);

    static MedalModel Stored() =>
        Json.TryRead(Prefs.GetText(Constants.prevMedalKey), out MedalModel? known) && known.medaldictionary is not null
            ? known
            : new MedalModel();
}
