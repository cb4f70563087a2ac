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

    /// <summary>Puts a child where a straight bar has that value, however long it becomes.</summary>
    public void Mark(Node mark, float value, float above = 0) =>
        mark.Rect.Set(new(value, 0.5f), new(value, 0.5f), new(0.5f), new(0, above), mark.Rect.Size);
}
