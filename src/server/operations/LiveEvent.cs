namespace Quillon.Server;

/// <summary>One turn of a recurring event, as one player meets it. All of it follows from the rule and the date.</summary>
sealed record LiveEvent(EventRule Rule, int Index, int Turn, List<Song> Songs)
{
    /// <summary>The first Monday of 1970: turns count from here, so that weeks begin on a Monday.</summary>
    const int FirstDay = 4;

    /// <summary>An ended event waits so many turns for its player to come back.</summary>
    const int TurnsKept = 4;

    static readonly DateTimeOffset Never = new(2100, 1, 1, 0, 0, 0, TimeSpan.Zero);
    static readonly EventState Untouched = new();

    public string Id => Rule.Days == 0 ? Rule.Key : $"{Rule.Key}-{Turn}";
    public string GroupId => $"{Id}-tasks";
    public int StartDay => FirstDay + Turn * Rule.Days;
    public DateTimeOffset Start => Call.StartOf(StartDay);
    public DateTimeOffset End => Rule.Days == 0 ? Never : Start.AddDays(Rule.Days);
    public string BannerPath => Pictures.PathOf("banner", Rule.Colors);

    /// <summary>Its tasks' rewards, the pass's, and the one for finishing all tasks, under ids that no other event has.</summary>
    public IEnumerable<EventPrize> Prizes => Rule.Tasks
        .SelectMany((task, index) => new[] { (Task: (int?)index, NeedsPass: false, task.Gives), (index, true, task.WithPass) })
        .Append((null, false, Rule.Gives))
        .Select((each, place) =>
            new EventPrize((Index + 1) * 10_000_000 + Turn % 100_000 * 100 + place, each.Task, each.NeedsPass, each.Gives!))
        .Where(prize => prize.Gives != null);

    /// <summary>The running events, and the ended ones that the player took part in.</summary>
    public static IEnumerable<LiveEvent> Known(Call call) =>
        from entry in call.Economy.Events.Index()
        let current = entry.Item.Days == 0 ? 0 : (call.Today - FirstDay) / entry.Item.Days
        from turn in Enumerable.Range(current - TurnsKept, TurnsKept + 1).Where(turn => turn >= 0).Reverse()
        let bare = new LiveEvent(entry.Item, entry.Index, turn, [])
        where turn == current || bare.StateOf(call.Player).Joined
        let whole = bare with { Songs = bare.PickSongs(call) }
        where whole.Songs.Count == entry.Item.Songs
        select whole;

    public static IEnumerable<LiveEvent> Running(Call call) => Known(call).Where(each => call.Now < each.End);

    public static LiveEvent Find(Call call, string? id) =>
        Known(call).FirstOrDefault(each => each.Id == id) ?? throw new Refusal("There is no such event.");

    public string TaskId(int task) => $"{Id}-task{task + 1}";

    /// <summary>For looking only.</summary>
    public EventState StateOf(Player player) => player.Events.GetValueOrDefault(Id, Untouched);

    public EventState Join(Player player)
    {
        var state = player.Events.GetOrAdd(Id);
        state.Joined = true;
        return state;
    }

    public EventRewardStatus StatusOf(EventPrize prize, Player player)
    {
        var state = StateOf(player);
        bool reached = Rule.Tasks.Index().Where(task => prize.Task == null || prize.Task == task.Index)
            .All(task => state.Progress.GetValueOrDefault(task.Index) >= task.Item.Target);
        return state.Claimed.Contains(prize.Id) ? EventRewardStatus.CLAIMED
            : reached && (state.HasPass || !prize.NeedsPass) ? EventRewardStatus.RECEIVED
            : EventRewardStatus.INPROGRESS;
    }

    // Only new stars count, so a task for stars needs a song that had some left when the turn began.
    List<Song> PickSongs(Call call)
    {
        if (Rule.Songs == 0) return [];

        bool needsStars = Rule.Tasks.Any(task => task.Counts == Statistic.STARS);
        return call.Economy.Songs
            .Where(song => !needsStars || call.ProgressOn(song).MasteredDay is var day && (day == 0 || day >= StartDay))
            .ToList().Rotation(Turn, Rule.Songs);
    }
}

/// <summary>A reward of an event: for one task, or for all of them when it names none.</summary>
sealed record EventPrize(int Id, int? Task, bool NeedsPass, Goods Gives);
