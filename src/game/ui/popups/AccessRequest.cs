/*
 * On start, gives both buttons a listener that sends a UIEvent with the clicked button's node name
 * and position under one shared screen id.
 */
using Lyr.GameEvents;
using Lyr.UI;

/// <summary>Has a request's two buttons announce their clicks.</summary>
public sealed class AccessRequest : Component
{
    const int PopupScreenId = -1;

    public Button allowButton = null!, denyButton = null!;

    protected override void OnStart()
    {
        foreach (var button in (Button[])[allowButton, denyButton])
            UIUtil.AddButtonListener(button, b => Utils.EventSync(new UIEvent(PopupScreenId, b.Node.Name, b.Node.Position)));
    }
}
