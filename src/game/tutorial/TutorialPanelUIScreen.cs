namespace Quillon;

/// <summary>The hint that tells a waiting player what to do.</summary>
public sealed partial class TutorialPanelUIScreen : Component
{
    public void DisplayThumb(bool shown) { }
}
