/*
 * Runs one tournament a day, with the day's number as its id. Enter gives the player an entry,
 * Score keeps the best result for each song in it and copies these to a board for each song and
 * one for the sum, and Claim pays by the final rank once the day is over. A player holds a single
 * entry, so a waiting prize has to be claimed before the next Enter replaces it. Rivals are mixed
 * into the boards only when these are read.
 */
namespace Quillon.Server;

/// <summary>The day's tournament: the best scores on its songs add up, and the places are paid in stars.</summary>
static class Tournaments
{
    /// <summary>All who enter share one room.</summary>
    const int Room = 1;

    [Answers(Packet.TournamentDetails)]
    public static TournmentStartResponse Show(Call call)
    {
        var rule = call.Economy.Tournament;
        string? obstacle = Obstacle(call);
        bool hasPrize = HasPrizeWaiting(call), isOpen = call.Now >= Opening(call);
        // While a prize waits, the answer shows the ended tournament and its songs, so that the
        // game can name it in the claim.
        int id = hasPrize ? call.Player.Tournament!.Id : call.Today;
        return new TournmentStartResponse
        {
            status = obstacle == null ? ResponseStatus.Success : ResponseStatus.Failed,
            message = obstacle,
            isClaimRewardPending = hasPrize,
            tournamentId = id,
            requiredStars = rule.Stars,
            venueLevel = call.Player.Level,
            songList = [.. Songs(call, id).Select(call.Details)],
            tournamentStartIn = isOpen ? "" : DateText.Of(Opening(call)),
            timeToAllow = isOpen ? EndText(call) : "",
            isTournamentGamePlayStars = true,
            energyConfig = new TournamentEnergyConfig
            {
                energy = TournamentEnergy.Most,
                maxEnergy = TournamentEnergy.Most,
                energyCollectTime = rule.MinutesPerEnergy,
                ownedSongEnergy = rule.OwnedSongEnergy,
                unownedSongEnergy = rule.OtherSongEnergy,
            },
        };
    }

    [Applies(Packet.TournamentBegin)]
    public static TournamentBeginResponse Enter(Call call, TournamentBeginRequest request)
    {
        // With 2 RestHours, entry is possible from two hours after the day's start until the day
        // ends.
        Refusal.Unless(request.tournamentId == call.Today && call.Now >= Opening(call), "This tournament is not open.");
        if (Obstacle(call) is { } obstacle) throw new Refusal(obstacle);

        // Entering again on the same day keeps the entry and its scores. An older entry can go,
        // because Obstacle has made sure that no prize waits in it.
        if (call.Player.Tournament?.Id != call.Today) call.Player.Tournament = new TournamentEntry { Id = call.Today };
        return new() { roomId = Room, playableTime = EndText(call), tournamentLeaderboard = Places(call, call.Today) };
    }

    [Answers(Packet.TournamentLeaderboard)]
    public static TournamentPlayerLeaderboardResponse Board(Call call, TournamentPlayerLeaderboardRequest request)
    {
        // Final standings are given only for an earlier day, as today's places can still change.
        Refusal.Unless(!request.isTournamentEnded || request.tournamentId < call.Today, "This tournament is still running.");
        return new() { leaderboardInfo = Places(call, request.tournamentId) };
    }

    [Answers(Packet.SongLeaderboard)]
    public static SongLeaderboardResponse SongBoard(Call call, SongLeaderboardRequest request)
    {
        var song = call.Song(request.songId);
        int id = request.tournamentId;
        // Without a tournament id this is the song's general board, which has no rivals. A song
        // from outside the tournament has index -1, which leaves the rivals out as well.
        var places = id > 0
            ? StandingsOn(call, id, song, Rivals.In(call, id, Songs(call, id)), Songs(call, id).IndexOf(song)).Top()
            : call.Database.BestBoard(song.Id).Top(call.Economy.Players.BoardPlaces, call.Card);
        return new()
        {
            songId = song.Id,
            songLeaderboardInfo =
                [.. places.Select(place => call.Row(place, new SongLeaderboardData { score = place.Score.Capped() }))],
        };
    }

    [Applies(Packet.ClaimTournamentReward)]
    public static ClaimTournamentRewardResponse Claim(Call call, ClaimTournamentRewardRequest request)
    {
        var entry = call.Player.Tournament;
        // Without an entry the left side is null and equals no id, so that is refused too.
        Refusal.Unless(entry?.Id == request.tournamentId && entry.Id < call.Today, "There is no prize to collect.");
        // A repeated claim succeeds with 0 stars, so a game that missed the first answer can ask
        // again without being paid twice.
        if (entry.Prize != null) return new() { stars = 0 };
        // Stored even when it is 0, because a Prize that is not null is what marks the entry as
        // settled.
        entry.Prize = PrizeOf(call, entry);
        call.Grant(Goods.Of(Goods.Stars, entry.Prize.Value));
        return new() { stars = entry.Prize.Value };
    }

    /// <summary>Energy is kept on the device, which only asks whether it is in a tournament.</summary>
    [Answers(Packet.CollectEnergy)]
    public static void ConfirmEntry(Call call) =>
        Refusal.Unless(call.Player.Tournament?.Id == call.Today, "Enter the tournament first.");

