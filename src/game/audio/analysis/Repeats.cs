/// <summary>
/// Makes what sounds alike look alike. A chorus never comes back quite the same, but the hand recognises it, and wants its tiles at
/// the same moments.
/// </summary>
sealed class Repeats(AudioFrameData[] waveform, int cutsPerBeat)
{
    /// <summary>Beats that must resemble each other for their first to count as the same.</summary>
    const int Span = 4;

    const float Alike = 0.9f;

    /// <summary>Gives every beat the accents that its likes have on average, at its own loudness.</summary>
    public void Align()
    {
        int beats = waveform.Length / cutsPerBeat - Span;
        float[] levels = [.. Enumerable.Range(0, Math.Max(0, beats)).Select(LevelOf)];
        List<Group> groups = [];
        for (int beat = 0; beat < beats; beat++)
        {
            float[] shape = ShapeOf(beat);
            var group = groups.Where(group => Likeness(group.Shape, shape) >= Alike).MaxBy(group => Likeness(group.Shape, shape));
            if (group is null) groups.Add(new Group(shape, [beat]));
            else group.Beats.Add(beat);
        }

        foreach (var (_, alike) in groups)
        {
            for (int cut = 0; cut < cutsPerBeat; cut++)
            {
                float accent = alike.Average(beat => waveform[beat * cutsPerBeat + cut].amplitude / levels[beat]);
                foreach (int beat in alike)
                    waveform[beat * cutsPerBeat + cut] =
                        waveform[beat * cutsPerBeat + cut] with { amplitude = accent * levels[beat] };
            }
        }
    }

    float LevelOf(int beat) =>
        waveform.Skip(beat * cutsPerBeat).Take(Span * cutsPerBeat).Average(frame => frame.amplitude) + 1e-6f;

    /// <summary>The accents from the beat on, as a direction.</summary>
    float[] ShapeOf(int beat)
    {
        float[] shape = [.. waveform.Skip(beat * cutsPerBeat).Take(Span * cutsPerBeat).Select(frame => frame.amplitude)];
        float length = MathF.Sqrt(shape.Sum(accent => accent * accent)) + 1e-6f;
        return [.. shape.Select(accent => accent / length)];
    }

    sealed record Group(float[] Shape, List<int> Beats);

    static float Likeness(float[] a, float[] b) => a.Zip(b).Sum(pair => pair.First * pair.Second);
}
