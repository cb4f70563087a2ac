namespace Quillon.Server;

/// <summary>What games tell the server without wanting anything: the latest of it is kept for whoever runs it.</summary>
static class Reports
{
    const int Kept = 5000, LongestText = 2000;

    /// <summary>In milliseconds. The player's day may have begun or ended at another hour than ours.</summary>
    const long DaysMargin = 24 * 60 * 60 * 1000;

    [Answers(Packet.UserSession)]
    public static void Visit(Call call, UserSessionRequest request) => Keep(call, request.screen);

    [Answers(Packet.IssueFileInfo)]
    public static void LogUploaded(Call call, IssueLogFileRequest request) =>
        Keep(call, $"{request.logReqId}: {request.fileName}");

    [Answers(Packet.PotentialIssues)]
    public static void Issues(Call call, IssuesInfoReq request) =>
        Keep(call, string.Join('\n', (request.issuesPojoList ?? []).Select(issue => $"{issue?.scenario}: {issue?.issuesInfo}")));

    [Answers(Packet.WatchAdFailed)]
    public static void AdFailed(Call call, UserWatchAdFailedRequest request) =>
        Keep(call, $"{request.adType}, {request.adMode}, {request.provider}: {request.failedReason}");

    [Answers(Packet.UserFeedback)]
    public static void Feedback(Call call, UserFeedbackRequest request) =>
        Keep(call, string.Join('\n', (request.attributes ?? []).Select(answer => $"{answer?.key}: {answer?.value}")));

    /// <summary>
    /// From when to when the asking game had trouble for which its logs have not come yet, in milliseconds since 1970, and the
    /// number of the latest report of it.
    /// </summary>
    public static (long From, long To, int Report)? LastTrouble(Call call)
    {
        string? player = call.Request.userId;
        var troubles = call.Database.Rows($"""
            SELECT min(time), max(time), max(id) FROM reports
            WHERE player = {player} AND kind = {nameof(Packet.PotentialIssues)} AND id > (
                SELECT coalesce(max(CAST(text AS INTEGER)), 0) FROM reports
                WHERE player = {player} AND kind = {nameof(Packet.IssueFileInfo)})
            HAVING count(*) > 0
            """, row => (row.GetInt64(0) - DaysMargin, row.GetInt64(1) + DaysMargin, row.GetInt32(2)));
        return troubles is [var trouble] ? trouble : null;
    }

    /// <summary>Only that it happened is kept. This server pushes nothing, so it has no use for tokens and topics.</summary>
    [Answers(Packet.QuitGame, Packet.UserInstalls, Packet.UpdateInfo, Packet.UpdateTopics)]
    public static void Note(Call call) => Keep(call, "");

    static void Keep(Call call, string? text)
    {
        call.Database.Run($"""
            INSERT INTO reports (time, player, kind, text) VALUES (
                {call.Now.ToUnixTimeMilliseconds()}, (SELECT id FROM players WHERE id = {call.Request.userId}),
                {((Packet)call.Request.packetType).ToString()}, substr({text ?? ""}, 1, {LongestText}))
            """);
        call.Database.Run($"DELETE FROM reports WHERE id <= last_insert_rowid() - {Kept}");
    }
}
