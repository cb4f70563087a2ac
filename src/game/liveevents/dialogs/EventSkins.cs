namespace Lyr.LiveEvents;

/// <summary>The texts and pictures of an event's intro or end dialog.</summary>
public sealed record EventDialogData(string dialogID)
{
    public string? dialogTitle, dialogTitleKey;
    public string? eventDescription1, eventDescription1Key;
    public string? eventDescription2, eventDescription2Key;
    public string? eventDescription3, eventDescription3Key;
    public string? foregroundImageUrl, backgroundImageUrl;
    public string? closeButtonImgUrl;
    public string? continueButtonBgUrl, continueButtonText, continueButtonTextKey;
    public bool canShowClose;
}

/// <summary>The texts, pictures and colours of the dialog in which an event is played.</summary>
public sealed record EventProgressDialogData(string dialogID)
{
    public string? dialogTitle, dialogTitleKey;
    public string? eventDescription1, eventDescription1Key;
    public string? eventDescription2, eventDescription3;
    public string? backgroundImageUrl;
    public string? leaderboardBtnBgUrl, scrollBgUrl, taskCardBgUrl;
    public string? progressForegroundUrl, progressBackroundUrl;
    public string? taskProgressColor;
    public string? collectButtonBgUrl, closeButtonImgUrl;
    public string? continueButtonBgUrl, continueButtonText, continueButtonTextKey;
    public bool canShowClose;
}

/// <summary>How an event looks in lists, and the colours of all its dialogs.</summary>
public sealed record EventWidget(string widgetId)
{
    /// <summary>White on nothing, to be laid over the colours.</summary>
    public string? eventIconUrl;

    public string? eventHighImgUrl, eventMediumImgUrl, eventLowImgUrl;

    /// <summary>At least three, such as "#FFC83D,#D9453A,#150B33": the two of its fill, and that of its stripes.</summary>
    public string? eventBgColors;

    public string? btnBgUrl;
    public string? progressForegroundUrl, progressBackroundUrl, progressbarColor;
    public bool canShowProgress, canShowMileStoneProgress, canShowTimer;

    /// <summary>Those that can be read; the others are null and leave what they were meant for as it is.</summary>
    public Color?[] Colors =>
        [.. (eventBgColors ?? "").Split(',').Select(text => Color.TryParse(text, out var color) ? color : (Color?)null)];
}
