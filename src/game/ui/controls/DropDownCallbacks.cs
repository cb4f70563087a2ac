/// <summary>Turns a dropdown's arrow over while its list is open.</summary>
public sealed class DropDownCallbacks : Component, IPointerEnter, IPointerExit, IPointerUp, ISelect, IDeselect
{
    public Node arrow = null!;

    bool isMouseOnFilter;

    public void OnPointerEnter(PointerEvent pointer) => isMouseOnFilter = true;

    public void OnPointerExit(PointerEvent pointer) => isMouseOnFilter = false;

    public void OnSelected() => Turn(over: true);

    public void OnDeselected() => Turn(over: false);

    /// <summary>The click that follows this release opens a closed list, so then the arrow stays turned.</summary>
    public void OnPointerUp(PointerEvent pointer)
    {
        if (isMouseOnFilter) Turn(over: Node.Get<Dropdown>() is { IsOpen: false });
    }

    void Turn(bool over) => arrow.LocalAngles = new Vector3(0, 0, over ? 180 : 0);
}
