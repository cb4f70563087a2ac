using System.Collections;
using Lyr;

namespace Quillon;

// Where songs are kept: the last few decoded in memory, and all that were downloaded encrypted on disk.
public sealed partial class APIManager
{
    const string encryptedFolderName = "Encrypted";
    const string songClipTimeStampKey = "songClipTimeStampKey";
    const float CollectingDelay = 0.2f;

    /// <summary>The decoded songs, each named by its id, the oldest first.</summary>
    public readonly List<AudioClip> clips = [];

    /// <summary>The ids of the songs that come with the game.</summary>
    public readonly List<string> localsongids = [];

    public int Maxlimitsongs = 5;

    /// <summary>The songs that are being decoded. Whoever asks for one again meanwhile gets the same clip.</summary>
    readonly Dictionary<(string Id, long Stamp), Task<AudioClip?>> decoding = [];

    /// <summary>The song that is being read before anyone has asked for it.</summary>
    static (string Id, Task<AudioClip?> Clip) ahead;

    public static string SongStoragePath => Path.Combine(Device.DataFolder, encryptedFolderName);

    public void CheckResourceSongList() =>
        localsongids.AddRange(Content.TextsBelow("LocalData/GamePlayJson").Select(text => text.Name));

    /// <summary>Whether the song's audio is on the device.</summary>
    public bool GetClipStatus(string? songId) => Disk.IsPlainName(songId)
        && (File.Exists(StoredPath(songId!)) || File.Exists(ShippedPath(songId!))
            || localsongids.Contains(songId!));

    /// <summary>Keeps the clip, and frees the one that came first if that makes too many.</summary>
    public void AddClipToMemory(AudioClip newClip)
    {
        if (clips.Contains(newClip)) return;
        clips.Add(newClip);
        if (clips.Count <= Maxlimitsongs) return;

        // What arrives late must not take the song away from a run, nor break off what the menu plays.
        string? playing = null;
        AudioClip? music = null;
        if (Constants.IsInPlayArea) Utils.EventAsync(new AppEvents.GetCurrentSongEvent(song => playing = song?.songId));
        Utils.EventAsync(new AppEvents.GetMusicSourceEvent(source => music = source.Clip));
        ReleaseAudioClip(clips.Find(clip => clip.Name != playing && clip != music));
    }

    /// <summary>A run plays one song, and wants the others' memory for itself.</summary>
    public void ReleaseAllBut(string songId) => clips.FindAll(clip => clip.Name != songId).ForEach(ReleaseAudioClip);

    public void ReleaseAudioClip(AudioClip? clip)
    {
        if (clip is null) return;
        clips.Remove(clip);
        clip.Destroy();

        // Left to itself, the runtime keeps the 25 MB for minutes. The mixer has to let go of them first.
        CancelCalls(CollectSongs);
        After(CollectingDelay, CollectSongs);
    }

    static void CollectSongs() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

    static string StoredPath(string songId) => Path.Combine(SongStoragePath, songId);

    static string ShippedPath(string songId) => Path.Combine(Content.Folder, encryptedFolderName, "LocalSongs", songId);

    /// <summary>Decodes the song for which the menu will ask first; none if it is not on the device.</summary>
    internal static Task<AudioClip?> ReadAhead(string songId) => (ahead = (songId, Decode(songId))).Clip;

    /// <summary>Decodes the stored song, or else the one that came with the game.</summary>
    static Task<AudioClip?> Decode(string songId, bool isStale = false)
    {
        string stored = StoredPath(songId), shipped = ShippedPath(songId);
        bool useStored = File.Exists(stored) && !isStale;
        var vault = new Vault();
        return Background.Run(() =>
        {
            byte[]? plain = useStored ? vault.Read(stored) : null;
            if (useStored && plain is null) Background.Post(() => Log.Print($"failed to decrypt {stored} for songID {songId}"));
            var clip = plain is null ? null : AudioClip.FromBytes(plain, songId);
            if (OwnSongs.IsOwn(songId)) clip?.SetLevel(OwnSongs.Level);
            clip ??= File.Exists(shipped) ? AudioClip.FromFile(shipped) : null;
            clip?.Name = songId;
            return clip;
        });
    }

    /// <summary>The decoded song, unless the server has had a newer edition since.</summary>
    AudioClip? InMemory(string songId, long stamp) =>
        IsStale(songId, stamp) ? null : clips.FindLast(clip => clip != null && clip.Name == songId);

    static bool IsStale(string songId, long stamp)
    {
        string known = Prefs.GetText(songClipTimeStampKey + songId, otherwise: "none");
        return stamp > 0 && known != "" && known != $"{stamp}" && File.Exists(StoredPath(songId)) && NetworkUtils.IsConnected;
    }

    /// <summary>Decodes a song into the memory list.</summary>
    Task<AudioClip?> LoadLocalSong(string songId, long stamp)
    {
        if (decoding.TryGetValue((songId, stamp), out var running)) return running;
        bool isStale = IsStale(songId, stamp);
        (var early, ahead) = (ahead, default);
        var song = decoding[(songId, stamp)] = early.Id == songId && !isStale ? early.Clip : Decode(songId, isStale);
        Run(Keep());
        return song;

        IEnumerator Keep()
        {
            yield return song;
            decoding.Remove((songId, stamp));
            if (song.Result is { } clip) AddClipToMemory(clip);
        }
    }

    // The stamp follows the file: the other way round, a failed write would pass the old audio off as the new.
    static Task<bool> SaveToLocal(byte[] audio, string songId, long stamp) =>
        new Vault().Write(StoredPath(songId), audio, () =>
        {
            if (stamp > 0) Prefs.SetText(songClipTimeStampKey + songId, $"{stamp}");
        });
}
