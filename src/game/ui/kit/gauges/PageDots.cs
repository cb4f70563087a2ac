namespace Quillon.UI.Kit;

/// <summary>A dot for each page; that of the shown page is long and white.</summary>
public sealed class PageDots : Component
{
    const float Size = 16;

    public void Show(int page, int pages)
    {
        while (Node.ChildCount < pages) Node.Box("Dot", Palette.Unlit, Picture.Round);
        foreach (var (i, dot) in Node.Children.Index())
        {
            dot.Active = i < pages;
            dot.Get<Shape>()!.Sized(i == page ? 3 * Size : Size, Size).Color = i == page ? Color.White : Palette.Unlit;
        }
    }
}
