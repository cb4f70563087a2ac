namespace Quillon.Server;

/// <summary>
/// One turn of a recurring event. All of it follows from the rule and the date, and for its songs also from what the player
/// had when the turn began, and was given in the turn before. What it began with stays, whatever a later edition of the game has.
/// </summary>
sealed record LiveEvent(EventRule Rule, int Index, int Turn)
{
    /// <summary>Days for which an ended event still counts runs that were played in time, but without a connection.</summary>
    const int DaysAfterwards = 30;

    static readonly EventState Untouched = new();

    public string Id => Rule.Days == 0 ? Rule.Key : $"{Rule.Key}-{Turn}";
    public int StartDay => Rule.FirstDayOf(Turn);
    public DateTimeOffset Start => Call.StartOf(StartDay);
    public DateTimeOffset End => Rule.EndOf(Turn);

    /// <summary>How long it runs.</summary>
    public int Days => (End - Start).Days;

    public bool HasBoard => Rule.Places != null;
    public EventTraits Traits => Rule.Type.Traits();

    /// <summary>
    /// The catalogue as it was when the turn began, from whose front the turn takes its songs; or the player's own, one for each task.
    /// </summary>
    public Song[] Songs { get; init; } = [];

    public OccasionRule Occasion => Rule.Occasions[Turn % Rule.Occasions.Length];
    public GroupRule[] Groups => Occasion.Groups ?? Rule.Groups!;

    /// <summary>Those of all groups. Everywhere else a task is known by its place here.</summary>
    public List<TaskRule> Tasks => [.. Groups.SelectMany(group => group.Tasks)];

    // Ids of the game's text table
    public string Name => $"ID_EVENT_{Occasion.Text}";
    public string About => $"{Name}_ABOUT";

    /// <summary>The rewards of tasks and groups, with and without the pass, under ids that no other event has.</summary>
    public IEnumerable<EventPrize> Prizes
    {
        get
        {
            int id = (Index + 1) * 10_000_000 + Turn % 100_000 * 100, task = 0;
            foreach (var (number, group) in Groups.Index())
            {
                foreach (var each in group.Tasks)
                {
                    if (each.Gives != null) yield return new(id, number, task, NeedsPass: false, each.Gives);
                    if (each.WithPass != null) yield return new(id + 1, number, task, NeedsPass: true, each.WithPass);
                    (id, task) = (id + 2, task + 1);
                }
                if (group.Gives != null) yield return new(id, number, null, NeedsPass: false, group.Gives);
                id++;
            }
        }
    }

    /// <summary>What the calendar has for a moment, by the rules of this edition.</summary>
    public static IEnumerable<LiveEvent> Planned(Economy economy, DateTimeOffset moment) =>
        from rule in economy.Events.Index()
        let turn = rule.Item.TurnOn(Call.DayOf(moment))
        where turn != null
        select new LiveEvent(rule.Item, rule.Index, turn.Value);

    /// <summary>What runs at a moment, for whoever asks.</summary>
    public static IEnumerable<LiveEvent> At(Call call, DateTimeOffset moment) =>
        Planned(call.Economy, moment).Select(live => live.AsBegun(call));

    /// <summary>The ended events in which the player took part, the latest first.</summary>
    public static IEnumerable<LiveEvent> Ended(Call call) =>
        from id in call.Player.Events.Keys.ToList()
        let cut = id.LastIndexOf('-')
        where cut > 0 && int.TryParse(id[(cut + 1)..], out _)
        let index = Array.FindIndex(call.Economy.Events, rule => rule.Days > 0 && rule.Key == id[..cut])
        where index >= 0
        let live = new LiveEvent(call.Economy.Events[index], index, int.Parse(id[(cut + 1)..]))
        where live.End <= call.Now
        orderby live.End descending
        select live.AsBegun(call);

    public static IEnumerable<LiveEvent> Known(Call call) => call.Events.Concat(Ended(call));

    public static LiveEvent Find(Call call, string? id) =>
        Known(call).FirstOrDefault(each => each.Id == id) ?? throw new Refusal("There is no such event.");

    public string GroupId(int group) => $"{Id}-group{group + 1}";

    public string TaskId(int task) => $"{Id}-task{task + 1}";

    /// <summary>The place of a group's first task.</summary>
    public int FirstTaskOf(int group) => Groups.Take(group).Sum(each => each.Tasks.Length);

    /// <summary>For looking only.</summary>
    public EventState StateOf(Player player) => player.Events.GetValueOrDefault(Id, Untouched);

    /// <summary>For changing.</summary>
    public EventState Join(Player player) => player.Events.GetOrAdd(Id);

    /// <summary>Whether the player has come to a place in it and has still to hear of that.</summary>
    public bool IsAwaited(Player player) => HasBoard && StateOf(player) is { EndSeen: false, SongTotals.Count: > 0 };

