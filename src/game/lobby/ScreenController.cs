using Lyr;
using Lyr.GameEvents;

namespace Quillon;

/// <summary>
/// Switches the menu's main screens by their place in the bottom bar, and plays songs that have no card of their own.
/// </summary>
public sealed class ScreenController : Component
{
    public static ScreenController? instance;

    SongPreview preview = null!;

    public void ToggleScreens(int ind) => Utils.EventSync(new UIScreenEvent((int)HUDScreenUI.instance!.buttonOrder[ind]));

    /// <summary>Lets a song be heard in place of what plays. Without a connection it stays silent.</summary>
    public void PlaySong(SongDetails song)
    {
        if (!NetworkUtils.IsConnected) return;
        preview.Song = song;
        preview.PlayUnasked();
    }

    public void StopAudio() => preview.Stop();

    protected override void OnWake()
    {
        instance = this;
        preview = Node.Add<SongPreview>();
    }
}
