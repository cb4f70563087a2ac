namespace Lyr;

/// <summary>A tutorial: its steps, the first one first.</summary>
public sealed class TutorialSequence
{
    public bool enableSkipButton;
    public List<TutorialState> states = [];
}

/// <summary>A tutorial that was put together at design time.</summary>
public sealed record TutorialSequenceConfig(TutorialSequence sequence);
