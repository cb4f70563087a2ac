namespace Quillon.UI.Kit;

/// <summary>A short text on a round ground that grows with it.</summary>
public sealed class Pill : Component
{
    public Shape Ground = null!;
    public Image? Icon;
    public Label Label = null!;
}
