namespace Lyr.Data;

/// <summary>The scenery of a run. The names are those of templates, and follow "GameContent" without a separator.</summary>
public sealed class TrackTheme
{
    public string trackID = "";

    /// <summary>Whether a draw among all themes may pick it.</summary>
    public bool enable = true;

    /// <summary>How fast the foreground passes, as a factor on the track's speed.</summary>
    public float trackElementSpeed;

    /// <summary>The length of one foreground element.</summary>
    public float foregroundTrackSize = 10;

    /// <summary>How far ahead rows are placed.</summary>
    public float tileSpawnPos = 10;

    public string background = "";
    public List<string> foreground = [];
    public List<string> track = [];

    /// <summary>What it adds to the run's interface, if anything.</summary>
    public string GUIContent = "";

    /// <summary>These replace the song's colours, if there are any.</summary>
    public List<Color> themeColours = [];
}
