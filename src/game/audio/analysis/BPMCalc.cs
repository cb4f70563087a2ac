using Lyr;

/// <summary>Finds a clip's tempo: the one at which the rises of its loudness repeat most strongly.</summary>
public sealed class BPMCalc : Component
{
    public const int MIN_BPM = 60, MAX_BPM = 160;

    // A slice of so many values lasts 25 ms.
    const int BASE_FREQUENCY = 44100, BASE_CHANNELS = 2, BASE_SPLIT_SAMPLE_SIZE = 2205;

    /// <summary>How well each candidate fitted in the last estimate, the slowest first.</summary>
    public static readonly BpmMatchData[] bpmMatchDatas = new BpmMatchData[MAX_BPM - MIN_BPM + 1];

    public AudioClip? clip;

    public readonly record struct BpmMatchData(int bpm, float match);

    public int CalculateBpm() => AnalyzeBpm(clip);

    /// <summary>Whole beats a minute, or -1 without a clip. A silent or empty clip gives the slowest candidate.</summary>
    public static int AnalyzeBpm(AudioClip? clip)
    {
        for (int i = 0; i < bpmMatchDatas.Length; i++) bpmMatchDatas[i] = new BpmMatchData(MIN_BPM + i, 0);
        if (clip == null) return -1;
        Log.Print($"AnalyzeBpm audioClipName : {clip.Name}");
        Log.Print($"Frequency : {clip.Rate}");
        Log.Print($"Channels : {clip.Channels}");

        int sliceSize = (int)((long)clip.Rate * clip.Channels * BASE_SPLIT_SAMPLE_SIZE / (BASE_FREQUENCY * BASE_CHANNELS));
        var values = new float[clip.Frames * clip.Channels];
        clip.Read(values);
        int bpm = SearchBpm(CreateVolumeArray(values, sliceSize), clip.Rate, sliceSize);

        Log.Print($"{clip.Name} M : {bpm} / {clip.Channels}");
        Log.Print("BPM Match Data List\n"
            + string.Concat(bpmMatchDatas.Select(entry => $"bpm : {entry.bpm}, match : {(int)(entry.match * 10000)}\n")));
        return bpm;
    }

    /// <summary>The loudness of each slice, the loudest being 1.</summary>
    public static float[] CreateVolumeArray(float[] values, int sliceSize)
    {
        var loudness = new float[(values.Length + sliceSize - 1) / sliceSize];
        for (int slice = 0; slice < loudness.Length; slice++)
        {
            float sum = 0;
            foreach (float value in values.AsSpan(slice * sliceSize, Math.Min(sliceSize, values.Length - slice * sliceSize)))
                if (Math.Abs(value) <= 1) sum += value * value;
            loudness[slice] = MathF.Sqrt(sum / sliceSize);
        }
        float loudest = loudness.DefaultIfEmpty().Max();
        return loudest > 0 ? [.. loudness.Select(value => value / loudest)] : loudness;
    }

    /// <summary>Of equally strong candidates the slowest wins.</summary>
    public static int SearchBpm(float[] loudness, int sampleRate, int sliceSize)
    {
        float[] onsets = [.. loudness.Zip(loudness.Skip(1), (before, now) => Math.Max(0, now - before))];

        // Two channels make twice as many slices a second, so a stereo clip is tried at each candidate's half beats.
        double slicesPerSecond = (double)sampleRate / sliceSize;
        for (int bpm = MIN_BPM; bpm <= MAX_BPM; bpm++)
        {
            Complex sum = 0;
            for (int k = 0; k < onsets.Length; k++)
                sum += Complex.FromPolarCoordinates(onsets[k], bpm / 60.0 * Math.Tau * k / slicesPerSecond);
            bpmMatchDatas[bpm - MIN_BPM] = new BpmMatchData(bpm, (float)sum.Magnitude / Math.Max(1, onsets.Length));
        }
        return bpmMatchDatas.MaxBy(entry => entry.match).bpm;
    }
}
