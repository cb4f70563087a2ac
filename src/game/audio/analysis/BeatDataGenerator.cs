using Quillon;

/// <summary>Makes a playable track of any clip and a tempo. This half listens for the beats; the other lays the tiles.</summary>
public sealed partial class BeatDataGenerator
{
    const int SECONDS_PER_MINUTE = 60;

    /// <summary>A place gets no row if it is quieter than this share of the music around it.</summary>
    const float Quietest = 0.35f;

    /// <summary>What is weaker than this share of the song's average attack is silence, as after the last note.</summary>
    const float Silence = 0.18f;

    /// <summary>So many other places sound within a passage of a row, before it or after it.</summary>
    const int Company = 4;

    /// <summary>Seconds between two rows that a hand can still tell apart.</summary>
    const double ClosestRows = 0.185;

    /// <summary>Music whose beats stay this near to an even tempo, in seconds, counts as even.</summary>
    const double EvenWithin = 0.02;

    /// <summary>So many beats are judged together, and get so many rows between them: few in calm music, more in loud.</summary>
    const int BeatsOfAPassage = 8, FewestBetween = 1, MostBetween = 5;

    /// <summary>Rows a second that slow and loud music is filled up to. Quick music has as many by its beats alone.</summary>
    const double MostRows = 2.6;

    /// <summary>A beat that can rest is weaker than this share of its neighbours.</summary>
    const float Weak = 0.85f;

    /// <summary>The places of a passage at which a row between beats leads on best, the best first. They decide among equals.</summary>
    static readonly int[] Upbeats = [7, 3, 5, 1, 6, 2, 4, 0];

    /// <summary>Seconds from the run's start to its first row, at least.</summary>
    const double Approach = 1.5;

    /// <summary>The beats that were accepted, ascending.</summary>
    public readonly List<float> beatpositions = [];

    /// <summary>For each of them, its frame in the waveform.</summary>
    readonly List<int> frames = [];

    AudioFrameData[] waveform = [];
    HeardBeats? heard;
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
        Start = Math.Max(0, template.startPosition);
        sampleSet = (int)((clip.Length - Start) * tempo / SECONDS_PER_MINUTE);
        audioClipLength = (int)clip.Length;
        beatpositions.Clear();
        if (sampleSet < 1) throw new InvalidOperationException("sampleSet must be greater than 0.");

