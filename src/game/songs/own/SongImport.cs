using System.Collections;

namespace Quillon;

/// <summary>
/// Makes a song of a music file: reads it, finds its beats, has the server name it, and stores audio, cover and track. The server
/// is asked late, so that whoever gives up before has nothing to take back.
/// </summary>
public sealed class SongImport(AudioPickData file)
{
    /// <summary>What the player has got, or why he has got nothing.</summary>
    public enum End { None, Done, GivenUp, Unreadable, WrongLength, NoBeat, Offline, Refused, NoRoom }

    /// <summary>No song of five minutes is larger, however well it is recorded.</summary>
    const long LargestFile = 100 << 20;

    /// <summary>The song's longest name for the server.</summary>
    const int LongestName = 99;

    /// <summary>Seconds in which the player sees that the song is made.</summary>
    const float Pause = 0.5f;

    /// <summary>The shares of the work after which the file is read, and the beats are found.</summary>
    public const float IsRead = 0.25f, IsHeard = 0.75f;

    /// <summary>Written by the thread that listens.</summary>
    volatile float progress;

    bool isGivenUp;

    public AudioPickData File => file;

    /// <summary>From 0 to 1.</summary>
    public float Progress => progress;

    /// <summary>How loud each part of the song is, from 0 to 1, once it is read.</summary>
    public float[] Loudness { get; private set; } = [];

    public End Outcome { get; private set; }

    /// <summary>The song, once it is made.</summary>
    public SongDetails? Song { get; private set; }

    /// <summary>The server's word, if it refused.</summary>
    public UserUploadedSongsResponse? Answer { get; private set; }

    /// <summary>Nothing is left behind, at whatever moment this comes.</summary>
    public void GiveUp() => isGivenUp = true;

    /// <param name="tracks">Makes the song's track.</param>
    /// <param name="parts">How many values <see cref="Loudness"/> gets.</param>
    /// <param name="heard">Gets the clip as soon as it can be played.</param>
    public IEnumerator Run(CustomTrackGenerator tracks, int parts, Action<AudioClip> heard)
    {
        var reading = Background.Run(() => Read(file, parts));
        yield return reading;
        if (reading.Result is not var (audio, clip, tags, colors, loudness))
        {
            Outcome = isGivenUp ? End.GivenUp : End.Unreadable;
            yield break;
        }

        (Loudness, progress) = (loudness, IsRead);
        if (!isGivenUp && (int)clip.Length is var seconds
            && (seconds < Constants.minCustomLength || seconds > Constants.maxCustomLength))
        {
            Outcome = End.WrongLength;
        }
        else if (!isGivenUp)
        {
            heard(clip);
            var listening = Background.Run(() =>
                HeardBeats.Listen(clip, share => progress = float.Lerp(IsRead, IsHeard, share), tags.Tempo));
            yield return listening;
            progress = IsHeard;
            if (!isGivenUp && listening.Result.Count == 0) Outcome = End.NoBeat;
            else if (!isGivenUp) yield return Register(tracks, audio, clip, tags, colors);
        }
        if (isGivenUp && Outcome != End.Done) Outcome = End.GivenUp;
        if (Outcome != End.Done) clip.Destroy();
    }

    /// <summary>The file, its sound, what it says about itself, the colours of its cover, and how loud its parts are.</summary>
    static (byte[], AudioClip, AudioTags, string, float[])? Read(AudioPickData file, int parts)
    {
        try
        {
            if (!Disk.HasContent(file.filePath) || new FileInfo(file.filePath).Length > LargestFile) return null;
            byte[] audio = System.IO.File.ReadAllBytes(file.filePath);
            if (AudioClip.FromBytes(audio, file.Title) is not { } clip) return null;
            clip.SetLevel(OwnSongs.Level);
            var tags = AudioTags.Read(file.filePath) ?? new AudioTags("", "", "", 0, 0, []);
            return (audio, clip, tags, OwnCover.ColorsOf(tags.Picture, file.Title), LoudnessOf(clip, parts));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"{file.filePath} cannot be read: {error.Message}");
            return null;
        }
    }

    static float[] LoudnessOf(AudioClip clip, int parts)
    {
        var samples = new float[4096 * clip.Channels];
        float[] loudness = [.. Enumerable.Range(0, parts).Select(part =>
        {
            int read = clip.Read(samples, (int)((part + 0.5) / parts * clip.Frames));
            return MathF.Sqrt(samples.AsSpan(0, read).ToArray().Sum(value => value * value) / Math.Max(1, read));
        })];
        float loudest = Math.Max(1e-4f, loudness.Max());
        return [.. loudness.Select(value => value / loudest)];
    }

    IEnumerator Register(CustomTrackGenerator tracks, byte[] audio, AudioClip clip, AudioTags tags, string colors)
    {
        if (!NetworkUtils.IsConnected)
        {
            Outcome = End.Offline;
            yield break;
        }

        string name = file.filename;
        bool isAnswered = false;
        var request = new UserUploadedSongsRequest
        {
            songName = name[..Math.Min(LongestName, name.Length)],
            attributes = [OwnSongs.CountMark],
        };
        Constants.CallApi<UserUploadedSongsResponse>(request, answer => (Answer, isAnswered) = (answer, true));
        yield return Wait.Until(() => isAnswered);
        if (Answer is not { HasResponseSucceeded: true, songId: { } id } || !OwnSongs.IsOwn(id) || !Disk.IsPlainName(id))
        {
            Outcome = End.Refused;
            yield break;
        }

        UserStates.Change<CustomSongCollectionState>(own => own.leftovers.Add(id));
        var section = new CustomSongSection
        {
            songId = id,
            songName = name,
            title = file.Title,
            artist = file.artist,
            color = colors,
        };
        var song = OwnSongs.DetailsOf(section);
        song.songImageUrl = ImageFiles.AddressOf(OwnSongs.CoverPath(id));
        var vault = new Vault();
        var copies = Background.Run(() => vault.TryWrite(OwnSongs.AudioPath(id), audio)
            && Vault.TryReplace(OwnSongs.CoverPath(id), Png(OwnCover.Of(tags.Picture, file.Title))));
        yield return copies;
        var track = Track(tracks, clip, song);
        yield return track;
        bool isMade = copies.Result && track.Result;
        if (isMade)
        {
            progress = 1;
            yield return Wait.Seconds(Pause);
        }
        if (isGivenUp || !isMade)
        {
            OwnSongs.Remove(id);
            if (Outcome == End.None) Outcome = End.NoRoom;
            yield break;
        }

        clip.Name = id;
        APIManager.instance.AddClipToMemory(clip);
        UserStates.Change<CustomSongCollectionState>(own =>
        {
            own.customSongCollection.Add(section);
            own.leftovers.Remove(id);
        });
        (Song, Outcome) = (song, End.Done);
    }

    Task<bool> Track(CustomTrackGenerator tracks, AudioClip clip, SongDetails song)
    {
        try
        {
            return tracks.GenerateJSON(clip, song.songId!, song);
        }
        catch (InvalidOperationException error)
        {
            Journal.Warning($"No track can be made of {file.filePath}: {error.Message}");
            Outcome = End.NoBeat;
            return Task.FromResult(false);
        }
    }

    static byte[] Png(Texture cover)
    {
        byte[] png = cover.ToPng();
        cover.Destroy();
        return png;
    }
}
