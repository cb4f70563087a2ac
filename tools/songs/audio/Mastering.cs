namespace Quillon.SongTool;

/// <summary>Turns a mix into the files that the game plays.</summary>
public static class Mastering
{
    public const double Lufs = -14;

    /// <summary>Where beat 0 lies in the decoded MP3, in seconds: encoder and decoder put 576 and 529 samples in front.</summary>
    public const double StartPosition = Score.LeadIn + (576.0 + 529) / Sound.Rate;

    public static readonly (string File, int Kilobits)[] Qualities = [("high.mp3", 160), ("mid.mp3", 96)];

    /// <summary>Seconds that an endless round still plays after the song's end, before it starts the song again.</summary>
    public const double TurnSeconds = 0.4;

    const string Compressor = "acompressor=threshold=-17dB:ratio=1.8:attack=25:release=180:knee=6";

    // The encoder overshoots, by up to 1.5 dB at the lower rate, so the ceiling lies well under -1 dB.
    const string Limiter = "alimiter=limit=-2.8dB:attack=3:release=60:level=false:latency=true";

    public static Sound Master(Sound mix, Studio studio)
    {
        var sound = studio.Process($"{Tone(mix)},{Compressor}", mix.Amplify(-16 - Loudness.Integrated(mix)));
        // Limiting costs a little loudness, which the second round gives back.
        for (var round = 0; round < 2; round++) sound = studio.Process(Limiter, sound.Amplify(Lufs - Loudness.Integrated(sound)));
        return sound;
    }

    /// <summary>
    /// Cuts a mix to what is played of it. A beat before a run falls silent the band lets go of the last chord, and the room
    /// dies away with it. Then the song's opening, backwards, swells up to the moment at which an endless round starts anew.
    /// </summary>
    public static Sound Close(Sound mix, Score score)
    {
        const double DampingDb = 25;
        const double TurnLevel = 0.5;

        // The round goes on in silence for this long, until the song's first beat.
        const double Gap = 0.1;

        var beat = score.Song.BeatSeconds;
        var opening = mix.Cut(Score.LeadIn + Gap, Score.LeadIn + Gap + TurnSeconds).Reverse();
        return mix.Cut(0, score.End + TurnSeconds)
            .Shape(time => Sound.Gain(-DampingDb * Math.Max(0, (time - score.End) / beat + 1)))
            .Add(opening.Shape(time => TurnLevel * time / TurnSeconds), score.End);
    }

    /// <summary>Takes each octave half the way to its usual level.</summary>
    static string Tone(Sound mix) => string.Join(',', Octaves.Hertz.Zip(Octaves.Excess(mix),
        (hertz, excess) => $"equalizer=f={hertz}:t=o:w=1:g={-excess / 2:F1}"));

    public static void WriteMp3(Sound master, string path, int kilobits, Studio studio)
    {
        // Without the info frame every decoder starts at the same sample, whether or not it knows gapless playing.
        string[] options = ["-b:a", $"{kilobits}k", "-compression_level", "2", "-write_xing", "0", "-id3v2_version", "0"];
        studio.Encode(master, path, options);

        // The encoder turns the level down, more so at lower rates: measure by how much, and make up for it.
        studio.Encode(master.Copy().Amplify(Lufs - Loudness.Integrated(Sound.ReadMp3(path))), path, options);
    }

    /// <summary>Cuts a mix to its bars and lays what rings on over its start, so that it loops without a seam.</summary>
    public static Sound Loop(Sound mix, Score score)
    {
        var length = score.Beats * score.Song.BeatSeconds;
        mix.FadeOut(Score.Tail / 2);
        var loop = Sound.Silence(length).Add(mix, -Score.LeadIn).Add(mix, -Score.LeadIn - length).Add(mix, length - Score.LeadIn);
        return loop.Amplify(Math.Min(Lufs - 2 - Loudness.Integrated(loop), -2 - loop.PeakDb));
    }
}
