using Lyr.LiveEvents;
using Quillon;

// The mastery medal, which follows from all that was ever scored in a song.
public sealed partial class ResultUIScreen
{
    bool hasNewMedal;

    /// <summary>The highest medal whose score is reached, or an empty name.</summary>
    public static string CalculateMedal(int score, string? songType) => Constants.GetMedalInfoByScore(
        UserStates.Read<MasteryMedalState>().medalConfig, score, songType, findNext: false).Key ?? "";

    /// <summary>Gives the song the medal that its new total has earned. A new one counts in the live events.</summary>
    void TakeMedal()
    {
        string earned = CalculateMedal(songDetail.accumulatedScore, songDetail.songType);
        int level = Constants.GetMasteryMedal(earned);
        hasNewMedal = level > Constants.GetMasteryMedal(songDetail.achievedMedal);
        if (!hasNewMedal) return;
        songDetail.achievedMedal = earned;
        currentGameScoreData.IncrementTileStats(Accumulators.BRONZE_MEDAL + level - 1);
    }

    /// <summary>The medal and the way to the next one.</summary>
    void ShowMedal()
    {
        var next = Constants.GetMedalInfoByScore(
            UserStates.Read<MasteryMedalState>().medalConfig, songDetail.accumulatedScore, songDetail.songType, findNext: true);
        string? name = string.IsNullOrEmpty(songDetail.achievedMedal) ? next.Key : songDetail.achievedMedal;
        masteryScoreTab.Node.Active = !isTutorial && !IsImported && name is not null;
        if (name is null) return;

        medal.ApplyMedal(songDetail.achievedMedal);
        string total = Constants.FormatNumbers(songDetail.accumulatedScore);
        masteryScoreTab.Show($"ID_MEDAL_{name.ToUpperInvariant()}",
            next.Key is null ? total : $"{total} / {Constants.FormatNumbers(next.Value)}");
    }
}
