using Quillon;

// The friends whom the run has overtaken.
public sealed partial class ResultUIScreen
{
    /// <summary>How far the line about them moves down what lies below the score.</summary>
    const float BalancesDrop = 90, PlatesDrop = 74, WaysDrop = 54;

    OvertakenStrip overtaken = null!;

    /// <summary>On the button that leads to the friends on this song.</summary>
    Count overtakenCount = null!;

    bool awaitsFriends;

    void AskWhoWasOvertaken()
    {
        if (!Constants.EnableFriendsActivity || isTutorial || IsImported || !IsNewBest) return;
        awaitsFriends = true;
        var request = new FriendsSongLeaderboardRequest { songId = songDetail.songId };
        this.CallApi<FriendsSongLeaderboardResponse>(request, answer =>
        {
            awaitsFriends = false;
            if (answer.Succeeded) ShowOvertaken(answer.friendsLeaderboard ?? []);
        });
    }

    void ShowOvertaken(List<FriendsSongLeaderboard> board)
    {
        var friends = board.Where(row => !LeaderBoardItem.IsOwn(row) && row.bestScore > 0
                && row.bestScore >= previousBest && row.bestScore < currentGameScoreData.currentScore)
            .OrderByDescending(row => row.bestScore).ToList();
        overtakenCount.Show(friends.Count);

        // Once there are buttons to press, nothing moves any more.
        if (friends.Count == 0 || exitButtonParent.Node.Active) return;
        overtaken.Show(friends);
        rewards.Node.At("Balances")!.Band(Anchor.Top, -944 - BalancesDrop, CollectableHolder.Height);
        FitPlates();
    }
}
