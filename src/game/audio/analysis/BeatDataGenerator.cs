using Quillon;

/// <summary>Makes a playable track of any clip and a tempo. This half listens for the beats; the other lays the tiles.</summary>
public sealed partial class BeatDataGenerator
{
    const int SECONDS_PER_MINUTE = 60;

    /// <summary>A whole beat gets its row unless it is quieter than this share of what follows it.</summary>
    const float QuietestWholeBeat = 0.2f;

    /// <summary>What is weaker than this share of the song's average attack is silence, as after the last note.</summary>
    const float Silence = 0.03f;

    /// <summary>Seconds between two rows that a hand can still tell apart.</summary>
    const double ClosestRows = 0.195;

    /// <summary>Music whose beats stay this near to an even tempo, in seconds, counts as even.</summary>
    const double EvenWithin = 0.02;

    const int BeatsOfAPassage = 8, LoudnessSteps = 3;

    /// <summary>Seconds from beat to beat in music that keeps the hand busy, and in music that does not.</summary>
    const float QuickBeat = 0.55f, SlowBeat = 0.85f;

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
        sampleSet = (int)((clip.Length - Start) * tempo / SECONDS_PER_MINUTE);
        audioClipLength = (int)clip.Length;
        beatpositions.Clear();
        if (sampleSet < 1) throw new InvalidOperationException("sampleSet must be greater than 0.");

        GenerateUsingClipData(clip);
        GetBeats();
        return CreateSampleData();
    }

    double Start => Math.Max(0, pattern.startPosition);

    /// <summary>
    /// Measures how hard the music begins at evenly spaced places between its beats, wherever those lie. Without beats to be heard
    /// the tempo's own are taken.
    /// </summary>
    public void GenerateUsingClipData(AudioClip clip)
    {
        var heard = HeardBeats.In(clip);
        Func<double, double> secondOf = heard.Count > 0 ? heard.SecondOf : beat => Start + beat * SECONDS_PER_MINUTE / bpm;
        int beats = heard.Count > 0 ? heard.Count : sampleSet;
        while (secondOf(beats) > clip.Length) beats--;
        waveform = [.. Enumerable.Range(0, beats * Constants.NUMBER_CUTS_PER_BEAT).Select(cut =>
        {
            float beat = (float)cut / Constants.NUMBER_CUTS_PER_BEAT;
            double second = secondOf(beat);
            return new AudioFrameData(heard.AttackAt(second), (float)second, beat);
        })];
        new Repeats(waveform, Constants.NUMBER_CUTS_PER_BEAT).Align();
    }

    /// <summary>Accepts the whole beats that are not nearly silent, and the frames between them that stand out.</summary>
    public void GetBeats()
    {
        float lastBeat = -1, usual = Mean(0, waveform.Length);
        int span = Constants.NUMBER_CUTS_PER_BEAT * Constants.SAMPLE_SIZE_IN_DOZIR;
        var numberOf = Numbering();
        for (int i = 0; i < waveform.Length; i++)
        {
            var (amplitude, second, beat) = waveform[i];
            if (amplitude <= Silence * usual) continue;
            float average = Mean(i, span);
            bool isBeat = float.IsInteger(beat) && amplitude >= QuietestWholeBeat * average;
            bool standsOut = amplitude >= Constants.averagemultiplier * Sparseness(i, usual) * average
                && beat - lastBeat >= Constants.minimumGap && IsApart(i);
            if (!isBeat && !standsOut) continue;
            beatpositions.Add(numberOf(second) + Constants.beat_sync);
            lastBeat = beat;
        }
    }

    /// <summary>Loud passages get more tiles between their beats than calm ones.</summary>
    float Sparseness(int frame, float usual)
    {
        int passage = BeatsOfAPassage * Constants.NUMBER_CUTS_PER_BEAT;
        // In steps, so that a chorus that comes back a little louder gets the same tiles.
        float loudness = MathF.Round(LoudnessSteps * Mean(frame / passage * passage, passage) / usual) / LoudnessSteps;
        return IdleHands * Maths.Lerp(1.6f, 0.4f, loudness - 0.5f);
    }

    /// <summary>Slow music would leave the hand idle between its beats, so less is needed there for a tile.</summary>
    float IdleHands
    {
        get
        {
            float beat = (waveform[^1].duration - waveform[0].duration) / waveform.Length * Constants.NUMBER_CUTS_PER_BEAT;
            return Maths.Lerp(1, 0.5f, (beat - QuickBeat) / (SlowBeat - QuickBeat));
        }
    }

    bool IsApart(int frame) => frame > 0 && frame < waveform.Length - 1
        && waveform[frame].duration - waveform[frame - 1].duration >= ClosestRows
        && waveform[frame + 1].duration - waveform[frame].duration >= ClosestRows;

    /// <summary>
    /// From a second to its number in the document, which counts an even tempo. Whole beats get whole numbers if the music keeps to it.
    /// </summary>
    Func<float, float> Numbering()
    {
        double beatSeconds = SECONDS_PER_MINUTE / (double)bpm;
        bool isEven = waveform.Where(frame => float.IsInteger(frame.beatNumber)).All(frame =>
            Math.Abs(Math.IEEERemainder(frame.duration - Start, beatSeconds)) <= EvenWithin);
        int cuts = isEven ? Constants.NUMBER_CUTS_PER_BEAT : 1000;
        return second => (float)(Math.Round((second - Start) / beatSeconds * cuts) / cuts);
    }

    float Mean(int from, int count)
    {
        float sum = 0;
        int to = Math.Min(waveform.Length, from + count);
        for (int i = from; i < to; i++) sum += waveform[i].amplitude;
        return sum / Math.Max(1, to - from);
    }
}
