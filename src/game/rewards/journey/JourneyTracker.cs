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

    public ProgressCell Cell = null!;
    public Label nextLevelNum = null!;
    public Count Waiting = null!;

    bool isFillingStarsInitiated;

    public static JourneyTracker AddTo(Node row)
    {
        var cell = row.ProgressCell("Level", "star", Palette.Gold);
        cell.Icon.Node.Active = false;
        var medallion = cell.Node.Medallion("Number", "star", Candy.Gold, 72).Place(Anchor.Left, 26);
        medallion.Icon!.Node.Active = medallion.Node.At("Collar")!.Active = false;
        cell.Bar.Node.Band(Anchor.Bottom, 34, 18);
        cell.Bar.Node.Rect.SetOffsets(new Vector2(122, 34), new Vector2(-36, 52));
        cell.Node.PivotAt(Anchor.Centre).Pressable();
        return cell.Node.Add(new JourneyTracker
        {
            Cell = cell,
            nextLevelNum = medallion.Rim.Node.Text("Text", "", TextStyle.Number.In(Palette.DarkText)),
            Waiting = cell.Node.Count("Waiting"),
        });
    }

    public void ShowUserProgress()
    {
        int stars = UserStates.Read<UserProfileState>().Stars, shown = Prefs.GetInt(ShownKey, stars);
        if (isFillingStarsInitiated || HasSequenceInList(SequenceOrder.StarProgression)) return;
        Show(Math.Min(shown, stars));
        if (shown < stars)
            Initialize?.Invoke(SequenceOrder.StarProgression, () => Run(FillStars(shown, stars)), -1);
        else
            Prefs.SetInt(ShownKey, stars);
    }

    protected override void OnDisabled() => SkipFillingStars();

    IEnumerator FillStars(int from, int to)
    {
        isFillingStarsInitiated = true;
        Cell.Node.ScaleTo(1.06f, FillSeconds / 2).Looped(2, LoopKind.ThereAndBack);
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

    /// <summary>Once all levels are reached, the last one stays.</summary>
    void Show(int stars)
    {
        var journey = UserStates.Read<JourneyState>();
        var level = journey.journeyList.Find(each => each.countForLevelUp > stars) ?? journey.journeyList.LastOrDefault();
        Node.Active = level is not null;
        if (level is null) return;
        nextLevelNum.SetNumber(level.venueId);
        int waiting = journey.WaitingBoxes(UserStates.Read<UserProfileState>());
        Cell.ShowProgress(Math.Min(stars, level.countForLevelUp), level.countForLevelUp, isReady: waiting > 0);
        Waiting.Show(waiting);
        Cell.Text.Stretch(122, 0, 18, 40);
    }
}
