namespace Kite;

/// <summary>What a control multiplies into its target's colour in each state.</summary>
public record struct ControlColors(Color Normal, Color Hovered, Color Pressed, Color Selected, Color Disabled)
{
    public static ControlColors Default =>
        new(Color.White, Color.White, new Color(0.85f, 0.85f, 0.85f), Color.White, new Color(0.7f, 0.7f, 0.7f, 0.5f));
}
