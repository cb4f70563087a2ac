namespace Quillon.Server;

/// <summary>The lobby's cases, which coins fill, and the boxes, which the cases' cards fill with a song in the end.</summary>
static class Cases
{
    [Answers(Packet.CurrentReward)]
    public static CurrentRewardResponse Show(Call call) => new()
    {
        lobbyRewardsConfigs = [.. call.Player.Cases.Select(held => Describe(call, held))],
        attributes =
        [
            .. call.Player.Cases.Where(held => held.UnlockedBy != null)
                .Select(held => new Attributes($"{held.Id}", $"{held.UnlockedBy}")),
        ],
    };

    /// <summary>The timer starts by itself when the case is full, so this only confirms that it has.</summary>
    [Answers(Packet.UnlockReward)]
    public static void ConfirmTimer(Call call, RewardUnlockRequest request) => Full(call, request.rewardId);

    [Applies(Packet.RewardUnlockedMode)]
    public static void Unlock(Call call, RewardUnlockedModeRequest request)
    {
        if (WasOpened(call, request.rewardId)) call.GiveBackPrepaid(RuleOf(call, request.rewardId).Price);
        else Unlock(call, Full(call, request.rewardId), request.unlockedMode);
    }

    [Applies(Packet.OpenReward)]
    public static OpenRewardResponse Open(Call call, OpenRewardReqest request)
    {
        var held = Full(call, request.rewardId);
        var rule = RuleOf(call, held.Id);
        Unlock(call, held, request.unlockMode);
        call.Player.Cases.Remove(held);
        Deal(call);

        var answer = new OpenRewardResponse();
        var song = rule.Cards > 0 ? AddCards(call, rule.Cards, answer) : NextSong(call);
        if (song != null) answer.songDetails = call.DetailsOrNone(call.Grant(Goods.Of(song.Key)));
        if (song == null || rule.Cards > 0) answer.diamonds = rule.Diamonds;
        call.Grant(Goods.Of(Goods.Gems, answer.diamonds));
        return answer;
    }

    /// <summary>Opening has paid the case out, whatever the game believes was in it.</summary>
    [Answers(Packet.ClaimReward)]
    public static void ConfirmOpened(Call call, ClaimRewardRequest request) =>
        Refusal.Unless(WasOpened(call, request.rewardId), "This case has not been opened.");

    /// <summary>Opening has put the cards into their box too; cards that a game claims on top of that do not count.</summary>
    [Answers(Packet.UpdateBoxCards)]
    public static UpdateRewardCardsResponse ConfirmCards(Call call) => new() { gotSong = false };

    [Answers(Packet.Boxes)]
    public static BoxesResponse Boxes(Call call)
    {
        var boxes = call.Economy.Categories.Select((category, index) => new BoxDetails
        {
            id = index + 1,
            genre = index + 1,
            name = category,
            presentFillCount = call.Player.Cards.GetValueOrDefault(category),
            requriredFillCount = call.Economy.Rewards.CardsPerBox,
            songsInBox = [.. SongsLeftIn(call, category).Select(call.Details)],
        }).Where(box => box.songsInBox!.Count > 0).ToLookup(box => box.presentFillCount > 0);
        return new()
        {
            userBoxes = [.. boxes[true]],
            availableInVenue = [new() { venueNum = call.Player.Level, boxDetails = [.. boxes[false]] }],
        };
    }

    public static void Deal(Call call)
    {
        while (call.Player.Cases.Count < call.Economy.Rewards.CaseSlots)
            call.Player.Cases.Add(new Case { Id = ++call.Player.CasesDealt });
    }

    /// <summary>Counts a run's coins towards the case that the game names, and what is left over towards the others.</summary>
    public static void Fill(Call call, int first, int coins)
    {
        foreach (var held in call.Player.Cases.Where(held => held.FullSince == null).OrderBy(held => held.Id != first))
        {
            var rule = RuleOf(call, held.Id);
            int share = Math.Clamp(rule.Coins - held.Coins, 0, coins);
            held.Coins += share;
            coins -= share;
            if (held.Coins >= rule.Coins) held.FullSince = call.Now;
        }
    }

