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

    /// <summary>The event's fill, from the upper left to the lower right.</summary>
    public ShapeFill Fill => ShapeFill.Diagonal(ColorAt(0), ColorAt(1));

    /// <summary>The event's colours for what has a body: medallions and discs.</summary>
    public Candy Candy => new(ShapeFill.Vertical(ColorAt(0), ColorAt(1)), Color.Lerp(ColorAt(0), Color.White, 0.4f),
        Color.Lerp(ColorAt(1), Palette.Night, 0.45f), Color.White);

    /// <summary>A colour of the list; plum where there is none that can be read.</summary>
    public Color ColorAt(int place) =>
        Color.TryParse(eventBgColors?.Split(',').ElementAtOrDefault(place), out var color) ? color : Palette.Plum;
}
