/*
 * Builds the song data that answers carry, in layers. Meta fills in what the catalogue and the
 * economy settings say, Details turns that into the requested type and adds the player's progress,
 * and Priced puts a price in gems on top. Other operations call these as extensions of Call, and
 * nothing here changes the player. Progress comes through ProgressOn, so a caller without a user
 * id gets details with empty progress.
 */
namespace Quillon.Server;

/// <summary>A song in the shapes in which answers carry it.</summary>
static class SongRecords
{
    /// <summary>
    /// One instance stands in for all missing progress, so a write to it would show up for other
    /// players and songs.
    /// </summary>
    static readonly SongProgress Untouched = new();

    public static SongProgress ProgressOn(this Call call, Song song) => call.ProgressOn(song.Id);

    /// <summary>For looking only. Who has not signed in has no progress.</summary>
    public static SongProgress ProgressOn(this Call call, string songId) =>
        string.IsNullOrEmpty(call.Request.userId) ? Untouched : call.Player.Songs.GetValueOrDefault(songId, Untouched);

    /// <summary>
    /// Owning a song opens it early: one of level 5 is open at level 3 if owned, otherwise from
    /// level 5 on.
    /// </summary>
    public static bool IsUnlocked(this Call call, Song song) =>
        call.Player.Owns(song.Id) || call.Player.Level >= call.Economy.LevelOf(song);

    /// <summary>The event that gives the song to the player as long as it runs: nobody should pay for it meanwhile.</summary>
    public static LiveEvent? GiverOf(this Call call, Song song) => call.ProgressOn(song).Owned
        ? null
        : call.Events.Find(live => live.GiftFor(call) == song);

    public static SongMetaDetails Meta(this Call call, Song song)
    {
        // This one level fills three fields below, and 0 leaves the description empty.
        int level = call.Economy.LevelOf(song);
        // Tags are lowered before Distinct, so "Pop" and "pop" become one. StreakMultipliers must
        // not be empty, since its last entry is read. tileGap repeats the song's single value once
        // for each stage.
        return new SongMetaDetails
        {
            songId = song.Id,
            songName = song.Title,
            singerName = song.Composer,
            genre = song.Genre,
            tags = string.Join(',', song.Tags.Append(song.Composer).Concat(call.Economy.Discovery.GroupsOf(song.Id))
                .Select(tag => tag.ToLowerInvariant()).Distinct()),
            label = "",
            color = string.Join(',', song.Colors),
            songType = song.Difficulty,
            attributes = [new(Attributes.Difficulty, $"{song.DifficultyValue}")],
            jsonURL = call.Url(song.TrackPath),
            songURL = call.Url(song.AudioPath()),
            songImageUrl = call.Url(song.CoverPath),
            imageArtId = song.ArtId,
            lastSongUrlTS = song.AudioStamp,
            lastJsonTS = song.TrackStamp,
            lastImageUrlTS = song.CoverStamp,
            maxScore = song.MaxScore,
            starsScoreMap = [.. song.StarScores],
            maxMultiplier = call.Economy.Scoring.StreakMultipliers[^1],
            tileGap = [.. call.Economy.Scoring.Stages.Select(_ => song.TileGap)],
            tileTapHighlightConfig = [],
            tileMarkerConfig = [],
            unlockVenue = level,
            unlockLevel = level,
            songUnlockCriteriaValue = level,
            songUnlockCriteriaKey = "ID_SONG_UNLOCKSATLEVEL",
            songUnlockCriteriaDescription = level == 0 ? "" : $"Unlocks at level {level}",
        };
    }

    public static SongDetails Details(this Call call, Song song) => call.Details<SongDetails>(song);

    /// <summary>The catalogue's values together with the player's.</summary>
    public static T Details<T>(this Call call, Song song) where T : SongDetails, new()
    {
        var details = call.Meta(song).ToDetails<T>();
        (details.songURL, details.unlockLevel) = (details.menuSongURL, details.unlockVenue);
        // One multiplier for each stage, which gives this list the same length as the tileGap from
        // Meta.
        details.stageMultipliers = [.. call.Economy.Scoring.Stages.Select(stage => stage.Multiplier)];

        // The medal follows from the total over all runs, not from the best score.
        var progress = call.ProgressOn(song);
        (details.owned, details.isFavorite) = (progress.Owned, progress.Wished || progress.Liked);
        (details.playedCount, details.totalTimePlayed) = (progress.Plays, progress.CompletePlays);
        (details.starsEarned, details.achievedMedal) = (progress.Stars, call.Economy.Medal(song, progress.Total));
        (details.bestScore, details.accumulatedScore) = (progress.Best, progress.Total.Capped());
        return details;
    }

    /// <summary>
    /// Lets a purchase of something other than a song answer without song details.
    /// </summary>
    public static SongDetails? DetailsOrNone(this Call call, Song? song) => song == null ? null : call.Details(song);

    /// <summary>The song with its price in gems.</summary>
    public static NewSongDetails Priced(this Call call, Song song)
    {
        var details = call.Details<NewSongDetails>(song);
        // The price depends on the difficulty alone. One without a price in gems gives the default
        // value instead of failing.
        details.price = details.diamonds = call.Economy.Store.SongPrices[song.Difficulty].GetValueOrDefault(Price.Gems);
        details.currencyType = Price.Gems;
        // Reads what Details has filled in from the player's progress, so it has to come after
        // that call.
        details.isPaidSong = !details.owned;
        details.endTimestamp = "";
        return details;
    }
}
