/*
 * Answers a run's reports from the stored history. A run still going gets its song's set-up back,
 * after pay for what it has picked up; a completed one goes to Result, which raises the song's
 * total in the catalogue and then changes the profile. That order matters, since the profile's
 * stars and medals are counted from the changed songs. Events carry the changed catalogue and
 * profile on.
 */
using Lyr;
using Lyr.Net.Interceptor;
using Lyr.Net.Transactions;
using Quillon;
using Quillon.AppEvents;

/// <summary>Answers the reports of a run without the server.</summary>
public sealed class UpdateScoreResponseOperator : BaseResponseOperatorDefination<UpdateScoreResponseOperator, UpdateScoreResponse>
{
    public override IGenerator DataGenerator => new SongsResponseFetcher();
}

/// <summary>Scores a run as the server would, and moves the stored catalogue and profile on with it.</summary>
public sealed class SongsResponseFetcher : BaseDataGenerator<UpdateScoreResponse>
{
    /// <summary>
    /// Taken when the generator is made, so the history must exist by then.
    /// </summary>
    readonly ResponseInterceptor history = ResponseInterceptor.instance!;

    public override Dictionary<string, GeneratorMethod> methodRegistry => new() { ["GetResponse"] = GetResponse };

    SongMasteryMedalConfigResponse Medals =>
        field ??= history.Stored<SongMasteryMedalConfigResponse>(new SongMasteryMedalConfigRequest()) ?? new();

    List<Powerup> Powerups => history.Stored<PowerupsInfoResponse>(new PowerupsInfoRequest())?.powerupList ?? [];

    UpdateScoreResponse? GetResponse(string? text)
    {
        if (!Json.TryRead(text, out UpdateScoreRequest? run)) return null;
        var setUp = SetUpOf(run.songId);
        if (setUp is null) Log.Warning("*&* Not available GamePlayJson ");
        // A completed run is scored even without a set-up, with an empty one in its place; an
        // unfinished one then gets null.
        if (run.isCompleted) return Result(run, setUp ?? new());

        // On lost focus a run is told what it has picked up so far. The opening report has picked up nothing.
        if (run.collectables.Count > 0) ChangeProfile(RunPay.Of(run, new(), Powerups));
        return setUp is null ? null : Opening(setUp);
    }

    /// <summary>
    /// A stored set-up counts at once only if it names its song. Otherwise the shipped one is
    /// tried, and if that cannot be read the stored one is returned after all, nameless or null.
    /// </summary>
    GamePlaySongResponse? SetUpOf(string? songId)
    {
        var stored = history.Stored<GamePlaySongResponse>(new GamePlaySongRequest(songId));
        if (!string.IsNullOrEmpty(stored?.songId)) return stored;
        string? shipped = APIManager.instance?.GetLocalGamePlayJson(songId);
        return Json.TryRead(shipped, out GamePlaySongResponse? builtIn) ? builtIn : stored;
    }

    static UpdateScoreResponse Opening(GamePlaySongResponse setUp)
    {
        var answer = setUp.ToReportAnswer();
        answer.packetType = (int)GamePacketType.UpdateScore;
        if (string.IsNullOrEmpty(answer.streakMultiplier)) answer.streakMultiplier = "1,2,3,4,5";
        return answer;
    }

