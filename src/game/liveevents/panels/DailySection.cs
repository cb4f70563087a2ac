using Lyr.LiveEvents;
using Quillon;

/// <summary>A section of a day: its songs, of which those that are open can be played, and its reward.</summary>
public sealed class DailySection : Component
{
    const float Gap = 26, Side = 40, Top = 98, Divider = 724, Foot = 170;

    /// <summary>What a section needs beside its covers, and at least within that for its reward.</summary>
    public const float Sides = 2 * Side, Least = 480;

    /// <summary>What a line of songs takes with the names below them, in widths of a cover.</summary>
    const float Line = 1.48f;

    /// <summary>What a name of two lines takes below its cover.</summary>
    const float NameFoot = 84;

    GridLayout covers = null!;
    Node head = null!, divider = null!, side = null!, rewardPlace = null!, taken = null!;
    Button collect = null!;

    Action whenTaken = null!;

    /// <summary>The player has not come to it yet.</summary>
    bool isAhead;

    public EventRewardsPojo? Reward { get; private set; }

    /// <summary>The player's next song is here.</summary>
    public bool IsCurrent { get; private set; }

    /// <param name="list">The column that takes the section.</param>
    /// <param name="live">The event.</param>
    /// <param name="place">Where the section stands in the event, from 0.</param>
    /// <param name="songs">The event's songs by id, as far as they are known.</param>
    /// <param name="reward">What the section gives, if anything.</param>
    /// <param name="whenTaken">Called when the player has collected that.</param>
    public static DailySection AddTo(
        Node list, BaseEvent live, int place, Dictionary<string, SongDetails> songs, EventRewardsPojo? reward, Action whenTaken)
    {
        bool isAhead = place > live.currentTaskGroupIndex;
        bool isCurrent = place == live.currentTaskGroupIndex && live.eventProgress < 100;
        var group = live.eventData.taskGroups[place];
        float coverSize = group.tasks.Count > 2 ? 200 : 220;
        var ground = list.Plate($"Section{place + 1}", 68).Sized(-1, coverSize + 198);
        if (isCurrent) ground.Edged(4, Palette.Mint.WithAlpha(0.55f)).Color = Color.Hex(0x0F2A4A, 0.7f);
        var node = ground.Node;

        var head = node.Row("Head", 18, Anchor.Left).Place(Anchor.TopLeft, Side, -26, 640, 60).Node;
        head.Words("Title", "ID_EVENTS_SECTION", TextStyle.Name.Sized(42), $"{place + 1}");
        head.Icon("Gate", TaskIcons.Of(group.tasks.FirstOrDefault()?.element), 42, Palette.Gold);
        int gate = live.currentTaskGroup is { tasksExecutionTypes: TaskType.PARALLEL }
            ? group.tasks.MaxBy(task => task.taskTarget)?.taskTarget ?? 0 : group.tasks.Sum(task => task.taskTarget);
        head.Text("StarsText", $"{gate}", TextStyle.Number.In(Palette.Gold));

        var covers = node.AddChild("Songs").Add(new GridLayout
        {
            CellSize = new(coverSize, coverSize + NameFoot),
            Spacing = new(Gap, (Line - 1) * coverSize - NameFoot),
        });
        bool isNextFound = !isCurrent;
        foreach (var (i, task) in group.tasks.Index())
        {
            bool isDone = place < live.currentTaskGroupIndex
                || !isAhead && live.currentTaskGroup!.taskGroupSubTasks[i].IsTaskCompleted();
            bool isNext = !isNextFound && !isDone;
            isNextFound |= isNext;
            AddSong(covers.Node, i, coverSize, songs.GetValueOrDefault(task.optionalIDs), live.eventData.eventID, isDone, isNext);
        }

        var divider = node.Box("Divider", Palette.Edge, 1).Node;
        var side = node.AddChild("Side");
        var section = node.Add(new DailySection
        {
            head = head,
            covers = covers,
            divider = divider,
            side = side,
            isAhead = isAhead,
            IsCurrent = isCurrent,
            Reward = reward,
            whenTaken = whenTaken,
            rewardPlace = reward is null ? side.AddChild("None") : side.ShowReward(reward.rewardData, 68).Node,
            collect = side.PrimaryButton("Collect", "ID_DAILYREWARD_COLLECT", textSize: 42),
            taken = side.Mark("Collected", "check", Color.White, Color.Hex(0x1FC7AC)).Place(Anchor.Centre, 0, 0, 92, 92),
        });
        section.collect.Reacts(-1, section.Collect);
        return section;
    }

    /// <summary>What its songs take in a landscape window, in widths of a cover.</summary>
    public float CoversAcross(int lines)
    {
        float gap = Gap / covers.CellSize.X;
        return ColumnsIn(lines) * (1 + gap) - gap;
    }

