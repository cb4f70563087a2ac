using System.Collections;

namespace Quillon;

// The start-up music that the server has chosen.
public sealed partial class APIManager
{
    /// <summary>New music is downloaded only while this is set.</summary>
    public bool bgmactivated = true;

    static string MusicFolder => Path.Combine(Device.DataFolder, "Bgm");

    public void DownloadBgm() => bgmactivated = true;

    /// <summary>Calls back once, with the music if it is stored. If not, it is downloaded for the next start.</summary>
    public IEnumerator RequestBGM(string? bgmurl, Action<AudioClip?> clip)
    {
        yield return null;
        if (string.IsNullOrEmpty(bgmurl))
        {
            clip(null);
            yield break;
        }

        string path = Path.Combine(MusicFolder, TokenGenerator.ConvertStringTOHash(bgmurl) + ".mp3");
        var stored = File.Exists(path) ? AudioClip.Load(path) : null;
        if (stored is not null) yield return stored;
        clip(stored?.Result);
        if (stored?.Result != null) yield break;

        yield return Wait.Until(() => bgmactivated);
        var request = AudioRequest(bgmurl, "Bgm");
        yield return DownloadProgress(request.Send(), null, null);
        if (!request.Succeeded) yield break;

        // It was only decoded to see that it is a sound.
        request.Asset?.Destroy();
        yield return Background.Run(() =>
        {
            foreach (string old in Directory.Exists(MusicFolder) ? Directory.GetFiles(MusicFolder) : []) Disk.Delete(old);
            return Vault.TryReplace(path, request.Bytes);
        });
    }
}
