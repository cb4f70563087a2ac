namespace Quillon.UI.Kit;

/// <summary>A way on, or something to set: a coloured icon, two lines, and an arrow or a switch at the end.</summary>
public sealed class OptionRow : Component
{
    public Image Icon = null!;
    public UITextLocalize Title = null!;
    public UITextLocalize Detail = null!;

    /// <summary>Points on; hide it where the row leads nowhere.</summary>
    public Image Arrow = null!;

    /// <summary>How many things wait behind the row.</summary>
    public Count Count = null!;

    /// <summary>The icon's ground.</summary>
    public Shape Tile = null!;

    internal Candy Candy = null!;
}
