using ProductReward;

namespace Quillon;

/// <summary>Claims the chests that the player opens, and hands over together what was in them.</summary>
static class Journeyboxrewardpanel
{
    public static void Collect(params List<JourneyReward> chests)
    {
        List<BoxRewardDetails> boxes = [.. chests.SelectMany(chest => chest.Waiting)];
        List<(BoxRewardDetails Box, JourneyRewardCollectResponse? Answer)> answers = [];
        foreach (var chest in chests) chest.OnAsked();
        foreach (var box in boxes)
        {
            Constants.CallApi<JourneyRewardCollectResponse>(new JourneyRewardCollectRequest { journeyId = box.journeyId }, answer =>
            {
                if (answer is { HasResponseSucceeded: true }) Book(box);
                answers.Add((box, answer));
                if (answers.Count < boxes.Count) return;
                foreach (var chest in chests) chest.OnAnswered();

                // The player may have left, but the boxes are collected all the same. A profile that has come since then may know of
                // some of them.
                var given = answers.FindAll(each => IsGiven(each.Answer)).ConvertAll(each => (each.Box, each.Answer!));
                var from = chests.FindLast(chest => chest != null && chest.Node.ActiveInHierarchy);
                if (from is null)
                {
                    if (NetworkUtils.IsConnected) UserProfileState.Fetch();
                    else Credit(given);
                }
                else if (given.Count > 0) Showboxes(given, from.Node);
                else TellFailure(answers.ConvertAll(each => each.Answer));
            });
        }
    }

    /// <summary>A box that had been collected before, perhaps on another device, gives nothing now.</summary>
    static bool IsGiven(JourneyRewardCollectResponse? answer) =>
        answer is { HasResponseSucceeded: true } and ({ isOffline: true } or { userBalanceRewardInfo: not null });

    /// <summary>Told once, and only when no box was opened: one that still waits speaks for itself.</summary>
    static void TellFailure(List<JourneyRewardCollectResponse?> answers)
    {
        int failed = answers.FindIndex(answer => answer is not { HasResponseSucceeded: true });
        if (failed < 0) return;
        if (answers[failed] is { } refusal) Constants.ShowError(refusal, null);
        else Constants.ShowNetworkError(null);
    }

    static void Book(BoxRewardDetails box)
    {
        box.collected = true;
        UserStates.Change<JourneyState>(journey => journey.MarkCollected(box.journeyId));
    }

    /// <summary>Hands over what was in the boxes. The balances change when it has flown to them.</summary>
    static void Showboxes(List<(BoxRewardDetails Box, JourneyRewardCollectResponse Answer)> given, Node from)
    {
        var rewards = JourneyState.GiftsOf(given.SelectMany(each => each.Box.rewardDataList ?? []));
        if (rewards.Count == 0)
        {
            Constants.ShowError(new("ID_POPUP_REWARDERROR", "ID_POPUP_REWARDLISTEMPTY", null), InfoIconType.TryAgainLater);
            return;
        }
        var balancesBefore = UserStates.Read<UserProfileState>().userBalance;
        ProductRewardManager.Instance.Hand(
            rewards.ConvertAll(reward => new RewardData { rewardProductInfo = reward }), from, Finish);

        void Finish()
        {
            // A profile that the server has sent since then knows of the boxes already.
            if (UserStates.Read<UserProfileState>().userBalance == balancesBefore) Credit(given);
            var songs = given.Where(each => each.Answer.gotSong).Select(each => each.Answer.song).OfType<SongDetails>().ToList();
            foreach (var song in songs) SongSelectionUIScreen.Savesong(song);
            if (songs.Count > 0) RewardBoxOpeningAnimation.Reveal(songs[0]);
        }
    }

    /// <summary>Without a connection the server books the boxes later, and the balances have to be right until then.</summary>
    static void Credit(List<(BoxRewardDetails Box, JourneyRewardCollectResponse Answer)> given) =>
        UserStates.Change<UserProfileState>(profile =>
        {
            foreach (var (key, amount) in given.SelectMany(each =>
                each.Answer.isOffline ? GoodsIn(each.Box) : each.Answer.userBalanceRewardInfo ?? []))
                if (profile.userBalance?.ContainsKey(key) == true) profile.userBalance[key] += amount;
        });

    /// <summary>The balances are named by a kind, or by a kind and a number, as in "POWERUP_3".</summary>
    static Dictionary<string, long> GoodsIn(BoxRewardDetails box) => (box.rewardDataList ?? [])
        .Select(reward => reward.rewardProductInfo).OfType<RewardProductInfo>()
        .ToDictionary(
            reward => $"{reward.productType}" + (string.IsNullOrEmpty(reward.optionalValue) ? "" : $"_{reward.optionalValue}"),
            reward => (long)reward.quantity);
}
