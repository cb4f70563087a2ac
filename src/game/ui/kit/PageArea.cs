namespace Quillon.UI.Kit;

/// <summary>How much of a landscape window a thing takes. In a portrait one all three are the picture.</summary>
public enum PageArea
{
    /// <summary>All that the tabs leave free.</summary>
    Page,

    /// <summary>The middle of that, no wider than one reads: forms, settings.</summary>
    Column,

    /// <summary>From edge to edge: what lies around or above the pages, such as dialogs.</summary>
    Window,
}
