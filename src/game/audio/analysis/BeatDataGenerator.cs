using Quillon;

/// <summary>
/// Makes a playable track of any clip and a tempo. This part measures the music; the others give the track its rhythm and its rows.
/// </summary>
public sealed partial class BeatDataGenerator
{
    const int SECONDS_PER_MINUTE = 60;

    /// <summary>Music whose beats stay this near to an even tempo, in seconds, counts as even.</summary>
    const double EvenWithin = 0.02;

    /// <summary>In swing, what lies between two beats comes after two thirds.</summary>
    const int Thirds = 3;

    /// <summary>The window around a frame, in the setting's per cent, that holds what a listener takes for one with it.</summary>
    const float HeardAsOne = 1.2f;

    /// <summary>The beats that were accepted, ascending.</summary>
    public readonly List<float> beatpositions = [];

    AudioFrameData[] waveform = [];
    HeardBeats? heard;
    TilePattern pattern = new();
    float bpm;
    int sampleSet = 10;
    int audioClipLength = 50;

    /// <summary>The second of the clip at which the run begins, and from which its beats are counted.</summary>
    double start;

    /// <summary>The song that the last track was made for.</summary>
    public SongDetails? songDetail { get; private set; }

    /// <summary>The template gives the start position and the first stage's name, multiplier and gap.</summary>
    /// <exception cref="InvalidOperationException">There is no clip, or it is too short for a single row.</exception>
    public TilePattern FallBackBeatGeneration(AudioClip? clip, TilePattern template, SongDetails? song, float tempo)
    {
        if (clip == null) throw new InvalidOperationException("There is no audio clip.");
        (bpm, pattern, songDetail, start) = (tempo, template, song, Math.Max(0, template.startPosition));
        sampleSet = (int)((clip.Length - start) * tempo / SECONDS_PER_MINUTE);
        audioClipLength = (int)clip.Length;
        beatpositions.Clear();
        if (sampleSet < 1) throw new InvalidOperationException("sampleSet must be greater than 0.");

        GenerateUsingClipData(clip);
        GetBeats();
        return CreateSampleData();
    }

    /// <summary>
    /// Measures how hard the music begins at evenly spaced places between its beats, wherever those lie. Without beats to be heard
    /// the tempo's own are taken.
    /// </summary>
    public void GenerateUsingClipData(AudioClip clip)
    {
        heard = HeardBeats.In(clip);
        int beats = heard.Count > 0 ? heard.Count : sampleSet;
        while (SecondOf(beats) > clip.Length) beats--;
        float window = Constants.FRAME_WINDOW_PERCENTAGE / HeardAsOne;
        waveform = [.. Enumerable.Range(0, beats * Constants.NUMBER_CUTS_PER_BEAT).Select(cut =>
        {
            float beat = (float)cut / Constants.NUMBER_CUTS_PER_BEAT;
            double second = SecondOf(beat);
            return new AudioFrameData(heard.AttackAt(second, window), (float)second, beat);
        })];
    }

    double SecondOf(double beat) => heard is { Count: > 0 } ? heard.SecondOf(beat) : start + beat * SECONDS_PER_MINUTE / bpm;

    bool IsBeat(int frame) => float.IsInteger(waveform[frame].beatNumber);

    /// <summary>The earlier frame of which this one is a repetition, or itself.</summary>
    int OriginalOf(int frame)
    {
        int cuts = Constants.NUMBER_CUTS_PER_BEAT;
        return heard is { Count: > 0 } ? heard.OriginalOf(frame / cuts) * cuts + frame % cuts : frame;
    }

    /// <summary>
    /// From a second to its number in the document, which counts an even tempo. Whole beats get whole numbers if the music keeps to it.
    /// </summary>
    Func<float, float> Numbering()
    {
        double beatSeconds = SECONDS_PER_MINUTE / (double)bpm;
        bool isEven = waveform.Where(frame => float.IsInteger(frame.beatNumber)).All(frame =>
            Math.Abs(Math.IEEERemainder(frame.duration - start, beatSeconds)) <= EvenWithin);
        int cuts = isEven ? Thirds * Constants.NUMBER_CUTS_PER_BEAT : 1000;
        return second => (float)(Math.Round((second - start) / beatSeconds * cuts) / cuts);
    }

    float Mean(int from, int count)
    {
        float sum = 0;
        int to = Math.Min(waveform.Length, from + count);
        for (int i = from; i < to; i++) sum += waveform[i].amplitude;
        return sum / Math.Max(1, to - from);
    }
}
