using Lyr;
using Lyr.UI;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// The menu's one screen: the balances, a card for each song with a play button below, and the same songs as a list.
/// </summary>
public sealed partial class FirstMenu : BaseScreenUI<MainMenuScreenType>
{
    /// <summary>Seconds that a card must rest before its song is fetched to be heard.</summary>
    const float PreviewDelay = 0.4f;

    const float PreviewLevel = 0.6f;

    List<SongItem> songs = [];
    int chosen;
    bool isLeaving;

    /// <summary>Shows what the stored states hold now, with the song that was chosen or played last in the middle.</summary>
    public void Refresh()
    {
        if (isLeaving) return;
        ShowBalances(UserStates.Read<UserProfileState>());
        string? wanted = songs.ElementAtOrDefault(chosen)?.songId ?? SaveManager.LastPlayedSongID;
        songs = FirstMenuSongs.All();
        ShowSongs();
        if (songs.Count == 0) return;

        int last = Math.Max(0, songs.FindIndex(song => song.songId == wanted));
        carousel.JumpTo(last);
        Choose(last);
        ScrollTo(last, seconds: 0);
    }

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        if (isLeaving) return;
        int row = rows.FindIndex(each => button.Node.IsWithin(each.Node));
        switch (button.Node.Name)
        {
            case "Language": languages.Open(); break;
            case "CloseLanguages": languages.Close(); break;
            case "Play": Play(chosen); break;
            case "PlayRow": Play(row); break;
            case var _ when row >= 0: carousel.TurnTo(row); Choose(row); break;
        }
    }

    public override void OnBackKeyPressed()
    {
        if (!isLeaving) Constants.AskToLeave();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        carousel.Turned += OnTurned;
        NetworkUtils.NetworkConnectionStatus += MarkRows;
    }

    protected override void OnDisabled()
    {
        carousel.Turned -= OnTurned;
        NetworkUtils.NetworkConnectionStatus -= MarkRows;
    }

    void OnTurned(int index)
    {
        Utils.EventAsync(new FileSelectEvent());
        Choose(index);
        ScrollTo(index, seconds: 0.3f);
    }

    // It becomes the current song only with the play button: each new current song costs a blurred backdrop.
    void Choose(int index)
    {
        chosen = index;
        APIManager.instance.HoldCurrentSongPoster(songs[index]);
        dots.Show(index, songs.Count);
        MarkRows();

        if (preview.IsPlaying && preview.Clip?.Name == songs[index].songId) return;
        preview.Stop();
        CancelCalls(Preview);
        After(PreviewDelay, Preview);
    }

    void Preview()
    {
        if (!NetworkUtils.IsConnected || songs[chosen].songId is not { } id) return;
        Run(APIManager.instance.GetSongStreamSong(id, clip =>
        {
            if (isLeaving || songs[chosen].songId != id) return;
            (preview.Clip, preview.Volume) = (clip, PreviewLevel * Constants.MusicVolume);
            preview.Play();
        }, progress: null));
    }

    void Play(int index)
    {
        if (index >= songs.Count || !FirstMenuSongs.Play(songs[index])) return;
        isLeaving = true;
        CancelCalls(Preview);
        preview.Stop();
    }
}
