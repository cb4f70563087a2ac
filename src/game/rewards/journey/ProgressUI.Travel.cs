using System.Collections;
using Quillon;

// Where on the path the player stands, and the way there from the last visit.
public sealed partial class ProgressUI
{
    /// <summary>The level and the progress at which the player was last seen here.</summary>
    const string LevelKey = "CurrentLevel", ProgressKey = "JourneyProgress";

    /// <summary>Seconds before the ball sets off, so that its old place is seen, and those of its way.</summary>
    const float Pause = 1, GlideSeconds = 0.25f;

    /// <summary>Where the ball is seen: so far above the lower end of the page, or from its left one.</summary>
    float ballHeight;

    /// <summary>What is further from the screen needs no card.</summary>
    const float Margin = 200;

    /// <summary>The progress that the path shows.</summary>
    float shown;

    /// <summary>Where the ball comes to rest with it.</summary>
    float ballPlace;

    /// <summary>Lets the ball roll on from where it was, but from no further than the level below.</summary>
    IEnumerator MoveTowardsLevel()
    {
        float now = Progress;
        int level = levels!.FindLastIndex(each => each.countForLevelUp <= now) + 1;
        float below = level > 1 ? levels[level - 2].countForLevelUp : 0;
        float seen = Math.Clamp(Prefs.GetFloat(ProgressKey), Math.Min(below, now), now);
        Prefs.SetFloat(ProgressKey, now);
        if (level > Prefs.GetInt(LevelKey)) Prefs.SetInt(LevelKey, level);

        Stand(seen);
        if (seen < now)
        {
            yield return Wait.Seconds(Pause);
            yield return Tween.Between(this, seen, now, GlideSeconds, Stand);
        }
    }

    /// <summary>Brings the gold as far as so much progress leads, with its end in view.</summary>
    void Stand(float progress)
    {
        shown = progress;
        foreach (var milestone in milestones) milestone.UpdateProgressBar(progress);
        var next = boxes.Find(box => progress < box.boxRewardDetails.countForLevelUp);
        foreach (var box in boxes) box.UpdateProgressBar(progress, isNext: box == next);
        PlaceBall();
        if (!journeyScrollrect.IsDragging) content.Rect.AnchoredPosition = PlaceShowing(HeightOf(progress) - ballHeight);
    }

    /// <summary>The ball rests on top of what stands at the end of the gold.</summary>
    void PlaceBall()
    {
        IEnumerable<(float Place, float Radius)> perches =
        [
            (Start, 56),
            .. milestones.Select(level => (level.Place, MilestoneUI.Size / 2 - 4)),
            .. boxes.Where(box => box.IsReady).Select(box => (box.Place, 100f)),
        ];
        float end = HeightOf(shown);
        var perch = perches.LastOrDefault(each => MathF.Abs(end - each.Place) < each.Radius, (end, 0));
        ballPlace = perch.Place + perch.Radius;
    }

    /// <summary>Lets the ball hop to its place: the distance halves every 50 ms.</summary>
    void MoveBall()
    {
        float height = ball.Node.Rect.AnchoredPosition.Y;
        if (height == ballPlace) return;
        float next = float.Lerp(ballPlace, height, MathF.Pow(0.5f, Time.Delta / 0.05f));
        ball.Node.Rect.AnchoredPosition = new Vector2(0, MathF.Abs(next - ballPlace) < 0.5f ? ballPlace : next);
    }

    /// <summary>Where the content has to be for this height to stand at the lower end of the screen.</summary>
    Vector2 PlaceShowing(float height) =>
        new(0, -Math.Clamp(height, 0, Math.Max(0, content.Rect.Height - window.Rect.Height)));

    /// <summary>Goes to a box further on, and from the last one to the first, so that each gets its turn.</summary>
    void ShowNextBox()
    {
        journeyScrollrect.StopMoving();
        var next = boxes.Find(box => WaitsUnseen(box) && HeightInView(box) > 0) ?? boxes.Find(WaitsUnseen);
        if (next is not null) content.Rect.MoveTo(PlaceShowing(next.Place - ballHeight), 0.4f);
    }

    float HeightInView(JourneyReward box) => content.Rect.AnchoredPosition.Y + box.Place;

    bool WaitsUnseen(JourneyReward box) =>
        box.IsReady && (HeightInView(box) < 0 || HeightInView(box) > window.Rect.Height);

    /// <summary>The box has left the line, and the ball drops onto it.</summary>
    void OnCollected()
    {
        PlaceBall();
        ShowWaiting();
    }

    /// <summary>While some wait out of view, the button tells how many there are altogether, as the lobby does.</summary>
    void ShowWaiting()
    {
        float lowest = -content.Rect.AnchoredPosition.Y;
        bool areAnyUnseen = boxes.Exists(WaitsUnseen);

        // It would lie over the button of a box that can be seen there, but for a path that lies above it.
        bool hasRoom = Page.IsWide || !boxes.Exists(box => box.IsReady && box.Place >= lowest && box.Place < lowest + Step);
        more.Node.Active = areAnyUnseen && hasRoom;
        if (!areAnyUnseen) return;
        int waiting = UserStates.Read<JourneyState>().WaitingBoxes(UserStates.Read<UserProfileState>());
        more.Show(Page.IsWide ? "ID_GOALS_TOCOLLECT" : $"{waiting}", waiting);
    }

    float HeightOf(float progress) =>
        (milestones.Find(milestone => progress < milestone.MileStoneDetails.countForLevelUp) ?? milestones[^1])
            .journeyProgress.HeightOf(progress);

    /// <summary>Gives the cards to the levels in view.</summary>
    public override void OnScrollValueChanged(ScrollView scrollView)
    {
        ShowWaiting();
        if (!Page.IsWide) stars.Follow(-content.Rect.AnchoredPosition.Y);
        foreach (var far in milestones.Where(each => each.childUI is not null && !IsVisibleInsideScrollView(each)))
        {
            far.childUI!.Node.Active = false;
            far.SetChildMileStone(null);
        }
        foreach (var near in milestones.Where(each => each.childUI is null && IsVisibleInsideScrollView(each)))
        {
            if (cards.Find(card => !card.Node.Active) is not { } free) break;
            near.SetChildMileStone(free);
            free.UpdateProgressBar(near.MileStoneDetails.countForLevelUp <= shown);
        }
    }

    bool IsVisibleInsideScrollView(MilestoneUI milestone)
    {
        float height = content.Rect.AnchoredPosition.Y + milestone.Place;
        return height > -Margin && height < window.Rect.Height + (Page.IsWide ? MileStoneChild.WideWidth : Margin);
    }
}
