namespace Quillon;

/// <summary>Keeps the game as it is while something covers it: clock and sounds go on from where they stood.</summary>
sealed class Standstill
{
    readonly float scale = Time.Scale;
    readonly List<AudioSource> sounding = Scenes.FindAll<AudioSource>().FindAll(source => source.IsPlaying);

    public Standstill()
    {
        Time.Scale = 0;
        foreach (var source in sounding) source.Pause();
    }

    public void End()
    {
        Time.Scale = scale;
        foreach (var source in sounding)
            if (source != null) source.Resume();
    }
}
