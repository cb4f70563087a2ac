using Quillon;
using Quillon.AppEvents;

// The song that was played, as it stood before the run, and the list of the first songs ever played.
public sealed partial class ResultUIScreen
{
    /// <summary>So many first songs are remembered: the tips for beginners count them.</summary>
    const int SongsRemembered = 5;

    /// <summary>What the developer option for scores reports.</summary>
    const int cheatModeScore = 60000;

    SongDetails songDetail = new();
    int previousBest, previousWonStars;

    /// <summary>Prefers the catalogue's own record of the song, unless that does not tell how the song is scored.</summary>
    void GetCurrentSong(SongDetails? song)
    {
        if (Constants.alwaysMaxScore) currentGameScoreData.currentScore = cheatModeScore;
        songDetail = song ?? songDetail;
        var catalogue = UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse();
        if (SongSelectionUIScreen.GetSongByID(catalogue, songDetail.songId ?? "") is { starsScoreMap: not null } known)
            songDetail = known;
        (previousBest, previousWonStars) = (songDetail.bestScore, songDetail.starsEarned);

        // The menu announces a medal that is better than this one. One from a run before is still to be announced.
        if (MedalModel.FormerMedalOf(songDetail) is null) MedalModel.Remember(songDetail);
    }

    void SetSongID()
    {
        string[] played = Constants.SongPlayedID.Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (played.Length >= SongsRemembered || songDetail.songId is not { } id) return;
        if (!played.Contains(id)) Constants.SongPlayedID = string.Join(',', played = [.. played, id]);
        if (played.Length == 2) TutorialChecker.MakeDue(TutorialMode.ToolTip);
        else if (played.Length == 1 && Constants.IsTutorialCompleted) TutorialChecker.MakeDue(TutorialMode.HighlightPlay);
    }
}
