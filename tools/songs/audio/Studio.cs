using System.ComponentModel;
using System.Diagnostics;

namespace Quillon.SongTool;

/// <summary>The two outside programs, fluidsynth and ffmpeg, with a scratch folder for the files that they want.</summary>
public sealed class Studio : IDisposable
{
    static readonly string SoundFont =
        Environment.GetEnvironmentVariable("QUILLON_SOUNDFONT") ?? "/usr/share/sounds/sf3/MuseScore_General.sf3";

    static readonly string[] Raw = ["-f", "f32le", "-ar", $"{Sound.Rate}", "-ac", "2"];

    readonly DirectoryInfo scratch = Directory.CreateTempSubdirectory("quillon-songs-");

    /// <summary>Plays notes on the sound font, dry.</summary>
    public Sound Record(Score score, IEnumerable<Note> notes)
    {
        // Without its sound font fluidsynth falls back on another one and reports success.
        if (!File.Exists(SoundFont)) throw new IOException($"There is no sound font at {SoundFont}; set QUILLON_SOUNDFONT.");

        MidiFile.Write(Scratch("take.mid"), score, notes);
        Run("fluidsynth", "-niq", "-R0", "-C0", "-g0.5", $"-r{Sound.Rate}", "-o", "synth.dynamic-sample-loading=1",
            "-T", "raw", "-O", "float", "-F", Scratch("take.raw"), SoundFont, Scratch("take.mid"));
        return Sound.Silence(score.Seconds).Add(Sound.ReadRaw(Scratch("take.raw")));
    }

    /// <summary>Sends sounds through an ffmpeg filter graph.</summary>
    public Sound Process(string graph, params Sound[] inputs)
    {
        Ffmpeg(inputs, ["-filter_complex", graph, .. Raw, Scratch("out.raw")]);
        return Sound.ReadRaw(Scratch("out.raw"));
    }

    /// <summary>Writes a sound in the format that the path's ending names, the same bytes at every run.</summary>
    public void Encode(Sound sound, string path, params string[] options) =>
        Ffmpeg([sound], [.. options, "-fflags", "+bitexact", "-flags", "+bitexact", path]);

    public void Dispose() => scratch.Delete(recursive: true);

    string Scratch(string name) => Path.Combine(scratch.FullName, name);

    void Ffmpeg(Sound[] inputs, string[] output)
    {
        List<string> arguments = ["-y", "-nostdin", "-v", "error"];
        foreach (var (index, input) in inputs.Index())
        {
            input.WriteRaw(Scratch($"{index}.raw"));
            arguments.AddRange([.. Raw, "-i", Scratch($"{index}.raw")]);
        }
        Run("ffmpeg", [.. arguments, .. output]);
    }

    static void Run(string program, params string[] arguments)
    {
        try
        {
            var start = new ProcessStartInfo(program, arguments) { RedirectStandardError = true };
            using var process = System.Diagnostics.Process.Start(start)!;
            var complaints = process.StandardError.ReadToEnd();
            process.WaitForExit();
            if (process.ExitCode != 0) throw new IOException($"{program} failed: {complaints}");
        }
        catch (Win32Exception error)
        {
            throw new IOException($"{program} could not be started; is it installed?", error);
        }
    }
}