    /// <summary>One that the player wishes for, or else the easiest to unlock. None is left for who owns them all.</summary>
    static Song? NextSong(Call call) =>
        Wishes.Of(call).Intersect(SongsLeft(call)).Concat(SongsLeft(call)).FirstOrDefault();

    /// <summary>The songs that a box of the category may give, the easiest to unlock first.</summary>
    static IEnumerable<Song> SongsLeftIn(Call call, string category) =>
        SongsLeft(call).Where(song => song.Categories.Contains(category));

    // What an event gives away would be a poor prize.
    static IEnumerable<Song> SongsLeft(Call call) => call.Economy.Songs.OrderBy(call.Economy.LevelOf)
        .Where(song => !call.Player.Owns(song.Id) && call.GiverOf(song) == null);

    static CaseRule RuleOf(Call call, int id) => call.Economy.Rewards.Cases.Rotation(id - 1, 1)[0];

    static bool WasOpened(Call call, int id) =>
        id >= 1 && id <= call.Player.CasesDealt && call.Player.Cases.All(held => held.Id != id);

    static DateTimeOffset? OpeningOf(Call call, Case held) => held.FullSince?.AddHours(RuleOf(call, held.Id).Hours);

    static Case Full(Call call, int id) =>
        call.Player.Cases.Find(held => held.Id == id && held.FullSince != null)
            ?? throw new Refusal("This case is not full yet.");

    static void Unlock(Call call, Case held, string? mode)
    {
        var (by, rule) = (ModeOf(mode), RuleOf(call, held.Id));
        if (held.UnlockedBy != null || call.Now >= OpeningOf(call, held))
        {
            // While the player was paying, it may have opened by itself, or on his other machine.
            held.UnlockedBy ??= by;
            call.GiveBackPrepaid(rule.Price);
            return;
        }

        Refusal.Unless(by != UnlockMode.TIMER, "This case's time has not come.");
        held.UnlockedBy = by;
        if (by == UnlockMode.GEMS) call.TakePrepaid(rule.Price);
        else call.TakeAds();
    }

    static UnlockMode ModeOf(string? name) => name?.ToUpperInvariant() switch
    {
        nameof(UnlockMode.GEMS) => UnlockMode.GEMS,
        nameof(UnlockMode.WATCHAD) => UnlockMode.WATCHAD,
        _ => UnlockMode.TIMER,
    };

    // Cards go to the fullest box that still holds a song, so that one fills before long.
    static Song? AddCards(Call call, int count, OpenRewardResponse answer)
    {
        var cards = call.Player.Cards;
        var open = call.Economy.Categories.Where(category => SongsLeftIn(call, category).Any());
        if (open.MaxBy(cards.GetValueOrDefault) is not { } box) return null;

        answer.cardsInfo.Add(new RewardCardsInfo { cardGenre = box, count = count });
        int full = Math.DivRem(cards.GetValueOrDefault(box) + count, call.Economy.Rewards.CardsPerBox, out int left);
        cards[box] = left;
        return full > 0 ? SongsLeftIn(call, box).First() : null;
    }

    static LobbyRewardsConfig Describe(Call call, Case held)
    {
        var rule = RuleOf(call, held.Id);
        var opening = OpeningOf(call, held);
        int price = call.LeftToPay(rule.Price);
        return new LobbyRewardsConfig
        {
            rewardId = held.Id,
            rewardType = $"{(rule.Cards > 0 ? RewardTypes.CARD : RewardTypes.WISHLIST)}",
            coinsToUnlock = rule.Coins,
            currentCoins = held.Coins,
            diamondsToUnlock = price,
            rewardTime = rule.Hours,
            unlockTs = opening?.UtcDateTime.ToString("o") ?? "",
            modeEnabled = opening == null ? [0, 0] : price > 0 ? [1, 1] : [0, 1],
            rewardStatus = held.UnlockedBy != null || call.Now >= opening ? RewardStatus.CLAIM
                : opening != null ? RewardStatus.UNLOCKED
                : held == call.Player.Cases.Find(other => other.FullSince == null) ? RewardStatus.INPROGRESS
                : RewardStatus.IDLE,
        };
    }
}
