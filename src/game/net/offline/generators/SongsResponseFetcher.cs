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
    const int LastStage = 5;

    readonly ResponseInterceptor history = ResponseInterceptor.instance!;

    public override Dictionary<string, GeneratorMethod> methodRegistry => new() { ["GetResponse"] = GetResponse };

    SongMasteryMedalConfigResponse Medals =>
        field ??= history.Stored<SongMasteryMedalConfigResponse>(new SongMasteryMedalConfigRequest()) ?? new();

    UpdateScoreResponse? GetResponse(string? text)
    {
        if (!Json.TryRead(text, out UpdateScoreRequest? run)) return null;
        if (SetUpOf(run.songId) is { } setUp) return run.isCompleted ? Result(run, setUp) : Opening(setUp);

        Log.Warning("*&* Not available GamePlayJson ");
        return run.isCompleted ? Result(run, new GamePlaySongResponse()) : null;
    }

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
        List<SongDetails> songs =
            [.. collection?.songs?.Values.SelectMany(tab => tab).SelectMany(part => part.songItem ?? []) ?? []];

        // A song is listed once for every section that shows it.
        var listings = songs.FindAll(song => song.songId == run.songId);
        if (listings.Count == 0 && TutorialSong(run.songId) is { } tutorialSong) listings.Add(tutorialSong);

        // The set-up knows the total of the last time online, the catalogue that of the last run offline.
        int total = listings.Select(song => song.accumulatedScore).Append(setUp.accumulatedScore).Max() + run.scoreEarned;
        var answer = new UpdateScoreResponse
        {
            packetType = (int)GamePacketType.UpdateScore,
            accumulatedScore = total,
            songCollectables = [],
        };
        if (listings.Count == 0) return answer;

        if (run.completedStages > 0)
            answer.earnedCoins = setUp.stageCoinsConfig?.GetValueOrDefault(Math.Min(run.completedStages, LastStage)) ?? 0;
        answer.earnedRewards = new(run.collectables ?? []);
        answer.earnedCoins += answer.earnedRewards.GetValueOrDefault("Coins") + run.starsEarned * setUp.coinsPerStar;

        if (collection is null || songs.Count == 0)
        {
            listings.ForEach(AddRun);
            return answer;
        }
        history.StoreChanged(collection, listings, AddRun);
        Utils.EventAsync(new SetSongcollectionEvent(collection));
        UpdateProfile(run, SessionDataController.ProcessSongDetailsList(songs), answer.earnedCoins);
        return answer;

        void AddRun(SongDetails song)
        {
            song.starsEarned = Math.Max(song.starsEarned, run.starsEarned);
            song.bestScore = Math.Max(song.bestScore, run.scoreEarned);
            song.accumulatedScore = total;
            song.achievedMedal = MedalOf(song);
        }
    }

    static SongDetails? TutorialSong(string? songId)
    {
        SongDetails? found = null;
        Utils.EventAsync(new GetTutorialClips((songs, _, _) => found = songs?.FirstOrDefault(song => song.songId == songId)));
        return found;
    }

    string MedalOf(SongDetails song) =>
        Constants.GetMedalInfoByScore(Medals.medalConfig, song.accumulatedScore, song.songType, findNext: false).Key ?? "";

    void UpdateProfile(UpdateScoreRequest run, List<SongDetails> songs, int coins)
    {
        if (history.Stored<UserDetails>(new UserProfileRequest()) is not { } profile) return;

        profile.starSongsCount = songs.CountBy(song => song.starsEarned).ToDictionary();
        profile.userMedals = songs.Where(song => song.achievedMedal is not null).CountBy(MedalOf).ToDictionary();
        profile.stars = songs.Sum(song => song.starsEarned);
        profile.perfect += run.perfectCount;
        profile.perfectPlus += run.perfectPlusCount;
        profile.missedTiles += run.missedTilesCount;
        profile.great += run.greatCount;

        if (history.Stored<JourneyResponse>(new JourneyRequest())?.journeyList is { } levels)
        {
            int reached = levels.Count(level => profile.GetUserProgress(level.levelupBy) >= Math.Max(1, level.countForLevelUp));

            // A player without a star has reached no level by this count, yet stands on the first.
            profile.userVenue = Math.Max(profile.userVenue, reached);
        }
        profile.coins += coins;

        history.Store(new UserProfileRequest(), profile);
        Utils.EventAsync(new SetUserDetailsEvent(profile, null));
    }
}
