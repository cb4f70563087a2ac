using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Lyr.LiveEvents;
using Lyr.Net.Transactions;
using Quillon.AppEvents;

namespace Quillon;

// Starting a run: the opening report goes out while the game scene loads, and the scene waits for its answer.
public sealed partial class APIManager
{
    /// <summary>Seconds in which the loading scene gets on the screen before the game scene is built.</summary>
    const float SceneDelay = 0.1f;

    /// <summary>The answer to the last opening report, if that failed and the player has not been told yet.</summary>
    public UpdateScoreResponse? cachedScoreResponse;

    /// <summary>False when the last opening report failed.</summary>
    public bool UpdateScoreResponseStatus = true;

    /// <summary>False from the press of play until the song's scoring set-up is in the session cache.</summary>
    public bool GetUpdateScoreResponseStatus = true;

    /// <summary>The current song's cover, for the loading screens.</summary>
    public Texture? CurrentSongCover;

    /// <summary>Goes with all that the server is told of the run that was started last.</summary>
    public Attributes RunMark { get; private set; } = new();

    /// <summary>Whose cover was asked for last; an earlier song's may arrive after it.</summary>
    string? posterSongId;

    Routine? opening;

    /// <summary>Of the run that was started last; an earlier one's answer may come after it.</summary>
    UpdateScoreRequest? openingReport;