        GenerateUsingClipData(clip);
        GetBeats();
        return CreateSampleData();
    }

    /// <summary>The second of the clip at which the run begins, and its beats are counted from.</summary>
    double Start { get; set; }

    /// <summary>
    /// Measures how hard the music begins at evenly spaced places between its beats, wherever those lie. Without beats to be heard
    /// the tempo's own are taken.
    /// </summary>
    public void GenerateUsingClipData(AudioClip clip)
    {
        heard = HeardBeats.In(clip);
        Func<double, double> secondOf = heard.Count > 0 ? heard.SecondOf : beat => Start + beat * SECONDS_PER_MINUTE / bpm;
        int beats = heard.Count > 0 ? heard.Count : sampleSet;
        while (secondOf(beats) > clip.Length) beats--;
        waveform = [.. Enumerable.Range(0, beats * Constants.NUMBER_CUTS_PER_BEAT).Select(cut =>
        {
            float beat = (float)cut / Constants.NUMBER_CUTS_PER_BEAT;
            double second = secondOf(beat);
            return new AudioFrameData(heard.AttackAt(second), (float)second, beat);
        })];
    }

    /// <summary>Accepts the whole beats that are not nearly silent, and in each passage the strongest places between them.</summary>
    public void GetBeats()
    {
        float usual = Mean(0, waveform.Length);
        bool[] sounds = [.. Enumerable.Range(0, waveform.Length).Select(frame => Sounds(frame, usual))];
        bool[] isRow = new bool[waveform.Length];
        int passage = BeatsOfAPassage * Constants.NUMBER_CUTS_PER_BEAT;
        for (int from = 0; from < waveform.Length; from += passage)
        {
            int[] all = [.. Enumerable.Range(from, Math.Min(passage, waveform.Length - from))
                .Where(frame => sounds[frame] && HasCompany(frame, sounds))];

            // What comes again gets its rows again; the rest of the passage gets its share.
            foreach (int frame in all) isRow[frame] = OriginalOf(frame) < frame ? isRow[OriginalOf(frame)] : IsBeat(frame);
            int[] between = [.. all.Where(frame => !IsBeat(frame) && OriginalOf(frame) == frame && IsApart(frame))];
            foreach (int frame in between
                .OrderByDescending(frame => MathF.Round(4 * waveform[frame].amplitude / Mean(from, passage)))
                .ThenBy(frame => Array.IndexOf(Upbeats, (frame - from) / Constants.NUMBER_CUTS_PER_BEAT))
                .Take(RowsIn(from, passage, usual) - all.Count(frame => isRow[frame]))) isRow[frame] = true;

            // Where nothing sounds between the beats, the weakest of them rests.
            int[] beats = [.. all.Where(IsBeat)];
            if (beats.Length < BeatsOfAPassage || all.Any(frame => !IsBeat(frame) && isRow[frame]) || !beats.All(frame => isRow[frame])) continue;
            int weakest = beats.MinBy(frame => waveform[frame].amplitude);
            if (waveform[weakest].amplitude < Weak * beats.Average(frame => waveform[frame].amplitude)) isRow[weakest] = false;
        }

        frames.Clear();
        frames.AddRange(Enumerable.Range(0, waveform.Length).Where(frame => isRow[frame]));
        SkipSilence();
        var numberOf = Numbering();
        beatpositions.AddRange(frames.Select(frame => numberOf(waveform[frame].duration) + Constants.beat_sync));
    }

    /// <summary>Moves the run's start to a beat shortly before the first row, if there is one behind the template's start.</summary>
    void SkipSilence()
    {
        if (frames.Count == 0) return;
        double latest = waveform[frames[0]].duration - Approach;
        Start = waveform.Where(frame => float.IsInteger(frame.beatNumber) && frame.duration <= latest)
            .Select(frame => (double)frame.duration).Append(Start).Max();
    }

    bool IsBeat(int frame) => float.IsInteger(waveform[frame].beatNumber);

    /// <summary>Whether enough begins here for a row. Between beats it must stand out more.</summary>
    bool Sounds(int frame, float usual)
    {
        float average = Mean(frame, Constants.NUMBER_CUTS_PER_BEAT * Constants.SAMPLE_SIZE_IN_DOZIR);
        float least = Quietest * (IsBeat(frame) ? 1 : Constants.averagemultiplier) * average;
        return waveform[frame].amplitude >= least && waveform[frame].amplitude > Silence * usual;
    }

    /// <summary>A wave of the sea before the music is no row, but its first note is, and its last.</summary>
    static bool HasCompany(int frame, bool[] sounds)
    {
        int reach = BeatsOfAPassage * Constants.NUMBER_CUTS_PER_BEAT;
        int before = sounds.AsSpan(Math.Max(0, frame - reach)..frame).Count(true);
        int after = sounds.AsSpan((frame + 1)..Math.Min(sounds.Length, frame + 1 + reach)).Count(true);
        return Math.Max(before, after) >= Company;
    }

    int OriginalOf(int frame)
    {
        int cuts = Constants.NUMBER_CUTS_PER_BEAT;
        return heard is { Count: > 0 } ? heard.OriginalOf(frame / cuts) * cuts + frame % cuts : frame;
    }

    int RowsIn(int from, int count, float usual)
    {
        int last = Math.Min(from + count, waveform.Length) - 1;
        double seconds = (waveform[last].duration - waveform[from].duration) * count / Math.Max(1, last - from);
        float most = (float)Math.Clamp(MostRows * seconds - BeatsOfAPassage, FewestBetween, MostBetween);
        return BeatsOfAPassage + (int)MathF.Round(Maths.Lerp(FewestBetween, most, 2 * Mean(from, count) / usual - 1.5f));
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
