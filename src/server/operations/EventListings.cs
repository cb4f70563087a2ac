/*
 * Builds the answers that tell the game which events there are, how they look and what they pay.
 * Listed picks the events, and the overloads of Describe turn each into nested data: the event,
 * its groups, their tasks and its bands of places. Rewards appear in two forms: Quote states what
 * a task promises, while RewardsByTrack lists the prizes with the player's own status. Nothing
 * here changes the player; he is only read for his level of progress, his pass and what he has
 * seen.
 */
using Lyr.LiveEvents;

namespace Quillon.Server;

/// <summary>Describes the events to the game: their tasks, rewards and looks.</summary>
static class EventListings
{
    /// <summary>
    /// Kept without the number sign because it is part of a drawing's path; where a colour is
    /// wanted, the sign is put before it.
    /// </summary>
    const string White = "FFFFFF";

    [Answers(Packet.EventsInfo)]
    public static GetAllLiveEventsDataResponse Show(Call call)
    {
        // Made a list because it is gone through twice and also read by index: the banner for what
        // is coming is that of the first event, so at least one has to be listed.
        var listed = Listed(call).ToList();
        return new()
        {
            liveEventsData = [.. listed.Select(each => Describe(call, each))],
            liveEventsState = [],
            attributes = [new("ComingSoon", call.Url(EventPictures.BannerPath(listed[0].Occasion)))],
            passDataList =
            [
                .. listed.Where(each => each.Rule.Pass != null).Select(each => new PassData
                {
                    eventId = each.Id, seasonId = each.Id, name = each.Name, productId = each.Rule.Pass!.Id,
                    priceMap = new() { [Price.Gems] = each.Rule.Pass.Gems }, isPassOwned = each.StateOf(call.Player).HasPass,
                }),
            ],
        };
    }

    /// <summary>
    /// Events without prizes get no entry in the map. A missing or empty list of ids asks for all
    /// that Listed yields.
    /// </summary>
    [Answers(Packet.UserEventRewards)]
    public static UserEventRewardsResponse Rewards(Call call, UserEventRewardsRequest request) => new()
    {
        userEventRewardsMap = Listed(call, request.eventIdList).Where(each => each.Prizes.Any())
            .ToDictionary(each => each.Id, each => RewardsByTrack(call, each)),
    };

    /// <summary>
    /// Looks the event up by its id instead of filtering Listed, and answers with the tracks alone,
    /// not keyed by event.
    /// </summary>
    [Answers(Packet.EventRewards)]
    public static EventRewardsResponse RewardsOfOne(Call call, EventRewardsRequest request) =>
        new() { userEventRewardsMap = RewardsByTrack(call, LiveEvent.Find(call, request.eventId)) };

    /// <summary>What runs, and the races in which the player has come to a place that he has not heard of yet.</summary>
    public static IEnumerable<LiveEvent> Listed(Call call, List<string>? ids = null) => call.Events
        .Concat(LiveEvent.Ended(call).Where(each => each.IsAwaited(call.Player)))
        .Where(each => ids is not { Count: > 0 } || ids.Contains(each.Id));

