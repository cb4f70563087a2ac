using ProductReward;

namespace Quillon.Server;

/// <summary>Notifications with their gifts and offers, news and emojis.</summary>
static class Messages
{
    const int Collect = 1, Cancel = 2;

    /// <summary>A message that comes every year has another id each time.</summary>
    const int IdsPerYear = 1000;

    /// <summary>The message that brings what the player never took from ended events. It too has another id each time.</summary>
    const int LeftoversRule = IdsPerYear - 1;

    /// <summary>The lobby tells how often it has been visited: some messages come only from a later visit on.</summary>
    [Applies(Packet.GameNotification)]
    public static GameNotificationResponse Notifications(Call call)
    {
        var player = call.Player;
        if (int.TryParse(call.Attribute(Attributes.LobbyVisits), out int visits))
            player.LobbyVisits = Math.Max(player.LobbyVisits, visits);
        foreach (var (key, amount) in EventPlay.TakeLeftovers(call))
            player.Leftovers[key] = player.Leftovers.GetValueOrDefault(key) + amount;
        var due = Due(call).Where(message => CanPay(call, message.Rule.Price)).ToList();
        var answer = new GameNotificationResponse
        {
            gameNotificationDatas = [.. due.Select(message => Describe(call, message.Id, message.Rule))],
            attributes = [.. from message in due
                             where message.Rule.Link is not null
                             select new Attributes(LinkOf(message.Rule), call.Url(message.Rule.Link!))],
        };
        if (call.Options.SendsMessages) FriendNews.Add(call, answer);
        return answer;
    }

    /// <summary>Whichever button was pressed, the notification does not come again.</summary>
    [Applies(Packet.ClaimNotificationReward)]
    public static ClaimNotificationRewardResponse Claim(Call call, ClaimNotificationRewardRequest request)
    {
        if (call.Player.SeenNotifications.Contains(request.notificationId))
        {
            // The player's other machine may have taken it while this one was paying.
            var taken = call.Economy.Messages.Notifications.FirstOrDefault(rule => rule.Id == request.notificationId % IdsPerYear);
            if (request.buttonId == Collect && taken?.Price.TryGetValue(Price.Gems, out int paid) == true)
                call.GiveBackPrepaid(paid);
            return new();
        }
        if (request.notificationId == GameNotificationData.OfFriends)
        {
            call.Player.ToldOfFriends = call.Now;
            return new();
        }

        var (id, rule) = Due(call).FirstOrDefault(message => message.Id == request.notificationId);
        if (rule is null) throw new Refusal("There is no such message.");
        call.Player.SeenNotifications.Add(id);
        if (rule.Id == LeftoversRule) (call.Player.Leftovers, call.Player.LeftoversTaken) = ([], call.Player.LeftoversTaken + 1);
        else if (request.buttonId != Collect)
        {
            // The game may have been cut off between payment and claim, and now the player no longer wants it.
            if (rule.Price.TryGetValue(Price.Gems, out int prepaid)) call.GiveBackPrepaid(prepaid);
            return new();
        }

        if (rule.Price.TryGetValue(Price.Gems, out int gems)) call.TakePrepaid(gems);
        else if (rule.Price.ContainsKey(Price.Ads)) call.TakeAds();
        return new()
        {
            songDetails = call.DetailsOrNone(call.Grant(rule.Gives)),
            diamonds = rule.Gives.GetValueOrDefault(Goods.Gems),
            rewards = rule.Gives.Widened(),
        };
    }

    [Answers(Packet.News)]
    public static NewsResponse News(Call call) => new()
    {
        newsDetailslList =
            [
                .. call.Economy.Messages.News.Select(news => new NewsDetails
                {
                    title = news.Title,
                    description = [.. news.Paragraphs],
                    availableAt = new DateTimeOffset(news.Day, default, default).ToUnixTimeMilliseconds(),
                }),
            ],
    };

    [Answers(Packet.Emojie)]
    public static EmojieResponse Emojis(Call call) => new()
    {
        emojiesList =
        [
            .. call.Economy.Messages.Emojis.Select(emoji =>
                new EmojieDetails { id = emoji.Id, name = emoji.Name, imageUrl = call.Url(Pictures.AvatarPath(emoji.Avatar)) }),
        ],
    };

