namespace Quillon;

/// <summary>The track document of a song: its stages of beat rows.</summary>
public sealed class TilePattern : BaseResponse<TilePattern>
{
    public float dafaultTemp = 135;

    /// <summary>Where in the audio beat 0 lies, in seconds.</summary>
    public float startPosition;

    public string Color = "#F94CB5";

    /// <summary>Only a document whose mark contains "Ostravi" is played as it stands.</summary>
    public string? app;

    public List<RowSegment> rowPatterns = [];

    /// <summary>The only stage that is ever played.</summary>
    public RowSegment? FirstStage => rowPatterns is [var first, ..] ? first : null;
}

/// <summary>A stage of a track.</summary>
public sealed class RowSegment
{
    public string? chapterName;
    public float scoreMultiplier;

    /// <summary>In beats a minute.</summary>
    public float tempo;

    public float tileGap;

    /// <summary>Ascending in their beats.</summary>
    public List<PatternData> patterns = [];
}

/// <summary>A row of a track: the tiles on one beat.</summary>
public sealed class PatternData
{
    public float beatNo;

    /// <summary>A code for each strip: 0 none, 1 normal, up to 10 held for so many beats, -1 wide, -2 decoy, -3 moving.</summary>
    public List<float> tileData = [];

    public List<int> additionalData = [];

    /// <summary>For each strip the collectable on it, or -1.</summary>
    public List<int> collectablesData = [];

    /// <summary>The sideways shift of the whole row, from -1 to 1.</summary>
    public float offset;

    public int GetAdditionalData(int index) => index >= 0 && index < additionalData?.Count ? additionalData[index] : 0;
}
