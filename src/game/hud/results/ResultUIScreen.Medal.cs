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

    /// <summary>The medal that was won just now, or else the next one and the way to it.</summary>
    void ShowMedal()
    {
        var next = Constants.GetMedalInfoByScore(
            UserStates.Read<MasteryMedalState>().medalConfig, songDetail.accumulatedScore, songDetail.songType, findNext: true);
        bool isWon = hasNewMedal || next.Key is null;
        string? name = isWon ? songDetail.achievedMedal : next.Key;
        Tell(masteryScoreTab, !isTutorial && !IsImported && !string.IsNullOrEmpty(name));
        if (string.IsNullOrEmpty(name)) return;

        medal.ApplyMedal(isWon ? name : null);
        string total = Constants.FormatNumbers(songDetail.accumulatedScore);
        masteryScoreTab.Show($"ID_MEDAL_{name.ToUpperInvariant()}",
            isWon ? total : $"{total} / {Constants.FormatNumbers(next.Value)}");
    }
}