    /// <summary>
    /// Counts a run if it began in the tournament that it names and that the player has entered. One without a point earns no
    /// place, or a look at a song would be paid with a star.
    /// </summary>
    public static void Score(Call call, PlayedRun run, int id, int score)
    {
        // The day on which the run began decides, not today, so a run that goes on past the end of
        // the day still counts. Whatever does not fit is passed over without a refusal.
        if (call.Player.Tournament is not { } entry || entry.Id != id || id != Call.DayOf(run.Began)
            || !Songs(call, id).Exists(song => song.Id == run.Song) || score == 0) return;

        // After 300, a run of 200 leaves 300 in place.
        entry.Best[run.Song] = Math.Max(entry.Best.GetValueOrDefault(run.Song), score);
        call.Database.TournamentBoard(id, run.Song).Set(call.Player.Id, entry.Best[run.Song]);
        // Bests of 300 and 500 put 800 on the board for the sum. Adding as long keeps large scores
        // from overflowing.
        call.Database.TournamentBoard(id).Set(call.Player.Id, entry.Best.Values.Sum(best => (long)best));
    }

    /// <summary>
    /// The id can come from the game, so it is held between 0 and today: a future one gets today's
    /// songs and does not reveal later ones. Scores, rivals and prizes rely on an id giving the
    /// same songs in the same order.
    /// </summary>
    static List<Song> Songs(Call call, int id) =>
        call.Economy.Songs.Rotation(Math.Clamp(id, 0, call.Today), call.Economy.Tournament.Songs);

    /// <summary>Whoever has won nothing goes on to the next tournament, with nothing to collect first.</summary>
    static bool HasPrizeWaiting(Call call) =>
        call.Player.Tournament is { Prize: null, Best.Count: > 0 } entry && entry.Id < call.Today && PrizeOf(call, entry) > 0;

    /// <summary>
    /// Null means that the player may enter. Show reports the reason and Enter refuses with it. The
    /// stars are only a threshold here and are not taken.
    /// </summary>
    static string? Obstacle(Call call) =>
        HasPrizeWaiting(call) ? "Collect the prize of your last tournament first."
        : call.Player.Balance(Goods.Stars) < call.Economy.Tournament.Stars
            ? $"Tournaments open at {call.Economy.Tournament.Stars} stars."
        : null;

    /// <summary>
    /// The rank is worked out anew at each call, with the rivals counted in.
    /// </summary>
    static int PrizeOf(Call call, TournamentEntry entry) =>
        PrizeFor(call, Standings(call, entry.Id, Songs(call, entry.Id)).Own().Rank);

    /// <summary>
    /// With prizes of 50, 30 and 20, rank 2 pays 30. Rank 0, which is no place, and rank 4 both
    /// fall outside the list and pay 0.
    /// </summary>
    static int PrizeFor(Call call, int rank) => call.Economy.Tournament.Prizes.ElementAtOrDefault(rank - 1);

    static DateTimeOffset Opening(Call call) => Call.StartOf(call.Today).AddHours(call.Economy.Tournament.RestHours);

    static string EndText(Call call) => DateText.Of(Call.StartOf(call.Today + 1));

    /// <summary>
    /// A rival's total is the sum over the same songs, so it compares with what Score stores for
    /// players.
    /// </summary>
    static Standings Standings(Call call, int id, List<Song> songs) => new(
        call, call.Database.TournamentBoard(id), Rivals.In(call, id, songs).ConvertAll(rival => (rival.Player, rival.Scores.Sum())));

    /// <param name="index">The song's place among those of the tournament; below 0 it is none of them.</param>
    static Standings StandingsOn(Call call, int id, Song song, List<(Card Player, long[] Scores)> rivals, int index) => new(
        call, call.Database.TournamentBoard(id, song.Id),
        [.. from rival in rivals where index >= 0 && rival.Scores[index] > 0 select (rival.Player, rival.Scores[index])]);

    static List<PlayerLeaderboardData> Places(Call call, int id)
    {
        var songs = Songs(call, id);
        var rivals = Rivals.In(call, id, songs);
        // Each song's index picks the rivals' scores for it, so the rivals must come from this
        // same list. Players without a rank are dropped, as Top may add the caller with rank 0.
        var ranks = songs.Index().SelectMany(song => StandingsOn(call, id, song.Item, rivals, song.Index).Top())
            .Where(place => place.Rank > 0).ToLookup(place => place.Player.Id, place => place.Rank);

        // The lookup gives an empty list for a player without a place on any song's board. Ranks
        // follow the order of the songs but skip those without a place: first on song one and
        // fourth on song three gives 1, 4.
        return Standings(call, id, songs).Top().ConvertAll(place => call.Row(place, new PlayerLeaderboardData
        {
            leaderboardRank = place.Rank,
            points = place.Score.Capped(),
            stars = PrizeFor(call, place.Rank),
            allRanks = [.. ranks[place.Player.Id]],
        }));
    }
}
