namespace Quillon.Server;

/// <summary>
/// The people whom a player meets: on the boards, in events, in the search. They have accounts like everybody and play on by
/// themselves, some every evening and some hardly ever. What they have played follows from who they are and from the time that
/// has passed, so scores only ever grow, and a server that was off for a week has lost nothing.
/// </summary>
static class Residents
{
    /// <summary>Of the keenest: the runs before the server began, and those of a day.</summary>
    const double EarlierRuns = 85, RunsPerDay = 2.5;

    /// <summary>The total score behind the first level; each further one takes as much more.</summary>
    const double ScorePerLevel = 38_000;

    /// <summary>
    /// They play on for at most so many hours between two visits. More has mostly passed on a clock that was wrong, and a player
    /// who was away for a summer is glad to find them near.
    /// </summary>
    const long LongestGap = 7 * 24;

    /// <summary>Nobody plays all songs.</summary>
    const double Dislike = 0.4;

    /// <summary>All of them, in the order of <see cref="PlayerRules.Residents"/>.</summary>
    public static List<Card> All(Call call)
    {
        CatchUp(call);
        return call.Database.Rows($"""
            SELECT players.number, id, name, picture, level, border, background FROM residents JOIN players ON id = player
            ORDER BY residents.number
            """, Card.Read);
    }

    /// <summary>Lets them play up to the present hour.</summary>
    public static void CatchUp(Call call)
    {
        long hour = call.Now.ToUnixTimeSeconds() / 3600;
        if (!call.Options.HasResidents || call.Database.Number($"SELECT count(*) FROM residents WHERE seen = {hour}") > 0) return;

        // Hours that do not count move the beginning, so that it always lies as far back as they have played.
        call.Database.Run($"""
            UPDATE residents SET since = {hour} - (seen - since) - max(0, min({hour} - seen, {LongestGap})), seen = {hour}
            """);
        var known = call.Database.Rows(
            $"SELECT residents.number, player, since, level FROM residents JOIN players ON id = player",
            row => (Number: row.GetInt32(0), Id: row.GetString(1), Since: row.GetInt64(2), Level: row.GetInt32(3)))
            .ToDictionary(each => each.Number);
        Dictionary<string, Dictionary<string, long>> scores = [];
        foreach (var (number, name) in call.Economy.Players.Residents.Index())
        {
            bool isNew = !known.TryGetValue(number, out var own);
            if (isNew) own = (number, Accounts.NewId(), hour, 0);
            var nature = Nature.Of(number);
            int level = LevelOf(call.Economy, Play(call.Economy, nature, own.Id, (hour - own.Since) / 24.0, scores));
            if (isNew || level != own.Level) Save(call, own.Id, name, nature, level);
            if (isNew) call.Database.Run($"INSERT INTO residents VALUES ({own.Id}, {number}, {hour}, {hour})");
        }
        call.Database.Run($"""
            INSERT INTO scores (board, player, score) SELECT board.key, place.key, place.value
            FROM json_each({Json.Write(scores)}) AS board, json_each(board.value) AS place WHERE true
            ON CONFLICT (board, player) DO UPDATE SET score = excluded.score
            """);
    }

    /// <summary>Adds the resident's scores on each song and in all, which it returns.</summary>
    /// <param name="scores">By board and player.</param>
    static long Play(
        Economy economy, Nature nature, string player, double days, Dictionary<string, Dictionary<string, long>> scores)
    {
        double runs = 1 + EarlierRuns * Math.Pow(nature.Zeal, 2.5) + RunsPerDay * Math.Pow(nature.Zeal, 2) * days;
        var tastes = new Random(nature.Number);
        double[] shares =
            [.. economy.Songs.Select(_ => tastes.NextDouble()).Select(taste => taste < Dislike ? 0 : Math.Pow(taste, 3))];
        long total = 0;
        foreach (var (index, song) in economy.Songs.Index())
        {
            // The last part of a run counts too: people stop half-way.
            double played = runs * shares[index] / shares.Sum();
            double quality = Math.Min(0.97, 0.3 + 0.5 * nature.Skill + 0.2 * tastes.NextDouble());
            long sum = (long)(economy.FlawlessScore(song) * quality * played);
            if (sum < 100) continue;
            scores.GetOrAdd(Boards.Mastery(song.Id))[player] = sum;

            // The best run goes further than most, if there was more than one.
            double rounds = Math.Max(quality, Nature.RoundsOf(quality));
            scores.GetOrAdd(Boards.Best(song.Id))[player] = Math.Min(sum, (long)(economy.FlawlessScore(song) * rounds));
            total += sum;
        }
        scores.GetOrAdd(Boards.Total)[player] = total;
        return total;
    }

    static int LevelOf(Economy economy, long total) =>
        Math.Clamp((int)Math.Sqrt(total / ScorePerLevel), 0, economy.Journey.Length);

    static void Save(Call call, string id, string name, Nature nature, int level)
    {
        var open = call.Economy.Players.Decorations.Where(rule => rule.Level <= level).ToArray();
        string picture = Pictures.AvatarPath(nature.Avatar);
        var player = new Player { Id = id, Level = level, Profile = { Name = name, Picture = picture } };
        Decorations.Choose(player.Profile, open[nature.Number % open.Length]);
        call.Database.Save(player);
    }
}