    /// <summary>
    /// Start with the three flags about seeing: an event that is not to be introduced is reported
    /// as seen, even if the player's state says otherwise, so that the game does not mark it as
    /// news.
    /// </summary>
    static LiveEventData Describe(Call call, LiveEvent live)
    {
        var (rule, occasion, state) = (live.Rule, live.Occasion, live.StateOf(call.Player));
        // Whoever plays for it knows it, and on its last day there is no time for it. Games mark what was not seen as news, and only
        // an introduction is ever seen.
        bool isOver = call.Now >= live.End;
        // All of these must hold. With three days in the rule and 25 hours left an event is
        // introduced, with exactly 24 hours it is not; one recorded task or song total also rules
        // it out.
        bool isIntroduced = rule.Days > 1 && live.End - call.Now > TimeSpan.FromDays(1)
            && call.Player.Run.Finished >= call.Options.ShowsEventsAfter && state is { Progress.Count: 0, SongTotals.Count: 0 };
        string icon = call.Url(Drawings.PathOf($"{occasion.Icon}-{White}"));
        string banner = call.Url(EventPictures.BannerPath(occasion)), sign = call.Url(EventPictures.SignPath(occasion));
        // A text such as "A-B" becomes "#A" and "#B". The widget below reads the second entry, so
        // an occasion needs at least two colours.
        string[] colors = [.. occasion.Colors.Split('-').Select(color => "#" + color)];
        return new LiveEventData
        {
            eventId = live.Id,
            eventType = $"{rule.Type}",
            eventName = rule.Days == 0 ? LiveEventData.Achievements : live.Name,
            eventNameKey = live.Name,
            isEnabled = true,
            eventStatus = isOver ? EventStatus.INACTIVE : EventStatus.ACTIVE,
            eventStartTime = $"{live.Start.ToUnixTimeMilliseconds()}",
            eventEndTime = $"{live.End.ToUnixTimeMilliseconds()}",
            isEventSeen = state.Seen || !isIntroduced || !call.Options.IntroducesEvents,
            endScreenSeen = state.EndSeen,
            isIntroDialogRequired = isIntroduced,
            isEndDialogRequired = live.HasBoard,
            hasLeaderBoard = live.HasBoard,
            isLeaderBoardRewards = live.HasBoard,
            leaderboardRewards = [.. (rule.Places ?? []).Select(band => Describe(call, band))],
            taskGroups = [.. live.Groups.Index().Select(group => Describe(call, live, group.Index, group.Item))],

            eventBanner = banner,
            lobby_image_url = icon,
            eventPlayInfoKey = Explain(live).ToDictionary(line => call.Url(Drawings.PathOf($"{line.Icon}-{White}")), line => line.Text),
            introDialogData = Dialog(live, "intro", "ID_EVENTS_HUDNOTIFICATION", live.About, live.Traits.HowTo[0].Text, sign),
            endDialogData = Dialog(live, "end", "ID_EVENTS_EVENTSENDED", "ID_EVENTS_RACEOVER", "", sign),
            dialogsProgeressData = new()
            {
                dialogId = $"{live.Id}-progress",
                dialogTitleKey = live.HasBoard ? "ID_EVENTS_WEEKSRACE" : live.Name,
                eventDescription1Key = live.About,
                eventBannerImageUrl = banner,
                taskProgressColour = colors[0],
                canShowClose = true,
            },
            eventWidgetData = new()
            {
                widgetId = $"{live.Id}-widget",
                eventIconUrl = icon,
                eventBgColors = $"{colors[0]},{colors[1]},{colors[1]}",
                progressBarColour = $"#{White}",
                eventHighImgUrl = sign,
                eventMediumImgUrl = sign,
                eventLowImgUrl = sign,
                canShowProgress = !live.HasBoard,
                showMilestoneProgress = !live.HasBoard,
                showTimer = rule.Days > 0 ? "true" : "false",
            },
        };
    }

    /// <summary>How it is played: for each line an icon and an id of the text table.</summary>
    static List<(string Icon, string Text)> Explain(LiveEvent live)
    {
        // The spread makes a new list, so the insertion below does not reach the traits that other
        // events may share.
        List<(string, string)> lines = [.. live.Traits.HowTo];
        // A race explains itself first, under its own icon. The caller makes the icons keys of a
        // dictionary, so no two lines of one event may have the same icon, this one included.
        if (live.Traits.IsRace) lines.Insert(0, (live.Occasion.Icon, live.About));
        return lines;
    }

    /// <summary>
    /// The name only serves to tell the dialogs of one event apart by id; title, text and more are
    /// ids of the text table, and more may be empty.
    /// </summary>
    static EventDialogData_QL Dialog(LiveEvent live, string name, string title, string text, string more, string sign) => new()
    {
        dialogId = $"{live.Id}-{name}",
        dialogTitleKey = title,
        eventDescription1Key = text,
        eventDescription2Key = more,
        dialogForegroundUrl = sign,
        continueBtnTextKey = "ID_FRIENDS_LOOK",
        canShowClose = true,
    };