    /// <summary>
    /// Starts a run of the current song; the callback runs once the server has opened it. Every way into a run ends here, where
    /// the curtain closes: whatever is to be asked was asked before. False when there is no song to play.
    /// </summary>
    /// <param name="isTournament">The run costs energy and counts for the tournament; no other does.</param>
    public bool PlayGame(
        bool isTutorial = false, Action? OnComplete = null, bool isEventSong = false, string? eventId = "", bool isTournament = false)
    {
        SongDetails? song = null;
        Utils.EventAsync(new GetCurrentSongEvent(current => song = current));
        if (song is null)
        {
            Log.Warning("There is no current song to play.");
            return false;
        }

        (cachedScoreResponse, UpdateScoreResponseStatus, GetUpdateScoreResponseStatus) = (null, true, false);
        HoldCurrentSongPoster(song);

        // From here to the start tiles the player hears what he is going to play.
        if (GetClipStatus(song.songId))
            Run(GetSongURLS(song.songId, AudioController.PlayAsMusic, songClipTimeStamp: song.lastSongUrlTS, quiet: true));
        SaveManager.instance?.isVenueModePlayed = isTournament;
        MenuScreenUIController.EnableBlockerForSeconds(0);
        bool isImported = OwnSongs.IsOwn(song.songId);
        var importedSeconds = isImported ? MeasureImported(song) : null;

        ServiceBinder.TurnToNewEvents();
        RunMark = new Attributes(Attributes.Run, $"{Random.Shared.Next()}");
        var report = OpeningReport(song);
        if (isEventSong) report.attributes!.Add(new Attributes("eventSong", eventId));
        openingReport = report;
        opening?.Stop();
        opening = Run(AskImpatiently<UpdateScoreResponse>(answered =>
        {
            if (AppNetController.CheckIfOfflineTimeOut()) answered(null);
            else Constants.CallApi(report, answered);
        }, answer =>
        {
            if (openingReport != report) return;
            if (answer.Succeeded) Run(Open(answer));
            else FailOpening(answer ?? new() { status = ResponseStatus.TimeOut, packetType = report.packetType });
        }));

        LoadingTransition.Instance.PlayOpenAnimaion(
            () => Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.Game), true, SceneDelay)));
        Constants.isGamePlayBtnClicked = true;
        SocialUtils.SendAnalytics(
            AnalyticEventType.PlayGame, new(SocialUtils.Describe(song)) { ["IsTutorial"] = $"{isTutorial}" });
        return true;

        IEnumerator Open(UpdateScoreResponse answer)
        {
            if (importedSeconds is not null)
            {
                yield return importedSeconds;
                if (answer.songCollectables is [var gems, ..])
                    gems.countAtStage1 = RunLimits.GemsOfOwn(importedSeconds.Result, Constants.customCollectableFactorPerMin);
            }
            Utils.EventAsync(new SetUpdateScoreEvent(answer));
            Utils.EventAsync(new SetGameInfoEvent(isEventSong, eventId));
            OnComplete?.Invoke();
            GetUpdateScoreResponseStatus = true;
        }
    }

    /// <summary>Fetches the song's cover into <see cref="CurrentSongCover"/>, which is empty until it has come.</summary>
    public void HoldCurrentSongPoster(SongDetails details)
    {
        (CurrentSongCover, posterSongId) = (null, details.songId);
        CheckTimeStamp_DownloadImage(details.GetUrl(ImageResolutionType.LobbyMainCardArt, true), details, cover =>
        {
            if (posterSongId == details.songId) CurrentSongCover = cover;
        });
    }

    /// <summary>Whether the song can start without any download.</summary>
    public bool GetClipAvailablityStatus(SongDetails? songDetails) =>
        songDetails is { songId: { } id } && GetClipStatus(id)
        && (OwnSongs.IsOwn(id) || KeptTrack(id, songDetails.jsonURL) is not null || localsongids.Contains(id))
        && GetGameplayResponseStatus(id);

    /// <summary>The record of a song that was imported from the device.</summary>
    public static SongItem GetCustomSongDetails(string song_id, string song_Name, string song_path) => new()
    {
        songId = song_id,
        jsonURL = song_id + ".json",
        color = "823700,ff983f",
        songName = song_Name,
        songURL = song_path,
    };

    UpdateScoreRequest OpeningReport(SongDetails song) => new()
    {
        attributes = [RunMark],
        songId = song.songId ?? "",
        rewardId = Prefs.GetInt("GetCurrentrewardkey"),
        usingBluetooth = Constants.IsBluetoothHeadsetConnected,
        bluetoothDelay = (int)(Constants.HeadSetDelayInSec * 1000),
        tournamentId = SaveManager.instance is { isVenueModePlayed: true } venue ? venue.tounamentid : 0,
    };

    void FailOpening(UpdateScoreResponse answer)
    {
        (cachedScoreResponse, UpdateScoreResponseStatus) = (answer, false);
        ShowFailedOpening();
    }

    /// <summary>Called when the report fails and when the scene changes: whichever comes last tells the player.</summary>
    void ShowFailedOpening()
    {
        if (Scenes.ActiveName == nameof(SceneType.Game) && !UpdateScoreResponseStatus) Run(check());
    }

    IEnumerator check()
    {
        yield return Wait.Seconds(2);
        if (cachedScoreResponse is not { } answer || Scenes.ActiveName != nameof(SceneType.Game)) yield break;
        cachedScoreResponse = null;
        Action leave = () => LeaveRunWithoutSong();
        if (AppNetController.CheckIfOfflineTimeOut()) Constants.OfflineTimeout(leave);
        else if (answer.status == ResponseStatus.TimeOut) Constants.ShowNetworkError(leave, answer);
        else Constants.ShowError(answer, leave);
    }

    /// <summary>The server knows nothing of an imported song: its highest score follows from its length.</summary>
    Task<float> MeasureImported(SongDetails song)
    {
        var seconds = new TaskCompletionSource<float>();
        Run(GetSongURLS(song.songId, Measure, null, song.jsonURL, canAddToClips: true, song.lastSongUrlTS, song.lastJsonTS));
        return seconds.Task;

        void Measure(AudioClip? clip)
        {
            if (clip != null) song.maxScore = RunLimits.ScoreOfOwn(clip.Length, Constants.customScoreFactorPerSec);
            seconds.SetResult(clip?.Length ?? 0);
        }
    }
}
