namespace Quillon;

/// <summary>Lives on the loading screen, and tells a run when that has gone.</summary>
public sealed class SongLoader : Component
{
    public static Action? Onloadingcomplete;

    protected override void OnEnabled() => Constants.isSongLoaderEnabled = true;

    protected override void OnDisabled()
    {
        Onloadingcomplete?.Invoke();
        Onloadingcomplete = null;
        Constants.isSongLoaderEnabled = false;
    }
}
