using Quillon;

public enum MedalType : byte { None, Bronze, Silver, Gold, Platinum }

/// <summary>The medals as the player last knew them, by song. The menu announces what has come since.</summary>
public sealed class MedalModel
{
    public Dictionary<string, MedalType> medaldictionary = [];

    /// <summary>Notes the medal that a song has now.</summary>
    public static void Remember(SongDetails song)
    {
        var known = Stored();
        known.medaldictionary[song.songId ?? ""] = MedalOf(song);
        Prefs.SetText(Constants.prevMedalKey, Json.Write(known));
    }

    /// <summary>The medal that a song had before its present, better one. None when there is nothing to announce.</summary>
    public static MedalType? FormerMedalOf(SongDetails song) =>
        Stored().medaldictionary.TryGetValue(song.songId ?? "", out var former) && former < MedalOf(song) ? former : null;

    /// <summary>A song whose medal has become better, and the one that it had. None when there is nothing to announce.</summary>
    public static (SongDetails Song, MedalType Former)? News()
    {
        var songs = UserStates.Read<SongsCollectionState>();
        foreach (var (id, former) in Stored().medaldictionary)
            if (songs.CreateSongItemWithSongID(id) is { } song && former < MedalOf(song)) return (song, former);
        return null;
    }

    static MedalType MedalOf(SongDetails song) => (MedalType)Constants.GetMasteryMedal(song.achievedMedal);

    static MedalModel Stored() =>
        Json.TryRead(Prefs.GetText(Constants.prevMedalKey), out MedalModel? known) && known.medaldictionary is not null
            ? known
            : new MedalModel();
}
