namespace Quillon.UI.Kit;

/// <summary>A pink dot: something is new, or so many things wait. It is hidden until it is told what to show.</summary>
public sealed class Count : Component
{
    const float DotSize = 34;

    /// <summary>Of the dot with a number; it gets wider with the digits.</summary>
    public float Height;

    public Label Number = null!;

    /// <summary>Shows how many things wait; none hides the dot.</summary>
    public void Show(int amount)
    {
        Number.SetNumber(amount);
        this.Sized(MathF.Max(Height, Number.PreferredWidth + 0.5f * Height), Height);
        Node.Active = Number.Node.Active = amount > 0;
    }

    /// <summary>Shows or hides a small dot without a number.</summary>
    public void ShowDot(bool shown = true)
    {
        this.Sized(DotSize, DotSize);
        (Node.Active, Number.Node.Active) = (shown, false);
    }
}
