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
        var page = Node.Parent!.Rect;
        Node.Rect.AnchoredPosition = new Vector2(0, -(page.OffsetMin.Y + page.OffsetMax.Y) / 2);
    }
}
