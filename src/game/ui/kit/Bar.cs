namespace Quillon.UI.Kit;

/// <summary>A track that fills up, straight or as a ring.</summary>
public sealed class Bar : Component
{
    public Shape Fill = null!;

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => Fill.FillAmount;
        set => Fill.FillAmount = value;
    }
}
