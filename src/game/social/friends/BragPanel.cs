using System.Collections;
using Quillon.AppEvents;
using Quillon.UI;

namespace Quillon;

/// <summary>A sheet with the player's friends on the current song, and above them the player, who can brag to those below.</summary>
public sealed class BragPanel : Component
{
    const float Height = 1500, OwnTop = 190, OwnHeight = 152;

    const float ClimbSeconds = 1.1f;

    /// <summary>What the player has just scored.</summary>
    public int currentscore;

    /// <summary>The player's best before that. The first look at the friends then shows the climb past them.</summary>
    public int? ClimbsFrom;

    SelfClosingDialog sheet = null!;
    LeaderBoardItem player = null!;
    PlayerSongLeaderboard songFriendsLeaderBoard = null!;
    FriendsFoot foot = null!;
    Image waiting = null!;
    Empty failure = null!;
    SongDetails? songDetails;

    /// <param name="parent">What the sheet lies over.</param>
    /// <param name="play">Begins another run of the song.</param>
    /// <param name="findFriends">Leads to the page of friends.</param>
    public static BragPanel AddTo(Node parent, Action play, Action findFriends)
    {
        var sheet = SelfClosingDialog.OnSheet(parent, "BragPanel", "", Height);
        var panel = new BragPanel
        {
            sheet = sheet,
            player = LeaderBoardItem.AddTo(sheet.Card, "Own").Band(Anchor.Top, -OwnTop, OwnHeight, Places.Margin - 6),
            songFriendsLeaderBoard = PlayerSongLeaderboard.AddTo(sheet.Card, "Friends")
                .Stretch(top: OwnTop + OwnHeight + 26, bottom: FriendsFoot.Height),
            foot = FriendsFoot.AddTo(sheet.Card, play, findFriends),
            waiting = sheet.Card.Spinner("Waiting"),
            failure = sheet.Card.Empty("Failure", "wifi-slash", "ID_POP_NETWORKERRORDES1", "ID_RETRY"),
        };
        panel.failure.Action!.OnClick.Add(panel.CallOnEnable);
        return sheet.Node.Add(panel);
    }

    /// <summary>Opens the sheet with the song's board as it is now.</summary>
    public void Open(int score)
    {
        currentscore = score;
        sheet.Open();
        CallOnEnable();
    }

    void CallOnEnable()
    {
        Utils.EventAsync(new GetCurrentSongEvent(song => songDetails = song));
        if (songDetails is not { } asked) return;
        sheet.Head!.Title.Show(SongTitles.TitleOf(asked));
        ShowOwn(null, []);
        foot.Node.Active = songFriendsLeaderBoard.Node.Active = failure.Node.Active = false;
        waiting.Node.Active = true;
        this.CallApi<FriendsSongLeaderboardResponse>(new FriendsSongLeaderboardRequest { songId = asked.songId }, answer =>
        {
            if (songDetails != asked) return;
            waiting.Node.Active = false;
            if (answer.Succeeded) GetSongsLeaderBoardRes(answer.friendsLeaderboard ?? []);
            else failure.Node.Active = true;
        });
    }

    void GetSongsLeaderBoardRes(List<FriendsSongLeaderboard> rows)
    {
        var own = rows.Find(LeaderBoardItem.IsOwn);
        ShowOwn(own, rows);
        var friends = rows.FindAll(row => row != own);
        songFriendsLeaderBoard.Node.Active = true;
        songFriendsLeaderBoard.SetDetails(songDetails!.songId, Math.Max(currentscore, own?.bestScore ?? 0));
        songFriendsLeaderBoard.Initialization(friends);
        foot.Show(friends.Count > 0);

        if (ClimbsFrom is not { } before) return;
        ClimbsFrom = null;
        int old = SongLeaderBoardItem.PlaceOf(before, friends), place = SongLeaderBoardItem.PlaceOf(currentscore, friends);
        if (place < old) Run(Climb(old, place));
    }

    /// <summary>The player's row comes up past the friends, and its place counts up to the new one.</summary>
    IEnumerator Climb(int old, int place)
    {
        var rect = player.Node.Rect;
        var target = rect.AnchoredPosition;
        player.Node.MoveToFront();
        for (float time = 0; time < ClimbSeconds; time += Time.Delta)
        {
            float share = Ease.OutQuad.At(time / ClimbSeconds);
            rect.AnchoredPosition = target - new Vector2(0, (1 - share) * Math.Min(old - place, 4) * OwnHeight);
            player.Row.Rank.Show($"{old + (int)MathF.Round(share * (place - old))}");
            yield return null;
        }
        rect.AnchoredPosition = target;
        player.Row.Rank.Show($"{place}");
    }

    /// <summary>Until the server has told, or when it has no finished run of the player's, this run is what there is.</summary>
    void ShowOwn(FriendsSongLeaderboard? own, List<FriendsSongLeaderboard> rows)
    {
        var profile = UserStates.Read<UserProfileState>();
        own ??= new() { userId = AppNetController.Getuserid, bestScore = currentscore, venue = profile.userVenue };
        own.userName = profile.userName;
        player.AssignData(own, rows.Count == 0 ? 0 : SongLeaderBoardItem.PlaceOf(own.bestScore, rows));
    }
}
