/// <summary>One kind of collectable on the results: its picture, and how many of it the run has brought.</summary>
public sealed class CollectableHolder : Component
{
    public const float Height = 80;

    Image collectableIcon = null!;
    Label collectableText = null!;

    public static CollectableHolder AddTo(Node parent, string name)
    {
        var pill = parent.Pill(name, "diamond", Color.White, "", Height);

        // The pictures of the track have a wide halo round them.
        pill.Icon!.Node.LocalScale = new Vector3(1.5f);
        return pill.Node.Add(new CollectableHolder { collectableIcon = pill.Icon, collectableText = pill.Label });
    }

    public void SetCollectableInfo(Sprite? icon, string totalCount) =>
        (collectableIcon.Sprite, collectableText.Text) = (icon, $"+{totalCount}");
}
