using System.Collections;
using Lyr;

/// <summary>
/// Measures how long frames take, apart for each scene and for loading. A desktop has no service that collects this, so it
/// ends in the log.
/// </summary>
public sealed class GamePerformanceManager
{
    (string Scene, bool IsLoading) annotation = ("", true);
    int frames;
    double since;

    public IEnumerator Initialize()
    {
        yield return Wait.EndOfFrame;
        MarkAsLoading(false);
        while (true)
        {
            frames++;
            yield return null;
        }
    }

    /// <summary>What is measured from now on belongs to the active scene.</summary>
    public void MarkAsLoading(bool isLoading)
    {
        double seconds = Time.Real - since;
        if (frames > 0) Log.Print($"Frames in {annotation}: {frames / seconds:0.0} a second for {seconds:0.0} s", LogFilter.Game);
        (annotation, frames, since) = ((Scenes.ActiveName, isLoading), 0, Time.Real);
    }
}
