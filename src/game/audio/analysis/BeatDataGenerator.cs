using Lyr;
using Quillon;

/// <summary>Makes a playable track of any clip and a tempo. This half listens for the beats; the other lays the tiles.</summary>
public sealed partial class BeatDataGenerator
{
    const int SECONDS_PER_MINUTE = 60;

    /// <summary>A whole beat gets its row unless it is quieter than this share of what follows it.</summary>
    const float QuietestWholeBeat = 0.2f;

    /// <summary>The beats that were accepted, ascending.</summary>
    public readonly List<float> beatpositions = [];

    AudioFrameData[] waveform = [];
    TilePattern pattern = new();
    float bpm;
    int sampleSet = 10;
    int audioClipLength = 50;

    /// <summary>The song that the last track was made for.</summary>
    public SongDetails? songDetail { get; private set; }

    /// <summary>The template gives the start position and the first stage's name, multiplier and gap.</summary>
    /// <exception cref="InvalidOperationException">There is no clip, or it is too short for a single row.</exception>
    public TilePattern FallBackBeatGeneration(AudioClip? clip, TilePattern template, SongDetails? song, float tempo)
    {
        if (clip == null) throw new InvalidOperationException("There is no audio clip.");
        (bpm, pattern, songDetail) = (tempo, template, song);
        float start = Math.Max(0, template.startPosition);
        sampleSet = (int)((clip.Length - start) * tempo / SECONDS_PER_MINUTE);
        audioClipLength = (int)clip.Length;
        beatpositions.Clear();
        if (sampleSet < 1) throw new InvalidOperationException("sampleSet must be greater than 0.");

        // Over whole beats only: stretched over the clip's odd rest, the frames would slide off the rows by up to a beat.
        GenerateUsingClipData(
            clip, sampleSet * Constants.NUMBER_CUTS_PER_BEAT, start, start + sampleSet * SECONDS_PER_MINUTE / tempo);
        GetBeats();
        return CreateSampleData();
    }

    /// <summary>Measures the peaks around evenly spaced moments from one second of the clip to another; -1 for all.</summary>
    public void GenerateUsingClipData(AudioClip clip, int frames, float start = -1, float end = -1)
    {
        if (start < 0 || end < 0) (start, end) = (0, clip.Length);
        waveform = new AudioFrameData[Math.Max(0, frames)];
        if (clip.Frames == 0)
        {
            Log.Print("Unable to find the samples", LogFilter.Error);
            return;
        }

        double frameSeconds = (double)(end - start) / frames;
        int reach = Math.Max(0, (int)(Math.Min(Constants.FRAME_WINDOW_PERCENTAGE, 100) / 100 * frameSeconds * clip.Rate));
        var window = new float[2 * reach * clip.Channels];
        for (int k = 0; k < frames; k++)
        {
            double second = start + k * frameSeconds;
            float peak = 0;
            foreach (float value in window.AsSpan(0, clip.Read(window, (int)(second * clip.Rate) - reach)))
                peak = Math.Max(peak, Math.Abs(value));
            waveform[k] = new AudioFrameData(peak, (float)second, (float)k / Constants.NUMBER_CUTS_PER_BEAT);
        }
    }

    /// <summary>Accepts the whole beats that are not nearly silent, and the frames between them that stand out.</summary>
    public void GetBeats()
    {
        float lastBeat = -1;
        int span = Constants.NUMBER_CUTS_PER_BEAT * Constants.SAMPLE_SIZE_IN_DOZIR;
        foreach (var chunk in waveform.Chunk(sampleSet))
        {
            for (int i = 0; i < chunk.Length; i++)
            {
                int end = Math.Min(i + span, chunk.Length - 1);
                if (end <= i) continue;
                float average = chunk[i..end].Average(frame => frame.amplitude);
                var (amplitude, _, beat) = chunk[i];
                bool isBeat = float.IsInteger(beat) && amplitude >= QuietestWholeBeat * average;
                bool standsOut = amplitude >= Constants.averagemultiplier * average && beat - lastBeat >= Constants.minimumGap;
                if (!isBeat && !standsOut) continue;
                beatpositions.Add(beat + Constants.beat_sync);
                lastBeat = beat;
            }
        }
    }
}
