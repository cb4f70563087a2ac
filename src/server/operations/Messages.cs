namespace Quillon.Server;

/// <summary>Notifications with their gifts and offers, news and emojis.</summary>
static class Messages
{
    const int Collect = 1, Cancel = 2;

    /// <summary>The lobby tells how often it has been visited; the popup then asks again without, and gets the same.</summary>
    [Applies(Packet.GameNotification)]
    public static GameNotificationResponse Notifications(Call call)
    {
        var player = call.Player;
        if (int.TryParse(call.Attribute("LOBBY_VISIT_COUNT"), out int visits))
            player.LobbyVisits = Math.Max(player.LobbyVisits, visits);
        return new() { gameNotificationDatas = [.. Due(call).Select(rule => Describe(call, rule))], attributes = [] };
    }

    /// <summary>Whichever button was pressed, the notification does not come again.</summary>
    [Applies(Packet.ClaimNotificationReward)]
    public static ClaimNotificationRewardResponse Claim(Call call, ClaimNotificationRewardRequest request)
    {
        if (call.Player.SeenNotifications.Contains(request.notificationId)) return new();

        var rule = Due(call).FirstOrDefault(each => each.Id == request.notificationId)
            ?? throw new Refusal("There is no such message.");
        call.Player.SeenNotifications.Add(rule.Id);
        if (request.buttonId != Collect) return new();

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
                .. call.Economy.Messages.News.Select(news =>
                    new NewsDetails { title = news.Title, description = [.. news.Paragraphs] }),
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

    static IEnumerable<NotificationRule> Due(Call call) => call.Economy.Messages.Notifications
        .Where(rule => rule.FromVisit <= call.Player.LobbyVisits && !call.Player.SeenNotifications.Contains(rule.Id));

    // Texts are their own keys. A label that looks them up shows them only if the text table has a row of that name.
    static GameNotificationData Describe(Call call, NotificationRule rule) => new()
    {
        notificationId = rule.Id,
        priorityOrder = rule.Id,
        title = rule.Title,
        titleKey = rule.Title,
        message = rule.Message,
        messageKey = rule.Message,
        rewardType = rule.Gives.ContainsKey(Goods.Gems) ? NotificationRewardType.GEMS : NotificationRewardType.CHEST,
        rewardProduct = call.Describe(rule.Gives).FirstOrDefault()?.rewardProductInfo,
        price = rule.Price.ContainsKey(Price.Gems) ? call.LeftToPay(rule.Price[Price.Gems]) : rule.Price.Values.FirstOrDefault(),
        priceType = rule.Price.ContainsKey(Price.Gems) ? "Gems" : rule.Price.ContainsKey(Price.Ads) ? "Ad" : "",
        buttons =
        [
            new() { buttonId = Collect, type = "Collect", name = "Collect" },
            .. rule.Price.Count > 0 ? [new() { buttonId = Cancel, type = "Cancel", name = "Cancel" }] : Array.Empty<ButtonData>(),
        ],
    };
}
