/*
 * Holds the texts, image addresses, colours and switches that dress an event's intro or end
 * dialog, its progress dialog and its lobby widget, with one record for each. The records have no
 * logic and check nothing: what is not set stays null or false. Json uses the field names as keys,
 * so the same idea may have a different key in each record, such as dialogueBgUrl in one dialog
 * and dialogBgUrl in the other.
 */
namespace Lyr.LiveEvents;

/// <summary>The look of an event's intro or end dialog.</summary>
public sealed class EventDialogData_QL
{
    public string? dialogId;
    public string? dialogTitle;
    public string? dialogTitleKey;
    public string? eventDescription1;
    public string? eventDescription1Key;
    public string? eventDescription2;
    public string? eventDescription2Key;
    public string? eventDescription3;
    public string? eventDescription3Key;
    public string? dialogForegroundUrl;
    public bool canShowClose;
    public string? guid;
    public string? dialogueBgUrl;
    public string? closeBtnImgUrl;
    public string? continueBtnBgUrl;
    public string? continueBtnText;
    public string? continueBtnTextKey;
    public string? bgDimensions;
}

/// <summary>The look of an event's progress dialog.</summary>
public sealed class EventProgressDialogData_QL
{
    public string? dialogId;
    public string? dialogTitle;
    public string? dialogTitleKey;
    public string? eventBannerImageUrl;
    public string? eventDescription1;
    public string? eventDescription1Key;
    /// <summary>
    /// Only the first description has a Key field beside it in this record; the second and third
    /// can carry nothing but the text itself.
    /// </summary>
    public string? eventDescription2;
    public string? eventDescription3;
    public string? dialogBgUrl;
    public bool canShowClose;
    public string? guid;
    public string? bgUrl;
    public string? scrollBgUrl;
    public string? leaderboardBtnBgUrl;
    public string? taskCardBgUrl;
    public string? taskProgressColour;
    public string? collectBtnBgUrl;
    public string? closeBtnImgUrl;
    public string? continueBtnBgUrl;
    public string? continueBtnText;
    public string? continueBtnTextKey;
    public string? bgDimensions;
}

/// <summary>The look of an event's widget in the lobby.</summary>
public sealed class EventWidgetData_QL
{
    public string? widgetId;
    public string? guid;
    public string? eventIconUrl;
    public string? eventHighImgUrl;
    public string? eventMediumImgUrl;
    public string? eventLowImgUrl;
    public string? eventBgColors;
    public string? btnBgUrl;
    public string? progressBarColour;
    public string? foregroundProgressImgUrl;
    public string? backgroundProgressImgUrl;
    /// <summary>
    /// A real bool, as is the next field, whereas showTimer is a text and can also be null.
    /// </summary>
    public bool canShowProgress;
    public bool showMilestoneProgress;

    /// <summary>"true" in any letter case, or "1".</summary>
    public string? showTimer;
}
