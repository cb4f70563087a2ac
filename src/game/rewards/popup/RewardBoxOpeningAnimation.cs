using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>Reveals a song that was won: a chest opens, and the song rises from it. Then the lobby has it in front.</summary>
public sealed partial class RewardBoxOpeningAnimation : Component, IBackKeyTarget
{
    const string OpeningClip = "BoxAnim_01";

    SongDetails? currentSong;
    Action<bool>? songcollected;

    /// <summary>Opens the chest for a song that the server has given to the player.</summary>
    /// <param name="song">The song won.</param>
    /// <param name="songcollected">Hears, once the player goes on, whether the lists of songs could be fetched again.</param>
    public static void Reveal(SongDetails song, Action<bool>? songcollected = null)
    {
        Afterimage.Show();
        HUDScreenUI.instance.OrNull()?.EnableHudPanel(false);
        var box = Content.Load<Template>(TemplatePath)!.Make().Get<RewardBoxOpeningAnimation>()!;
        box.SetCollectButton(false);
        box.songCover.FetchCover(song, ImageResolutionType.JourneySongAlbumArt, isWanted: () => true);
        box.AssignData(song, null, songcollected);
    }

    /// <param name="song">The song won.</param>
    /// <param name="cover">None leaves the picture as it is.</param>
    /// <param name="songcollected">See <see cref="Reveal"/>.</param>
    public void AssignData(SongDetails song, Texture? cover, Action<bool>? songcollected)
    {
        (currentSong, this.songcollected) = (song, songcollected);
        songName.ShowTitleOf(song);
        singerName.Text = song.singerName ?? "";
        if (cover != null) songCover.ShowCover(cover);
        if (HUDScreenUI.instance.OrNull() is { } shell)
        {
            Run(APIManager.instance.GetSongURLS(
                song.songId, clip => shell.Preview(song, clip), songurl: song.jsonURL, quiet: true));
        }
        Run(Open());
    }

    public void SetCollectButton(bool show) => continueButton.Node.Active = show;

    public void OnBackKeyPressed()
    {
        if (continueButton.Node.Active) Continue();
    }

    protected override void OnWake() => Lyr.UI.UIUtil.AddButtonListener(continueButton, _ => Continue());

    IEnumerator Open()
    {
        BoxOpeningAnim.Play(OpeningClip);
        Utils.EventAsync(new UnlockItemEvent());
        yield return Wait.Until(() => !BoxOpeningAnim.IsPlaying);
        SetCollectButton(true);
    }

    void Continue()
    {
        if (currentSong is null) return;
        Utils.EventSync(new UIEvent(-1, continueButton.Node.Name, continueButton.Node.Position));

        var lobby = MainMenuUIScreen.instance.OrNull();
        if (lobby is not null) lobby.UpdateSongDetails(songcollected);
        else songcollected?.Invoke(false);
        if (SongSelectionManager.instance.OrNull() is { } lobbySongs) lobbySongs.BoxOpenSong(currentSong);
        else Utils.EventAsync(new SetCurrentSongEvent(currentSong));
        HUDScreenUI.instance.OrNull()?.EnableHudPanel(true);

        // A screen that is left leaves the chest's picture over the lobby by itself.
        if (MenuScreenUIController.instance?.GetActiveScreenId() == (int)MainMenuScreenType.MainMenuPanel) Afterimage.Show();
        else Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.MainMenuPanel));
        Node.Destroy();
    }
}