    UpdateScoreResponse Result(UpdateScoreRequest run, GamePlaySongResponse setUp)
    {
        var collection = history.Stored<SongsCollectionResponse>(new SongsCollectionRequest());
        // These are the catalogue's own song objects, not copies, so a change to a listing changes
        // the collection that is stored.
        List<SongDetails> songs =
            [.. collection?.songs?.Values.SelectMany(tab => tab).SelectMany(part => part.songItem ?? []) ?? []];

        // A song is listed once for every section that shows it.
        var listings = songs.FindAll(song => song.songId == run.songId);
        if (listings.Count == 0 && TutorialSong(run.songId) is { } tutorialSong) listings.Add(tutorialSong);

        // The set-up knows the total of the last time online, the catalogue that of the last run offline.
        int total = listings.Select(song => song.accumulatedScore).Append(setUp.accumulatedScore).Max() + run.scoreEarned;
        var pay = RunPay.Of(run, setUp, Powerups);
        if (collection is null || songs.Count == 0) listings.ForEach(AddRun);
        else
        {
            // AddRun is handed over, not called here: StoreChanged needs each song's old text to
            // find the part it replaces.
            history.StoreChanged(collection, listings, AddRun);
            Utils.EventAsync(new SetSongcollectionEvent(collection));
        }
        ChangeProfile(pay, profile => AddRunTo(profile, run, SessionDataController.ProcessSongDetailsList(songs)));
        return new UpdateScoreResponse
        {
            packetType = (int)GamePacketType.UpdateScore,
            accumulatedScore = total,
            earnedCoins = pay.Coins,
            earnedRewards = run.collectables,
            songCollectables = [],
        };

        // The total is worked out once, so all listings end equal: with listings at 1200 and 900,
        // a set-up at 1500 and 300 earned, each gets 1800. It must be set before the medal, which
        // is read from it.
        void AddRun(SongDetails song)
        {
            song.Keep(run);
            song.accumulatedScore = total;
            song.achievedMedal = MedalOf(song);
        }
    }

    /// <summary>
    /// The callback has to run before EventAsync returns, or the result is null.
    /// </summary>
    static SongDetails? TutorialSong(string? songId)
    {
        SongDetails? found = null;
        Utils.EventAsync(new GetTutorialClips((songs, _, _) => found = songs?.FirstOrDefault(song => song.songId == songId)));
        return found;
    }

    string MedalOf(SongDetails song) =>
        Constants.GetMedalInfoByScore(Medals.medalConfig, song.accumulatedScore, song.songType, findNext: false).Key ?? "";

    /// <summary>
    /// Without a stored profile nothing happens. The extra change runs before the profile is
    /// stored, so one write holds it all.
    /// </summary>
    void ChangeProfile(RunPay pay, Action<UserDetails>? change = null)
    {
        if (history.Stored<UserDetails>(new UserProfileRequest()) is not { } profile) return;

        profile.coins += pay.Coins;
        profile.diamonds += pay.Gems;
        foreach (string key in pay.Used.Select(powerup => Constants.powerUp + powerup.id))
            if (profile.userBalance?.ContainsKey(key) == true) profile.userBalance[key]--;
        change?.Invoke(profile);
        history.Store(new UserProfileRequest(), profile);
        Utils.EventAsync(new SetUserDetailsEvent(profile, null));
    }

    void AddRunTo(UserDetails profile, UpdateScoreRequest run, List<SongDetails> songs)
    {
        profile.perfect += run.perfectCount;
        profile.perfectPlus += run.perfectPlusCount;
        profile.missedTiles += run.missedTilesCount;
        profile.great += run.greatCount;
        // Without songs the counts below would wipe the profile's stars and medals.
        if (songs.Count == 0) return;

        // Songs with 3, 3 and 1 stars give two under 3 and one under 1, and 7 stars in all.
        profile.starSongsCount = songs.CountBy(song => song.starsEarned).ToDictionary();
        profile.userMedals = songs.Where(song => song.achievedMedal is not null).CountBy(MedalOf).ToDictionary();
        profile.stars = songs.Sum(song => song.starsEarned);
        if (history.Stored<JourneyResponse>(new JourneyRequest())?.journeyList is not [var first, ..] levels) return;
        int reached = Ladder.Reached(levels.Select(level => level.countForLevelUp), profile.GetUserProgress(first.levelupBy));
        // The venue only rises, even if the stored levels yield a lower one.
        profile.userVenue = Math.Max(profile.userVenue, reached);
    }
}
