using Lyr;

/// <summary>Finds a clip's tempo: the one that its beats keep longest.</summary>
public sealed class BPMCalc : Component
{
    public const int MIN_BPM = 60, MAX_BPM = 160;

    /// <summary>The share of the last clip's beats that came at each tempo, the slowest first.</summary>
    public static readonly BpmMatchData[] bpmMatchDatas = new BpmMatchData[MAX_BPM - MIN_BPM + 1];

    public AudioClip? clip;

    public readonly record struct BpmMatchData(int bpm, float match);

    public int CalculateBpm() => AnalyzeBpm(clip);

    /// <summary>Whole beats a minute, or -1 without a clip. A clip without beats gives the slowest candidate.</summary>
    public static int AnalyzeBpm(AudioClip? clip)
    {
        for (int i = 0; i < bpmMatchDatas.Length; i++) bpmMatchDatas[i] = new BpmMatchData(MIN_BPM + i, 0);
        if (clip == null) return -1;

        var beats = HeardBeats.In(clip);
        for (int beat = 1; beat < beats.Count; beat++)
        {
            int tempo = Folded(60 / (beats.SecondOf(beat) - beats.SecondOf(beat - 1)));
            bpmMatchDatas[tempo - MIN_BPM] = new BpmMatchData(tempo, bpmMatchDatas[tempo - MIN_BPM].match + 1f / beats.Count);
        }
        int bpm = Folded(beats.Tempo);
        Log.Print($"{clip.Name} M : {bpm} / {clip.Channels}");
        return bpm;
    }

    /// <summary>Twice or half as fast is the same music.</summary>
    static int Folded(double tempo)
    {
        if (tempo <= 0) return MIN_BPM;
        while (Math.Round(tempo) > MAX_BPM) tempo /= 2;
        while (Math.Round(tempo) < MIN_BPM) tempo *= 2;
        return (int)Math.Round(tempo);
    }
}
