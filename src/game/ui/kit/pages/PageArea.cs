namespace Quillon.UI.Kit;

/// <summary>How much of the window a thing takes.</summary>
public enum PageArea
{
    /// <summary>All that the tabs leave free.</summary>
    Page,

    /// <summary>From edge to edge: what lies around or above the pages, such as dialogs.</summary>
    Window,
}
