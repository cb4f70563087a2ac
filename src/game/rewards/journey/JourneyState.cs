using ProductReward;
using Quillon;

/// <summary>The levels of the player's journey, the first level first.</summary>
public sealed class JourneyState : UserBaseState
{
    public List<JourneyDetails> journeyList = [];

    public void OnUpdateJourneyRequest(JourneyResponse? answer)
    {
        if (answer is { isOffline: false }) journeyList = answer.journeyList ?? [];
    }

    /// <summary>The boxes that wait to be collected.</summary>
    public int WaitingBoxes(UserProfileState profile) => journeyList.Sum(level => level.rewardBoxesList?.Count(
        box => !box.collected && box.countForLevelUp <= profile.GetUserProgress(level.levelupBy)) ?? 0);

    /// <summary>What the player gets on reaching the levels. Of several song slots it says how many there are.</summary>
    public static List<RewardProductInfo> GiftsOf(params IEnumerable<JourneyDetails> levels) =>
        GiftsOf(levels.SelectMany(level => level.rewardDataList ?? []));

    /// <summary>What is in the rewards together, each thing once.</summary>
    public static List<RewardProductInfo> GiftsOf(IEnumerable<RewardData> rewards)
    {
        List<RewardProductInfo> gifts = [];
        foreach (var gift in rewards.Select(each => each.rewardProductInfo))
        {
            if (gift is null) continue;
            if (gifts.Find(each => (each.displayName, each.productId) == (gift.displayName, gift.productId)) is { } same)
                same.quantity += gift.quantity;
            else gifts.Add(Json.Copy(gift));
        }
        return gifts;
    }

    /// <summary>What the levels bring to the store, except what the player has already.</summary>
    public static List<SongItem> SongsToGet(IEnumerable<JourneyDetails> levels)
    {
        var catalogue = UserStates.Read<SongsCollectionState>();
        return
        [
            .. levels.SelectMany(level => level.songs ?? []).Select(song => catalogue.CreateSongItemWithSongID(song.songId))
                .OfType<SongItem>().Where(song => !song.owned),
        ];
    }

    /// <summary>Says how many songs are new, as the id of a text that takes the number.</summary>
    public static string SongsText(int count) => count switch
    {
        0 => "ID_COMINGSOON",
        1 => "ID_JOURNEY_NEWSONG",
        _ => "ID_JOURNEY_NEWSONGS",
    };

    /// <summary>The list may have been fetched anew since the box was shown, so its id tells which one it is.</summary>
    public void MarkCollected(int boxId)
    {
        if (Boxes.FirstOrDefault(box => box.journeyId == boxId) is { } box) box.collected = true;
    }

    IEnumerable<BoxRewardDetails> Boxes => journeyList.SelectMany(level => level.rewardBoxesList ?? []);
}

public sealed class JourneyStateHandler : BaseStateHandler<JourneyState>;