    /// <summary>
    /// A band covers the places from From to To, both included, as CollectPrize compares them.
    /// </summary>
    static LeaderBoardReward Describe(Call call, PlaceRule band)
    {
        var prize = new LeaderBoardReward
        {
            minPosition = band.From,
            maxPosition = band.To,
            rewardName = "ID_DIAMOND",
            rewardNameKey = "ID_DIAMOND",
            descriptionKey = "ID_EVENTS_PRIZEISYOURS",
            rewardData = call.Describe(band.Gives),
        };
        // Only rewards that came without a picture get the gem; one that call.Describe has set
        // stays.
        string gem = call.Url(Drawings.PathOf("diamond-2EE6C5"));
        foreach (var each in prize.rewardData) each.rewardProductInfo!.imgUrl ??= gem;
        return prize;
    }

    /// <summary>
    /// The number is the group's index, and tasks are numbered through the whole event: if the
    /// group's first task is 3, its second gets place 4. Whether groups run in series depends on
    /// the event's task 0 alone. Of a group's reward only the first item is quoted, so one that is
    /// not null must hold an item.
    /// </summary>
    static TaskGroupData_QL Describe(Call call, LiveEvent live, int number, GroupRule group) => new()
    {
        taskGroupID = live.GroupId(number),
        taskExecutionType = live.SongsOf(0).Count > 0 ? TaskExecutionType.SERIES : TaskExecutionType.PARALLEL,
        tasks = [.. group.Tasks.Select((task, place) => Describe(call, live, live.FirstTaskOf(number) + place, task))],
        taskGroupRewards = group.Gives == null ? null : new() { [nameof(QuotedRewards.free)] = Quote(group.Gives, 0)[0] },
    };

    /// <summary>
    /// The place counts from zero and forms the id, while the order shown counts from one. A task
    /// that is bound to no song has an empty text of ids.
    /// </summary>
    static TaskData_QL Describe(Call call, LiveEvent live, int place, TaskRule task) => new()
    {
        taskId = live.TaskId(place),
        order = place + 1,
        element = $"{task.Counts}",
        elementKey = $"ID_TASK_{task.Counts}",
        taskTarget = task.Target,
        optionalIds = string.Join(',', live.SongsOf(place).Select(song => song.Id)),
        freeSongIds = live.GiftFor(call)?.Id ?? "",
        rewardTask = task.Gives != null,
        rewardsMap = new QuotedRewards { free = Quote(task.Gives, task.Target), VIP = Quote(task.WithPass, task.Target) },
    };

    /// <summary>
    /// Null gives an empty list, so a task without a reward needs no special case. Goods of two
    /// kinds become two rewards with the same target; a group's reward is quoted with target 0.
    /// </summary>
    static List<Reward_QL> Quote(Goods? goods, int target) =>
        [
            .. (goods ?? []).Select(item =>
                new Reward_QL { rewardType = KindOf(item.Key), rewardAmount = item.Value, progressToReward = target }),
        ];

    /// <summary>The class by which the game knows the reward. It shows another picture for each; paying is left to the server.</summary>
    static string KindOf(string key) => key switch
    {
        Goods.Coins => "Lyr.LiveEvents.RewardCoins",
        Goods.Gems => "Lyr.LiveEvents.RewardGoldCoins",
        _ => "Lyr.LiveEvents.GiftBox",
    };

    /// <summary>
    /// The prizes are split by whether they need the pass, under the names of the two fields of
    /// QuotedRewards. A track without prizes has no key at all. Type and amount come from the first
    /// item only, so a prize must give something; the full goods are in rewardData.
    /// </summary>
    static Dictionary<string, List<EventRewardsPojo>> RewardsByTrack(Call call, LiveEvent live) => live.Prizes
        .GroupBy(prize => prize.NeedsPass ? nameof(QuotedRewards.VIP) : nameof(QuotedRewards.free), prize => new EventRewardsPojo
        {
            eventRewardId = prize.Id,
            rewardId = prize.Id,
            eventId = live.Id,
            taskGroupId = live.GroupId(prize.Group),
            taskId = prize.Task is { } task ? live.TaskId(task) : null,
            rewardType = Goods.Split(prize.Gives.Keys.First()).Kind,
            rewardAmount = prize.Gives.Values.First(),
            rewardStatus = live.StatusOf(prize, call.Player),
            rewardData = call.Describe(prize.Gives),
        })
        .ToDictionary(track => track.Key, track => track.ToList());
}
