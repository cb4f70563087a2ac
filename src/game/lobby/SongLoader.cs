namespace Quillon;

/// <summary>Lives on the loading screen, gives its bar the song's colour, and tells the run when the screen has gone.</summary>
public sealed class SongLoader : Component
{
    public static Action? Onloadingcomplete;

    public Shape? loadingBar;

    protected override void OnEnabled()
    {
        Constants.isSongLoaderEnabled = true;
        if (Constants.isGamePlayBtnClicked && loadingBar is not null)
            (loadingBar.Fill, loadingBar.Color) = (null, Constants.currentSongColor);
    }

    protected override void OnDisabled()
    {
        Onloadingcomplete?.Invoke();
        Onloadingcomplete = null;
        Constants.isSongLoaderEnabled = false;
    }
}
