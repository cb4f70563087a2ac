using System.Text;

namespace Quillon;

/// <summary>Where on the screen the player taps, as runs of taps in bands from the bottom up: "S3:2,S5:3".</summary>
sealed class TapZones
{
    const int LongestText = 200;

    readonly StringBuilder finishedRuns = new();
    int previousSection = -1, clickCounter;

    public void TrackMouseClicks(float height, float zoneHeight)
    {
        if (zoneHeight <= 0 || finishedRuns.Length > LongestText) return;
        int zone = (int)(Maths.Clamp01(height) / zoneHeight);
        if (zone != previousSection && clickCounter > 0)
        {
            finishedRuns.Append(finishedRuns.Length > 0 ? "," : "").Append($"S{previousSection}:{clickCounter}");
            clickCounter = 0;
        }
        previousSection = zone;
        clickCounter++;
    }

    /// <summary>The run that is still going on is not in it.</summary>
    public override string ToString() => finishedRuns.ToString();
}
