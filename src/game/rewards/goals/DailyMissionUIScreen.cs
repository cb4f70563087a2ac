using Lyr;
using Lyr.UI;
using Quillon.UI;

namespace Quillon;

/// <summary>The week's missions, a page for each day.</summary>
[Screen(MainMenuScreenType.DailyMission)]
public sealed class DailyMissionUIScreen : LobbyPage
{
    /// <summary>In a landscape window what a day asks for fills the page down to the songs.</summary>
    public const float CardHeight = Screen.Height - WideTop - Tiles.Gap - SongHeight - Heads.WideFoot;

    const float Top = 490, WideTop = 372, SongHeight = 184;

    /// <summary>The missions of a day stand side by side there, above as many songs.</summary>
    static readonly int Columns = Missions.Week.Max(day => day.Length);

    RewardButton[] days = [];
    UITextLocalize taskTitleText = null!;
    Countdown untilNext = null!;
    Node rows = null!;
    SongCollectionSongCard[] songs = [];
    int chosen;

    public override void Build()
    {
        Node.Backdrop();
        var head = Node.ScreenHead("Head", "ID_GOALS_MISSIONS");

        var week = Node.Row("Week", 20).Band(Anchor.Top, -190, 150, Places.Margin).Node;
        days = [.. DailyMissions.Read().Select(day => RewardButton.AddTo(week, day.rewardID))];
        foreach (var (i, day) in days.Index()) day.button.Reacts(-1, () => Choose(i));

        // The week of a landscape window names its days, which spares the line.
        var line = Node.Row("Line", 20, Anchor.Left).Band(Anchor.Top, -386, 80, Places.Margin).OnlyUpright().Node;
        taskTitleText = line.Words("Title", "", TextStyle.Heading.Sized(52).Left).Flex();
        var next = line.Pill("Next", "clock", Palette.SoftText, "", 64);
        untilNext = next.Label.Node.Add(new Countdown { Words = "ID_MISSIONS_NEXT" });
        head.HeadButton("Back", "x");

        var grid = Node.AddChild("Missions").Add(new GridLayout { Spacing = new(Tiles.Gap), Alignment = Anchor.Top });
        EveningBelow.AddTo(grid.Node, () => grid.PreferredHeight(0));
        var ways = Node.Row("Songs", Tiles.Gap).OnlyWide();
        ways.ShareEqually = ways.StretchAcross = true;
        ways.Band(Anchor.Bottom, Heads.WideFoot, SongHeight, Places.Margin);
        songs = [.. Enumerable.Range(0, Columns).Select(_ => AddSong(ways.Node))];
        rows = grid.Node.Arranged(() =>
        {
            next.Node.SetParent(Page.IsWide ? head.Node : line);
            next.Node.SiblingIndex = 1;
            grid.Stretch(Places.Margin, Page.IsWide ? WideTop : Top, Places.Margin);
            grid.Columns = Page.IsWide ? Columns : 1;
            grid.CellSize = new(Tiles.WidthOf(grid.Columns, Page.Room), Page.IsWide ? CardHeight : GoalRow.Height);
        });
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Begin();
        ShowSongs();
    }

    static SongCollectionSongCard AddSong(Node row)
    {
        var song = SongCollectionSongCard.AddTo(row);
        // Its board would need a page of its own.
        song.Row.Medal.Node.LocalScale = Vector3.Zero;
        return song;
    }

    /// <summary>Every song counts for the missions, so it is those on which the player has most to win.</summary>
    void ShowSongs()
    {
        var own = SongSelectionUIScreen.GetOwnedSongsOptimized(UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse()) ?? [];
        SongItem[] shown = [.. own.OrderBy(song => song.starsEarned).Take(Columns)];
        foreach (var (i, card) in songs.Index())
        {
            card.Node.Active = i < shown.Length;
            if (i < shown.Length) card.SetSongCard(new() { songDetails = shown[i], Songitem = shown[i] }, callback: null, i);
        }
    }

    /// <summary>At midnight another day opens, and after the last one another week.</summary>
    void Begin()
    {
        untilNext.CountTo(DailyMissions.NextDay, Begin);
        Choose(DailyMissions.Today);
    }

    void Choose(int day)
    {
        chosen = day;
        taskTitleText.Show(day == DailyMissions.Today ? "ID_MISSIONS_TODAY" : "ID_MISSIONS_DAY", day + 1);
        ShowDays();
        foreach (var old in rows.Children) old.DestroyNow();
        foreach (var task in days[day].dayReward.taskData) TaskItem.AddTo(rows, task, isOpen: day == DailyMissions.Today);
    }

    void ShowDays()
    {
        foreach (var (i, missions) in DailyMissions.Read().Index())
            days[i].Show(i, missions, isOpen: i <= DailyMissions.Today, isChosen: i == chosen);
    }
}
