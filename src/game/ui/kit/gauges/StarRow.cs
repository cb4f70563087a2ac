namespace Quillon.UI.Kit;

/// <summary>Three stars, of which the first few are earned.</summary>
public sealed class StarRow : Component
{
    public Image[] Stars = [];

    public void Show(int earned)
    {
        for (int i = 0; i < Stars.Length; i++) Stars[i].Color = i < earned ? Palette.Gold : Palette.Unlit;
    }
}