    /// <summary>Whether nothing can come of the player's part in it any more.</summary>
    public bool IsForgotten(Call call) => End.AddDays(DaysAfterwards) < call.Now && !IsAwaited(call.Player);

    public EventRewardStatus StatusOf(EventPrize prize, Player player)
    {
        var state = StateOf(player);
        int first = FirstTaskOf(prize.Group);
        var needed = prize.Task is { } task ? [task] : Enumerable.Range(first, Groups[prize.Group].Tasks.Length);
        bool isEarned = needed.All(each => state.Progress.GetValueOrDefault(each) >= Tasks[each].Target);
        return state.Claimed.Contains(prize.Id) ? EventRewardStatus.CLAIMED
            : isEarned && (state.HasPass || !prize.NeedsPass) ? EventRewardStatus.RECEIVED
            : EventRewardStatus.INPROGRESS;
    }

    /// <summary>The songs on which a task counts; none means any.</summary>
    public List<Song> SongsOf(int task) => Traits.Songs switch
    {
        TaskSongs.Any => [],
        TaskSongs.OneForEachTask => [Songs[task]],
        TaskSongs.ThreeWithAGift => ThreeSongs,
    };

    /// <summary>The song that the event gives away. Who had it before hears nothing of it.</summary>
    public Song? GiftFor(Call call) =>
        Traits.Songs == TaskSongs.ThreeWithAGift && ThreeSongs[0] is var gift && !Had(call, gift) ? gift : null;

    /// <summary>
    /// The same for everybody: one to give away, one that all have, and one more. For many the gift is the first song that they get, so
    /// it comes from the easier half of the others.
    /// </summary>
    List<Song> ThreeSongs
    {
        get
        {
            Song[] others = [.. Songs.Where(song => !song.Beginner)];
            var gift = others.OrderBy(song => song.DifficultyValue).Take((others.Length + 1) / 2).ToList().Rotation(Turn, 1)[0];
            return [gift, Songs.First(song => song.Beginner), others.First(song => song != gift)];
        }
    }

    /// <summary>With the rule and the songs that there were when anybody first asked for this turn.</summary>
    LiveEvent AsBegun(Call call)
    {
        // What never ends can grow with the game.
        if (Rule.Days == 0) return this;

        var begun = call.Database.TurnOf(Id) ?? call.Database.Keep(Id, Begin(call.Economy));
        var live = this with { Rule = begun.Rule, Songs = Find(begun.Songs) };
        if (Traits.Songs != TaskSongs.OneForEachTask) return live;

        var state = Join(call.Player);
        if (state.Songs.Count == 0)
        {
            state.Songs = [.. live.DrawFor(call).Select(song => song.Id)];
            // Whoever only looks is to find the same songs when he plays.
            call.Database.Save(call.Player);
        }
        live = live with { Songs = Find(state.Songs) };
        return live.Shortened(live.Songs.Length);

        Song[] Find(IEnumerable<string> ids) => [.. ids.Select(call.Economy.FindSong).OfType<Song>()];
    }

    /// <summary>
    /// Gives each task one of the songs that the player has, and rather one that the turn before did not have. The event becomes
    /// harder from task to task, but what it began with the last time comes at its end.
    /// </summary>
    IEnumerable<Song> DrawFor(Call call)
    {
        var before = (this with { Turn = Turn - 1 }).StateOf(call.Player).Songs;
        return Songs.Where(song => song.Beginner || Had(call, song))
            .OrderBy(song => before.Contains(song.Id)).Take(Tasks.Count)
            .OrderBy(song => song.Id == before.FirstOrDefault()).ThenBy(song => song.DifficultyValue);
    }

    EventTurn Begin(Economy economy)
    {
        string[] songs = [.. economy.Songs.Select(song => song.Id)];
        new Random(Turn).Shuffle(songs);
        return new(Rule with { Occasions = [Occasion] }, songs);
    }

    /// <summary>Takes tasks from the longest groups until no more are left than so many. No song comes twice.</summary>
    LiveEvent Shortened(int most)
    {
        GroupRule[] groups = [.. Groups];
        for (int surplus = Tasks.Count - most; surplus > 0; surplus--)
        {
            int longest = groups.Index().MaxBy(group => group.Item.Tasks.Length).Index;
            groups[longest] = groups[longest] with { Tasks = groups[longest].Tasks[..^1] };
        }
        return this with { Rule = Rule with { Occasions = [Occasion with { Groups = groups }] } };
    }

    /// <summary>A day that has still to come was told by a clock that was once ahead.</summary>
    bool Had(Call call, Song song) =>
        call.ProgressOn(song) is { Owned: true } known && (known.OwnedDay < StartDay || known.OwnedDay > call.Today);
}

/// <summary>A reward of an event: for one task, or for all of a group when it names none.</summary>
sealed record EventPrize(int Id, int Group, int? Task, bool NeedsPass, Goods Gives);
