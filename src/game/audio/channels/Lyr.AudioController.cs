using Lyr.Audio;
using Lyr.Data;

namespace Lyr;

/// <summary>The base of controllers that play the sounds of a playlist.</summary>
public abstract class AudioController : Controller
{
    /// <summary>None until a playlist has loaded. It is never updated: its fades would end next to silence.</summary>
    public IAudioSystem? audioSystem { get; private set; }

    public override void Release() => audioSystem?.StopAll();

    public void LoadPlayList(string bundleKey, string path, Action<bool>? callback) =>
        Utils.EventAsync(new LoadScriptableObjectEvent(bundleKey, path, asset =>
        {
            if (asset is AudioPlayList playList)
            {
                var system = new AudioSystem();
                system.Initialize();
                system.SetPlayList(playList);
                audioSystem = system;
            }
            else
            {
                Log.Print($"Unable to find Play List : {path}");
            }
            callback?.Invoke(asset is AudioPlayList);
        }));
}
