using System.Collections;
using Lyr;
using static SequenceOrganizer;

namespace Quillon;

/// <summary>
/// The lobby's cell for the next level: its number and the way there. After a run the new stars fill it; boxes that wait on
/// the journey give it a gold edge and are counted.
/// </summary>
public sealed class JourneyTracker : Component
{
    /// <summary>The stars that the lobby has shown last.</summary>
    const string ShownKey = "LobbyStars";

    const float FillSeconds = 1;

    LevelProgressBar level = null!;
    Count waiting = null!;
    bool isFillingStarsInitiated;

    public static JourneyTracker AddTo(Node row)
    {
        var level = LevelProgressBar.AddTo(row);
        return level.Node.Add(new JourneyTracker { level = level, waiting = level.Node.Count("Waiting") });
    }

    public void ShowUserProgress()
    {
        int stars = UserStates.Read<UserProfileState>().Stars, shown = Prefs.GetInt(ShownKey, stars);
        if (isFillingStarsInitiated || HasSequenceInList(SequenceOrder.StarProgression)) return;
        Show(Math.Min(shown, stars));
        if (shown < stars)
            Initialize?.Invoke(SequenceOrder.StarProgression, () => Run(FillStars(shown, stars)), (int)SequenceOrder.StarProgression);
        else
            Prefs.SetInt(ShownKey, stars);
    }

    protected override void OnDisabled() => SkipFillingStars();

    IEnumerator FillStars(int from, int to)
    {
        isFillingStarsInitiated = true;
        Node.ScaleTo(1.06f, FillSeconds / 2).Looped(2, LoopKind.ThereAndBack);
        yield return Tween.Between(this, from, to, FillSeconds, stars => Show((int)stars));
        SkipFillingStars();
    }

    void SkipFillingStars()
    {
        if (!isFillingStarsInitiated) return;
        isFillingStarsInitiated = false;
        Tween.KillAll(this);
        Prefs.SetInt(ShownKey, UserStates.Read<UserProfileState>().Stars);
        SequenceComplete?.Invoke(SequenceOrder.StarProgression);
        if (TutorialManager.IsInstatiated) TutorialManager.Instance.Notify(nameof(SequenceOrder.StarProgression));
    }

    void Show(int stars)
    {
        var journey = UserStates.Read<JourneyState>();
        int boxes = journey.WaitingBoxes(UserStates.Read<UserProfileState>());
        level.SetLevelProgress(journey.journeyList, stars, isReady: boxes > 0);
        waiting.Show(boxes);
    }
}
