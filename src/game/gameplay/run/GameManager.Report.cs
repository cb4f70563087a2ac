using Lyr.Net.Transactions;
using Quillon.AppEvents;

namespace Quillon;

public sealed partial class GameManager
{
    /// <summary>Reports a run that was left before its end: out of focus, or for good.</summary>
    public void Sendcompleterequesttoserver(bool hasAttribute, bool minimized, bool isCompleted)
    {
        // Before the run has begun there is nothing to report, and a report would take the opening one's answer away.
        if (!isIntialized || !trackPlayer.isGameBegin || trackPlayer.trackManager.songDetails is not { } song) return;

        var result = inputHandler.GetCurrentGameScoreData();
        var report = result.ToReport(song);
        report.isCompleted = isCompleted;
        if (minimized) report.powerUpsUsed = inputHandler.PowerupUsedTimeStamps;
        if (hasAttribute)
        {
            report.attributes!.AddRange(
            [
                new(Attributes.Minimized, minimized ? "true" : "false"),
                new("isEndlessMode", $"{result.isEndlessMode}"),
                new(Attributes.Rounds, $"{result.roundCount}"),
            ]);
        }
        Send(report, song);
    }

    public static void SetCurrentsongProgress(SongDetails song)
    {
        Utils.EventAsync(new SetCurrentSongEvent(song));
        UserStates.Change<SongsCollectionState>(songs => songs.UpdateSongProgressInLocal(song, createprogress: false));
    }

    /// <summary>Notes the song as the one played last, once the tutorial is over.</summary>
    public static void UpdateCurrentSongState(SongDetails song)
    {
        if (!Constants.IsTutorialCompleted) return;
        if (OwnSongs.IsOwn(song.songId)) UserStates.Change<CurrentSongState>(recent => recent.setCustomSongDetails(song));
        else if (song is SongItem item)
            UserStates.Change<CurrentSongState>(recent => recent.OncurrentSongUpdate(recent.item = item));
    }

    // A refused report gets one more try, or its popup would come back for ever. It is sent as it was: marked as completed,
    // a run that goes on would be booked twice.
    void Send(UpdateScoreRequest report, SongDetails song, bool isRepeated = false) =>
        Constants.CallApi<UpdateScoreResponse>(report, answer =>
        {
            if (answer?.Status == ResponseStatus.Success) Playerdatacallback(report, song);
            else if (answer is not null && !isRepeated) Constants.ShowError(answer, () => Send(report, song, isRepeated: true));
        });

    // The answer may come when the run is gone, so nothing here asks the scene.
    void Playerdatacallback(UpdateScoreRequest report, SongDetails song)
    {
        // What was used since then is for the next report.
        string used = inputHandler.PowerupUsedTimeStamps, told = report.powerUpsUsed ?? "";
        if (used.StartsWith(told, StringComparison.Ordinal)) inputHandler.PowerupUsedTimeStamps = used[told.Length..];

        // The server books score and stars of a run when it has ended.
        if (!report.isCompleted) return;
        song.Keep(report);
        SetCurrentsongProgress(song);
    }
}
