using Lyr.LiveEvents;

namespace Quillon.Server;

/// <summary>Describes the events to the game: their tasks, rewards and looks.</summary>
static class EventListings
{
    const string Free = "free", WithPass = "VIP";

    [Answers(Packet.EventsInfo)]
    public static GetAllLiveEventsDataResponse Show(Call call)
    {
        var listed = Listed(call).ToList();
        return new()
        {
            liveEventsData = [.. listed.Select(each => Describe(call, each))],
            liveEventsState = [],
            attributes = [new("ComingSoon", call.Url(Pictures.PathOf("banner", call.Economy.Players.Decorations[0].Colors)))],
            passDataList =
            [
                .. listed.Where(each => each.Rule.Pass != null).Select(each => new PassData
                {
                    eventId = each.Id, seasonId = each.Id, name = each.Rule.Name, productId = each.Rule.Pass!.Id,
                    priceMap = new() { [Price.Gems] = each.Rule.Pass.Gems }, isPassOwned = each.StateOf(call.Player).HasPass,
                }),
            ],
        };
    }

    [Answers(Packet.UserEventRewards)]
    public static UserEventRewardsResponse Rewards(Call call, UserEventRewardsRequest request) => new()
    {
        userEventRewardsMap = Listed(call, request.eventIdList).Where(each => each.Prizes.Any())
            .ToDictionary(each => each.Id, each => RewardsByTrack(call, each)),
    };

    [Answers(Packet.EventRewards)]
    public static EventRewardsResponse RewardsOfOne(Call call, EventRewardsRequest request) =>
        new() { userEventRewardsMap = RewardsByTrack(call, LiveEvent.Find(call, request.eventId)) };

    /// <summary>An ended event stays listed until its end screen has been seen.</summary>
    public static IEnumerable<LiveEvent> Listed(Call call, List<string>? ids = null) => LiveEvent.Known(call)
        .Where(each => call.Now < each.End || !each.StateOf(call.Player).EndSeen)
        .Where(each => ids is not { Count: > 0 } || ids.Contains(each.Id));

    static LiveEventData Describe(Call call, LiveEvent live)
    {
        var (rule, state) = (live.Rule, live.StateOf(call.Player));
        string banner = call.Url(live.BannerPath);
        string[] colors = [.. rule.Colors.Split('-').Select(color => "#" + color)];
        return new LiveEventData
        {
            eventId = live.Id,
            eventType = $"{rule.Type}",
            eventName = rule.Name,
            eventNameKey = rule.Name,
            isEnabled = true,
            eventStatus = call.Now < live.End ? EventStatus.ACTIVE : EventStatus.INACTIVE,
            eventStartTime = $"{live.Start.ToUnixTimeMilliseconds()}",
            eventEndTime = $"{live.End.ToUnixTimeMilliseconds()}",
            isEventSeen = state.Seen,
            endScreenSeen = state.EndSeen,
            isIntroDialogRequired = rule.Days > 1,
            isEndDialogRequired = rule.Days > 0,
            hasLeaderBoard = rule.Places != null,
            isLeaderBoardRewards = rule.Places != null,
            leaderboardRewards =
            [
                .. (rule.Places ?? []).Select(band =>
                    new LeaderBoardReward
                    {
                        minPosition = band.From, maxPosition = band.To, rewardData = call.Describe(band.Gives),
                    }),
            ],
            taskGroups =
            [
                new()
                {
                    taskGroupID = live.GroupId,
                    taskExecutionType = rule.Songs > 0 ? TaskExecutionType.SERIES : TaskExecutionType.PARALLEL,
                    tasks = [.. rule.Tasks.Select((task, index) => Describe(live, task, index))],
                    taskGroupRewards = rule.Gives == null ? null : new() { [Free] = Quote(rule.Gives, 0)[0] },
                },
            ],

            eventBanner = banner,
            rewardsBanner = banner,
            lobby_image_url = banner,
            timerPosition = "0.5,0.75",
            eventPlayInfo = new() { [banner] = rule.About },
            eventPlayInfoKey = new() { [banner] = rule.About },
            introDialogData = Dialog(live, "intro", banner, rule.About),
            endDialogData = Dialog(live, "end", banner, "This event has ended."),
            dialogsProgeressData = new()
            {
                dialogId = $"{live.Id}-progress",
                dialogTitle = rule.Name,
                eventDescription1 = rule.About,
                eventBannerImageUrl = banner,
                taskProgressColour = colors[0],
                canShowClose = true,
            },
            eventWidgetData = new()
            {
                widgetId = $"{live.Id}-widget",
                eventBgColors = $"{colors[0]},{colors[1]},#150B33",
                progressBarColour = colors[0],
                eventHighImgUrl = banner,
                eventMediumImgUrl = banner,
                eventLowImgUrl = banner,
                canShowProgress = true,
                showTimer = rule.Days > 0 ? "true" : "false",
            },
        };
    }

    static EventDialogData_QL Dialog(LiveEvent live, string name, string banner, string text) => new()
    {
        dialogId = $"{live.Id}-{name}",
        dialogTitle = live.Rule.Name,
        eventDescription1 = text,
        dialogueBgUrl = banner,
        continueBtnText = "Continue",
        canShowClose = true,
    };

    static TaskData_QL Describe(LiveEvent live, TaskRule task, int index)
    {
        string songs = string.Join(',', EventPlay.SongsOf(live, index).Select(song => song.Id));
        return new TaskData_QL
        {
            taskId = live.TaskId(index),
            order = index + 1,
            taskDescription = task.Text,
            element = $"{task.Counts}",
            elementKey = task.Text,
            taskTarget = task.Target,
            optionalIds = songs,
            freeSongIds = songs,
            rewardTask = task.Gives != null,
            rewardsMap = new QuotedRewards { free = Quote(task.Gives, task.Target), VIP = Quote(task.WithPass, task.Target) },
        };
    }

    // The game names rewards by its own classes; a gift box is the one that does nothing there and leaves paying to the server.
    static List<Reward_QL> Quote(Goods? goods, int target) =>
        [
            .. (goods ?? []).Values.Select(amount =>
                new Reward_QL { rewardType = "Lyr.LiveEvents.GiftBox", rewardAmount = amount, progressToReward = target }),
        ];

    static Dictionary<string, List<EventRewardsPojo>> RewardsByTrack(Call call, LiveEvent live) => live.Prizes
        .GroupBy(prize => prize.NeedsPass ? WithPass : Free, prize => new EventRewardsPojo
        {
            eventRewardId = prize.Id,
            rewardId = prize.Id,
            eventId = live.Id,
            taskGroupId = live.GroupId,
            taskId = prize.Task is { } task ? live.TaskId(task) : null,
            rewardType = Goods.Split(prize.Gives.Keys.First()).Kind,
            rewardAmount = prize.Gives.Values.First(),
            rewardStatus = live.StatusOf(prize, call.Player),
            rewardData = call.Describe(prize.Gives),
        })
        .ToDictionary(track => track.Key, track => track.ToList());
}
