namespace Quillon.UI.Kit;

/// <summary>
/// Keeps what stands alone on a page in the middle of what one sees of it. In a landscape window, what the bars would cover lies
/// outside.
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
