using Lyr;
using Lyr.Events;
using Lyr.UI;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>The menu's one screen.</summary>
public sealed class FirstMenu : BaseScreenUI<MainMenuScreenType>
{
    Label player = null!, songs = null!;

    public static void Build(Node parent)
    {
        var screen = parent.AddChild("FirstMenu").Stretch();
        screen.Backdrop();
        screen.Add(new FirstMenu
        {
            screenID = MainMenuScreenType.MainMenuPanel,
            player = screen.Text("PlayerName", "", TextStyle.Title).Band(Anchor.Top, -120, 120),
            songs = screen.Text("Songs", "", TextStyle.Body).Stretch(80, 300, 80, 300),
        }).Hidden();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Utils.EM.AddListener<LoadingCompleteEvent>(OnLoaded);
    }

    protected override void OnDisabled() => Utils.EM.RemoveListener<LoadingCompleteEvent>(OnLoaded);

    // The same key closes an open popup, and must not then open this one.
    public override void OnBackKeyPressed()
    {
        if (Scenes.Find<UIPopupPanel>() == null) Constants.AskToLeave();
    }

    void OnLoaded(LoadingCompleteEvent _)
    {
        player.Text = UserStates.Read<UserProfileState>().userName ?? "";
        songs.Text = string.Join('\n', UserStates.Read<SongsCollectionState>().songMetaDetails.Values.Select(song => song.songName));
    }
}
