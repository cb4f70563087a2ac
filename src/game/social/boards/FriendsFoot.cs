namespace Quillon;

/// <summary>The gold button below the friends on a song: another try at it, or the way to friends for who has none.</summary>
public sealed class FriendsFoot : Component
{
    public const float Height = 200;

    Button progressBtn = null!;
    Action play = null!, findFriends = null!;
    bool hasFriends;

    public static FriendsFoot AddTo(Node sheet, Action play, Action findFriends)
    {
        var button = sheet.PrimaryButton("Progress", "ID_PLAY", "play").Place(Anchor.Bottom, 0, 40, 600, 144);
        var foot = new FriendsFoot { progressBtn = button, play = play, findFriends = findFriends };
        button.OnClick.Add(foot.Progress);
        return button.Node.Add(foot).Hidden();
    }

    public void Show(bool friends)
    {
        hasFriends = friends;
        progressBtn.Show(friends ? "ID_PLAY" : "ID_BOARD_ADDFRIEND");
        progressBtn.Node.Get<ButtonBody>()!.Icon!.Sprite = Icon.Named(friends ? "play" : "user-plus");
        Node.Active = true;
    }

    void Progress()
    {
        if (hasFriends) play();
        else findFriends();
    }
}
