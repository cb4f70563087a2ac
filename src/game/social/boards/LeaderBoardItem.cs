using System.Runtime.CompilerServices;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>A player on any leaderboard. A list gives the same row to one player after the other.</summary>
public sealed class LeaderBoardItem : Component
{
    /// <summary>A climbing row covers so much of the remaining way in a second.</summary>
    const float SlideSpeed = 1.25f;

    const float Arrival = 0.1f;

    /// <summary>Makes the picture that the player has chosen so dark that white can be read on it.</summary>
    internal static readonly Color OwnTint = new(0.7f, 0.56f, 1);

    static readonly Color Glass = new(0.8f, 0.75f, 1);

    static readonly ConditionalWeakTable<Texture, ShapeFill> Tinges = [];

    public RankRow Row = null!;
    public BannerBorderSetup setup = null!;

    LeaderboardData? player;
    Vector2 targetPos;
    bool isMoving;

    public static LeaderBoardItem AddTo(Node parent, string name)
    {
        var row = parent.RankRow(name);
        row.Ground.Fit = PictureFit.Cover;
        return row.Node.Add(new LeaderBoardItem { Row = row, setup = BannerBorderSetup.AddTo(row.Portrait) });
    }

    /// <summary>Some servers mark the asker's row by this in place of an id.</summary>
    public static bool IsOwn(LeaderboardData row) => row.userId == AppNetController.Getuserid || row.userId == "12345";

    /// <summary>A row of the global board or of the friends'.</summary>
    public void AssignData(UserLeaderboard row) => Assign(row, row.rank, row.score);

    /// <summary>
    /// The player's own place among all. Name, level and score come from the profile, which knows of a run before the board does.
    /// </summary>
    public void AssignOwn(UserLeaderboard row, int limit = int.MaxValue)
    {
        var profile = UserStates.Read<UserProfileState>();
        AssignData(row);
        Row.Name.Text = profile.userName;
        Row.ShowLevel(profile.userVenue);
        Row.Score.Text = Constants.FormatNumbers(profile.totalScore);
        ShowPlace(row.rank, row.topPercentage, limit);
    }

    /// <summary>A row of a song's board.</summary>
    /// <param name="row">The player.</param>
    /// <param name="limit">Up to this place the board counts; whoever stands below sees the share of players above.</param>
    public void AssignSongMasteryItemData(SongMasteryLeaderboardData row, int limit)
    {
        Assign(row, row.rank, row.score);
        if (IsOwn(row)) ShowPlace(row.rank, row.topPercentage, limit);
    }

    /// <summary>A row of a tournament.</summary>
    public void AssignData(PlayerLeaderboardData row) => Assign(row, row.leaderboardRank, row.points);

    /// <summary>A row of a song in a tournament.</summary>
    public void AssignData(SongLeaderboardData row, int place) => Assign(row, place, row.score);

    /// <summary>A friend on a song; below 1 there is no place.</summary>
    public void AssignData(FriendsSongLeaderboard row, int place) => Assign(row, place, row.bestScore);

    /// <summary>The place, or the share of all players that are as good, for a player whom the list has no place for.</summary>
    public void ShowPlace(int rank, int topPercentage, int limit)
    {
        if (rank >= 1 && rank <= limit) Row.Rank.Show($"{rank}");
        else Row.Rank.Show("ID_TOP_PERC", Math.Max(1, topPercentage));
    }

    /// <summary>Puts the player's own row on a picture.</summary>
    public void ShowOwnGround(Texture picture) =>
        (Row.Ground.Sprite, Row.Ground.Fill, Row.Ground.Color) = (new Sprite(picture), null, OwnTint);

    /// <summary>Lets the row glide to another place in its parent.</summary>
    public void ChangePosition(float x, float y) => (targetPos, isMoving) = (new Vector2(x, y), true);

    protected override void OnStep()
    {
        if (!isMoving) return;
        var way = targetPos - Node.Rect.AnchoredPosition;
        isMoving = way.Length() >= Arrival;
        Node.Rect.AnchoredPosition = isMoving ? Node.Rect.AnchoredPosition + way * SlideSpeed * Time.Delta : targetPos;
    }

    void Assign(LeaderboardData row, int rank, long score)
    {
        player = row;
        bool isOwn = IsOwn(row);
        Row.Show(rank, isOwn);
        if (rank < 1) Row.Rank.Show("-");

        Row.Name.Text = isOwn && !string.IsNullOrWhiteSpace(row.userName)
            ? row.userName
            : ProfanityFilter.NameForOthers(row.userName);
        Row.ShowLevel(row.venue);
        Row.Score.Text = Constants.FormatNumbers(score);

        ShowGround(row, rank, isOwn);

        // Until the picture comes, the row must not show the player whom it showed before.
        Row.Portrait.Art.Texture = Portraits.Face;
        if (isOwn)
        {
            Utils.EventAsync(new GetProfilePicEvent(ShowPicture));
            setup.SetOwnBorder();
            return;
        }
        APIManager.instance.GetTextureForLeaderBoardUsers(row.userImgUrl, picture =>
        {
            if (this != null && player == row) ShowPicture(picture);
        });
        setup.SetBorder(row.userProfileBorder);
    }

    /// <summary>The player stands on the picture that he has chosen, others on a tinge of theirs, the first three on metal.</summary>
    void ShowGround(LeaderboardData row, int rank, bool isOwn)
    {
        Row.Ground.Sprite = null;
        if (rank is >= 1 and <= 3 && !isOwn) return;
        APIManager.instance.GetTextureForLeaderBoardUsers(row.userLeaderBoardBackground, picture =>
        {
            if (this == null || player != row) return;
            if (isOwn) ShowOwnGround(picture);
            else (Row.Ground.Fill, Row.Ground.Color) = (Tinges.GetValue(picture, TingeOf), Color.White);
        });
    }

    /// <summary>
    /// The picture's left and right, seen through glass. It looks like the picture there, with which software OpenGL would take
    /// half as long again for a full board.
    /// </summary>
    static ShapeFill TingeOf(Texture picture)
    {
        var small = picture.Scaled(6, 1);
        var colors = small.GetPixels();
        small.Destroy();
        return ShapeFill.Horizontal(Seen(colors[0]), Seen(colors[^1]));

        static Color Seen(Color color) => Color.Lerp(color * Glass, Color.White, 0.2f).WithAlpha(0.27f);
    }

    void ShowPicture(Texture? picture)
    {
        if (picture != null) Row.Portrait.Art.Texture = picture;
    }
}
