namespace Quillon.UI.Kit;

/// <summary>
/// Keeps what stands alone on a page in the middle of the window: a portrait page has a title above as heavy as the tabs below it.
/// </summary>
public sealed class Amid : Component
{
    public static void AddTo(Node sign)
    {
        if (sign.Parent!.Get<PageFrame>() is not null) sign.Add<Amid>();
    }

    protected override void OnLateStep()
    {
        // A page may have another over it.
        float above = 0;
        for (var page = Node.Parent; page?.Get<PageFrame>() is not null; page = page.Parent)
            above += (page.Rect.OffsetMin.Y + page.Rect.OffsetMax.Y) / 2;
        Node.Rect.AnchoredPosition = new Vector2(0, -above);
    }
}
