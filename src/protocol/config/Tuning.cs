namespace Quillon;

/// <summary>How the track follows the player's skill.</summary>
public sealed class SkillData
{
    public List<float>? timingSkill;
    public float maxSkill;
    public float minSkill;
    public bool isEnabled;
    public int tilesCountToGenerate;
}

/// <summary>Which bands of the music move the waves, and how fast the waves sink.</summary>
public sealed class WaveFXData
{
    public List<int>? minBands;
    public List<int>? maxBands;
    public List<float>? decrementSpeeds;
}
