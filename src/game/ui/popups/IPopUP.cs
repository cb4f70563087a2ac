using Lyr.Events;

namespace Lyr.UI;

/// <summary>A scene's popup manager.</summary>
public interface IPopUP
{
    /// <summary>Whether a popup is open or still closing.</summary>
    bool IsEnabled { get; }

    void OnBackKeyPressed();

    void ShowPopUp(UIPopUPEvent request);
}
