namespace Quillon.Server;

/// <summary>The ladder of levels and the boxes on the way. Levels themselves are paid by the <see cref="Wallet"/>.</summary>
static class Journey
{
    // A level's id is its number; its boxes follow as 101, 102 and so on, so that no two ids are alike.
    const int BoxIdsPerLevel = 100;

    [Answers(Packet.Journey)]
    public static JourneyResponse Show(Call call) => new()
    {
        journeyList =
        [
            .. call.Economy.Journey.Select((level, index) => new JourneyDetails
            {
                journeyId = index + 1,
                venueId = index + 1,
                features = level.Brings,
                rewardDataList = call.Describe(level.Gives),
                levelupBy = Goods.Stars,
                countForLevelUp = level.Stars,
                star = level.Stars,
                rewardBoxesList = [.. BoxesOf(level, index).Select(each => Describe(call, each.Id, each.Box))],
                songs =
                [
                    .. level.Unlocks.Select(call.Song).Select(song =>
                        new JourneySongsDetails { songId = song.Id, name = song.Title, imageUrl = call.Url(song.CoverPath) }),
                ],
            }),
        ],
    };

    /// <summary>Games also send a level's id when its songs are looked at, and a box's id once for each card in it.</summary>
    [Applies(Packet.JourneyCollectReward)]
    public static JourneyRewardCollectResponse Collect(Call call, JourneyRewardCollectRequest request)
    {
        var player = call.Player;
        if (request.journeyId >= 1 && request.journeyId <= call.Economy.Journey.Length) return new();

        var box = call.Economy.Journey.SelectMany(BoxesOf).FirstOrDefault(each => each.Id == request.journeyId).Box
            ?? throw new Refusal("There is no such box.");
        Refusal.Unless(player.Balance(Goods.Stars) >= box.Stars, "This box has not been reached.");
        if (!player.CollectedBoxes.Add(request.journeyId)) return new();

        var song = call.Grant(box.Gives);
        return new()
        {
            gotSong = song != null,
            song = call.DetailsOrNone(song),
            diamonds = box.Gives.GetValueOrDefault(Goods.Gems),
            userBalanceRewardInfo = box.Gives.Widened(),
        };
    }

    static IEnumerable<(int Id, BoxRule Box)> BoxesOf(LevelRule level, int index) =>
        level.Boxes.Select((box, place) => ((index + 1) * BoxIdsPerLevel + place + 1, box));

    static BoxRewardDetails Describe(Call call, int id, BoxRule box) => new()
    {
        journeyId = id,
        countForLevelUp = box.Stars,
        star = box.Stars,
        reached = call.Player.Balance(Goods.Stars) >= box.Stars,
        collected = call.Player.CollectedBoxes.Contains(id),
        diamonds = box.Gives.GetValueOrDefault(Goods.Gems),
        reward = box.Gives.Keys.FirstOrDefault(),
        boxDetails = [],
        rewardDataList = call.Describe(box.Gives),
    };
}