    static IEnumerable<(int Id, NotificationRule Rule)> Due(Call call) =>
        call.Options.SendsMessages ? Written(call).Concat(Leftovers(call.Player)) : [];

    /// <summary>An offer waits until the player has what it costs.</summary>
    static bool CanPay(Call call, Price price) =>
        call.Player.Balance(Goods.Gems) >= call.LeftToPay(price.GetValueOrDefault(Price.Gems))
            && (!price.ContainsKey(Price.Ads) || Ads.AreLeft(call));

    static IEnumerable<(int Id, NotificationRule Rule)> Written(Call call) =>
        from rule in call.Economy.Messages.Notifications
        where rule.FromVisit <= call.Player.LobbyVisits && !(rule.AfterLastSong && call.SongsToGet > 0)
        let id = IdOn(DateOnly.FromDateTime(call.Now.UtcDateTime), rule)
        where id is not null && !call.Player.SeenNotifications.Contains(id.Value)
        select (id.Value, rule);

    static IEnumerable<(int Id, NotificationRule Rule)> Leftovers(Player player)
    {
        if (player.Leftovers.Count == 0) yield break;
        yield return (IdsPerYear * (player.LeftoversTaken + 1) + LeftoversRule, new NotificationRule(
            LeftoversRule, 0, "ID_EVENTS_LEFTOVERS", "ID_EVENTS_LEFTOVERSTEXT", player.Leftovers, []));
    }

    /// <summary>None on days on which the message does not come.</summary>
    static int? IdOn(DateOnly today, NotificationRule rule)
    {
        if (rule.Days is not [var from, var to]) return rule.Id;
        string day = $"{today:MM-dd}";
        bool comes = string.CompareOrdinal(day, from) >= 0 && string.CompareOrdinal(day, to) <= 0;
        return comes ? IdsPerYear * today.Year + rule.Id : null;
    }

    /// <summary>The type of the button that leads to the message's page.</summary>
    static string LinkOf(NotificationRule rule) => $"Page{rule.Id}";

    /// <summary>A message shows one reward, so that several come as a package.</summary>
    static RewardProductInfo? Together(List<RewardProductInfo> rewards) => rewards.Count <= 1
        ? rewards.FirstOrDefault()
        : new() { productType = "PACKAGE", quantity = 1, rewardProductList = rewards };

    // Titles and messages are ids of the game's text table.
    static GameNotificationData Describe(Call call, int id, NotificationRule rule) => new()
    {
        notificationId = id,
        priorityOrder = rule.Id,
        title = rule.Title,
        titleKey = rule.Title,
        message = rule.Message,
        messageKey = rule.Message,
        imageurl = rule.Picture is { } song ? call.Url(call.Song(song).CoverPath) : null,
        rewardType = rule.Gives.ContainsKey(Goods.Gems) ? NotificationRewardType.GEMS
            : rule.Gives.Count > 0 ? NotificationRewardType.CHEST : NotificationRewardType.NONE,
        rewardProduct = Together([.. call.Describe(rule.Gives).Select(reward => reward.rewardProductInfo!)]),
        price = rule.Price.ContainsKey(Price.Gems) ? call.LeftToPay(rule.Price[Price.Gems]) : rule.Price.Values.FirstOrDefault(),
        priceType = rule.Price.ContainsKey(Price.Gems) ? GameNotificationData.ForGems
            : rule.Price.ContainsKey(Price.Ads) ? GameNotificationData.ForVideo : "",
        buttons =
        [
            rule.Gives.Count > 0
                ? new()
                {
                    buttonId = Collect,
                    type = ButtonData.Collect,
                    name = rule.Price.ContainsKey(Price.Ads) ? "ID_WATCH_AD" : "ID_DAILYREWARD_COLLECT",
                }
                : new() { buttonId = Cancel, type = LinkOf(rule), name = "ID_MESSAGE_READMORE" },
            .. rule.Price.Count > 0 || rule.Gives.Count == 0
                ? [new() { buttonId = Cancel, type = ButtonData.Cancel, name = "ID_NOT_NOW" }]
                : Array.Empty<ButtonData>(),
        ],
    };
}
