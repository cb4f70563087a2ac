using Lyr;
using Lyr.UI;
using Quillon.UI;

namespace Quillon;

/// <summary>The week's missions, a page for each day.</summary>
[Screen(MainMenuScreenType.DailyMission)]
public sealed class DailyMissionUIScreen : LobbyPage
{
    /// <summary>What a day asks for fills the page.</summary>
    public const float CardHeight = Screen.Height - Top - Heads.WideFoot;

    const float Top = 490;

    RewardButton[] days = [];
    UITextLocalize taskTitleText = null!;
    Countdown untilNext = null!;
    Node rows = null!;
    int chosen;

    public override void Build()
    {
        Node.Backdrop();
        Node.ScreenHead("Head", "ID_GOALS_MISSIONS").HeadButton("Back", "x");

        var week = Node.Row("Week", 20).Band(Anchor.Top, -190, 150, Places.Margin).Node;
        days = [.. DailyMissions.Read().Select(day => RewardButton.AddTo(week, day.rewardID))];
        foreach (var (i, day) in days.Index()) day.button.Reacts(-1, () => Choose(i));

        var line = Node.Row("Line", 20, Anchor.Left).Band(Anchor.Top, -386, 80, Places.Margin).Node;
        taskTitleText = line.Words("Title", "", TextStyle.Heading.Sized(52).Left).Flex();
        var next = line.Pill("Next", "clock", Palette.SoftText, "", 64);
        untilNext = next.Label.Node.Add(new Countdown { Words = "ID_MISSIONS_NEXT" });
        var grid = Node.AddChild("Missions").Stretch(Places.Margin, Top, Places.Margin)
            .Add(new GridLayout { Spacing = new(Tiles.Gap), Alignment = Anchor.Top });
        rows = grid.Node.Arranged(() =>
        {
            grid.Columns = Page.IsWide ? 3 : 1;
            grid.CellSize = new(Tiles.WidthOf(grid.Columns, Page.Room), Page.IsWide ? CardHeight : GoalRow.Height);
        });
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Begin();
    }

    /// <summary>At midnight another day opens, and after the last one another week.</summary>
    void Begin()
    {
        untilNext.CountTo(DailyMissions.NextDay, Begin);
        Choose(DailyMissions.Next);
    }

    void Choose(int day)
    {
        chosen = day;
        taskTitleText.Show("ID_MISSIONS_DAY", day + 1);
        ShowDays();
        foreach (var old in rows.Children) old.DestroyNow();
        foreach (var task in days[day].dayReward.taskData) TaskItem.AddTo(rows, task, day <= DailyMissions.Today);
    }

    void ShowDays()
    {
        foreach (var (i, missions) in DailyMissions.Read().Index())
            days[i].Show(i, missions, isOpen: i <= DailyMissions.Today, isChosen: i == chosen);
    }
}
