namespace Quillon;

/// <summary>The choice of the first song. No scene has it yet, so nobody listens to its hook.</summary>
public sealed partial class TutorialUI : Component
{
    /// <summary>Hears the name of the tutorial card that was tapped.</summary>
    public static Action<string>? CardSelected;
}
