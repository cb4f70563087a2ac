/// <summary>On a popup with a tail: keeps the tail at the target when the popup had to be pushed aside.</summary>
public sealed class TutorialArrowAutoPosition : Component
{
    /// <summary>What the tail keeps off the popup's sides.</summary>
    const float Side = 110;

    public Speech popUp = null!;

    /// <summary>Sits on the popup's upper edge, where a tail that points up needs the room.</summary>
    public Node? Figure;

    /// <param name="x">How far the popup stands to the right of its target.</param>
    /// <param name="y">How far it stands above it.</param>
    public void AutoPosition(float x, float y)
    {
        bool isTop = y < 0;
        float reach = popUp.Node.Rect.Width / 2 - Side;
        popUp.PutTail(-Math.Clamp(x, -reach, reach), onTop: isTop);
        Figure?.Rect.AnchoredPosition = new Vector2(isTop ? (x < 0 ? -reach : reach) : 0, 0);
    }
}