    /// <summary>How large covers can be in so many lines of a section of that height.</summary>
    public static float CoverIn(float height, int lines) => (height - Top - Foot) / (lines * Line);

    /// <summary>The reward stands beside the songs, or in a landscape window below them.</summary>
    /// <param name="cover">How large the songs are there.</param>
    /// <param name="lines">In how many lines they stand there.</param>
    public void Arrange(float cover, int lines)
    {
        if (Page.IsWide)
        {
            Node.Get<LayoutHint>()!.MinWidth = Math.Max(Least, CoversAcross(lines) * cover) + Sides;
            // The air below the last names is not theirs.
            covers.Place(Anchor.Centre, 0, (Foot - Top + lines * Line * cover) / 2 - Gap, 0, 0);
            side.Band(Anchor.Bottom, 0, Foot);
            divider.Band(Anchor.Bottom, Foot, 2, Side);
        }
        else
        {
            covers.Place(Anchor.TopLeft, Side, -Top, 0, 0);
            side.Stretch(left: Divider);
            divider.Place(Anchor.TopLeft, Divider, -90, 2, Layout.PreferredHeight(Node, 0) - 140);
        }
        covers.Columns = ColumnsIn(Page.IsWide ? lines : 1);
        covers.Alignment = Page.IsWide ? Anchor.Top : Anchor.TopLeft;
        covers.Node.LocalScale = new Vector3(Page.IsWide ? cover / covers.CellSize.X : 1);
        var dim = Page.IsWide ? Palette.SoftText : Palette.FaintText;
        if (isAhead) foreach (var text in head.AllInChildren<Element>()) text.Color = dim;
        foreach (var song in covers.Node.Children.Select(each => each.Get<Cover>()!))
        {
            if (song.Lock.Node.Active) song.Title.Node.Get<Label>()!.Color = dim;

            // On a large cover a name is no wider than that, and has more air above it.
            var name = song.Title;
            if (Page.IsWide) name.Band(Anchor.Bottom, -NameFoot, 74);
            else name.Band(Anchor.Bottom, -76, 74, -10);
        }
        ShowReward();
    }

    public void ShowReward()
    {
        bool waits = Reward is { rewardStatus: EventRewardStatus.RECEIVED };
        bool isTaken = Reward is { rewardStatus: EventRewardStatus.CLAIMED };
        (collect.Node.Active, taken.Active, rewardPlace.Active) = (waits, isTaken, !isTaken);

        // The button stands below the reward, or in a landscape window beside it.
        var (button, reward) = Page.IsWide ? (new Vector2(96, 0), new Vector2(-124, 0)) : (new(0, -50), new(0, 56));
        if (!waits) reward = default;
        collect.Place(Anchor.Centre, button.X, button.Y, 226, 112);
        rewardPlace.Place(Anchor.Centre, reward.X, reward.Y, 250, 96);
    }

    int ColumnsIn(int lines) => (covers.Node.ChildCount + lines - 1) / lines;

    static void AddSong(Node covers, int place, float size, SongDetails? song, string eventId, bool isDone, bool isNext)
    {
        var cover = covers.Cover($"Song{place + 1}", size: size, align: Anchor.Centre);
        cover.IsLocked = !isDone && !isNext;
        cover.Ring.Node.Active = isNext;
        if (song is null) return;

        // Long names take two lines.
        var name = cover.Title.Node.Get<Label>()!;
        name.Format = name.Format with { Size = 31, Wrap = true, LineSpacing = 1.05f };
        cover.Title.ShowTitleOf(song);
        cover.Art.FetchCover(song, ImageResolutionType.DefaultCardArt, isWanted: () => true);
        if (!isDone && !isNext)
        {
            // A cover that comes late must not light up what is still locked.
            cover.Art.Node.Box("Shade", Palette.Night.WithAlpha(0.62f), cover.Art.Radius);
            return;
        }
        var frame = cover.Art.Node.Parent!;
        if (isDone) frame.Mark("Done", "check", Color.White, Color.Hex(0x1FC7AC)).Place(Anchor.TopRight, 10, 10, 54, 54);
        frame.CandyButton("Play", Candy.Violet, null, "play", TextStyle.Number.Sized(34))
            .Place(Anchor.BottomRight, -8, 8, 76, 76);
        cover.Node.PivotAt(Anchor.Centre).Pressable().Reacts(-1, () => Play(song, eventId));
        frame.At("Play")!.Get<Button>()!.Reacts(-1, () => Play(song, eventId));
    }

    /// <summary>What is stored can be played without a connection too, and counts later.</summary>
    static void Play(SongDetails song, string eventId)
    {
        if (NetworkUtils.IsConnected) SongPlay.StartForEvent(song, eventId);
        else SongPlay.Start(song);
    }

    void Collect() => EventRewards.Collect(collect, [Reward!], () =>
    {
        ShowReward();
        whenTaken();
    });
}
