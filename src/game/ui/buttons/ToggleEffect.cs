using Lyr;

namespace Quillon;

/// <summary>A switch that shows one of two looks: the first for on, the second for off.</summary>
public sealed class ToggleEffect : Component
{
    public bool activateStatus = true;
    public Node[] toggleObjects = [];

    public void ToggleBtn(bool on)
    {
        activateStatus = on;
        Log.Print($"ButtonClick {on}");
        toggleObjects[0].Active = on;
        toggleObjects[1].Active = !on;
    }

    protected override void OnWake() => toggleObjects[activateStatus ? 0 : 1].Active = true;
}
