namespace Quillon.Server;

/// <summary>An event of the economy, and its calendar.</summary>
/// <param name="Days">A turn begins every so many days; with 0 there is one for ever. How long it runs, says its end.</param>
sealed record EventRule(
    string Key, EventKind Type, int Days, OccasionRule[] Occasions, GroupRule[]? Groups = null, PassRule? Pass = null,
    PlaceRule[]? Places = null)
{
    /// <summary>Turns count from here, so that those of a week are the player's weeks.</summary>
    const int FirstDay = Weeks.FirstMonday;

    static readonly DateTimeOffset Never = new(2100, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public IEnumerable<GroupRule> AllGroups => Occasions.SelectMany(occasion => occasion.Groups ?? Groups ?? []);

    /// <summary>The number of the turn that runs on a day; null on a day without one, such as those before the first.</summary>
    public int? TurnOn(int day) => Days == 0 ? 0 : day >= FirstDay ? (day - FirstDay) / Days : null;

    public int FirstDayOf(int turn) => FirstDay + turn * Days;

    public DateTimeOffset EndOf(int turn) => Days == 0 ? Never : Call.StartOf(FirstDayOf(turn) + Days);
}
