namespace Lyr.LiveEvents;

/// <summary>
/// The events that were last described, and the classes that descriptions may name. The names come from outside, so only
/// those listed here ever become objects.
/// </summary>
public static class LiveEventsData
{
    /// <summary>A kind that is not here is a plain <see cref="BaseEvent"/>.</summary>
    public static readonly Dictionary<string, Func<EventData, BaseEvent>> availableEventsInGame = new()
    {
        [nameof(CollectionEvent)] = data => new CollectionEvent(data),
        [nameof(DailyEvent)] = data => new DailyEvent(data),
        [nameof(LiveEvent)] = data => new LiveEvent(data),
        [nameof(SeasonalEvent)] = data => new SeasonalEvent(data),
        [nameof(WeeklyEvent)] = data => new WeeklyEvent(data),
    };

    public static readonly Dictionary<string, Func<BaseTask>> availableTasksInGame = new()
    {
        [typeof(CollectionTask).FullName!] = () => new CollectionTask(),
    };

    public static readonly Dictionary<string, IRequirement> availableReqInGame = new()
    {
        [nameof(StartDateRequirement)] = new StartDateRequirement(),
        [nameof(EndDateRequirement)] = new EndDateRequirement(),
    };

    /// <summary>One object of each kind, shared by all events.</summary>
    public static readonly Dictionary<string, IRewardable> availableRewardsInGame = new IRewardable[]
    {
        new GiftBox(), new RewardCoins(), new RewardGoldCoins(),
    }.ToDictionary(reward => reward.GetType().FullName!);

    /// <summary>By id, in the server's order.</summary>
    public static OrderedDictionary<string, EventData> Data { get; set; } = [];

    /// <summary>One of them runs by the server's word, and is over by its clock.</summary>
    public static bool HasOutlivedEvent => Data.Values.Any(each =>
        each.IsOn && each.MomentOf<EndDateRequirement>() <= NetworkUtils.Getglobaltime.ToTimeStamp());
}
