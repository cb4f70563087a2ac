using Lyr.UI;
using static Lyr.GameConsts;

namespace Lyr.Events;

/// <summary>Asks for a popup. While another one is open it is dropped, with its callbacks, unless it is awaited.</summary>
public sealed record UIPopUPEvent : GameEvent
{
    public string title;

    /// <summary>Empty for a popup with only a title.</summary>
    public string? message;

    /// <summary>Format arguments.</summary>
    public object?[]? titleParam, messageParam;

    public Action? cancelEvent, yesEvent, noEvent;
    public ISprite? icon;
    public UIPopupType type;

    /// <summary>The seconds of a timed popup.</summary>
    public float timeToClose;

    public UIPopUpPrefabType uIPopUpPrefabType;

    /// <summary>Somebody goes on only when this notice has been closed, so it waits for the popups before it.</summary>
    public bool IsAwaited;

    /// <summary>Yes cannot be taken back, and looks like it.</summary>
    public bool YesDestroys { get; init; }

    /// <summary>What its two buttons say, as ids, where yes and no would say too little.</summary>
    public (string Yes, string No)? Answers { get; init; }

    /// <summary>Whether title and message are ids of the text table.</summary>
    public bool localize = true;

    /// <summary>A notice with one button.</summary>
    public UIPopUPEvent(string title, string? message, Action? cancelEvent = null, object?[]? titleParam = null,
        object?[]? messageParam = null, bool localize = true)
    {
        (this.title, this.message, this.cancelEvent) = (title, message, cancelEvent);
        (this.titleParam, this.messageParam, this.localize) = (titleParam, messageParam, localize);
    }

    public UIPopUPEvent(string title, Action? yesEvent, Action? cancelEvent, UIPopUpPrefabType layout) =>
        (this.title, this.yesEvent, this.cancelEvent, uIPopUpPrefabType) = (title, yesEvent, cancelEvent, layout);

    public UIPopUPEvent(string title, Action? yesEvent) : this(title, null, yesEvent, null, localize: true) { }

    /// <summary>A question with yes and no.</summary>
    public UIPopUPEvent(string title, string? message, Action? yesEvent, Action? noEvent, bool localize = true)
    {
        (this.title, this.message, this.yesEvent, this.noEvent) = (title, message, yesEvent, noEvent);
        (this.localize, type) = (localize, UIPopupType.Prompt);
    }

    public UIPopUPEvent(string title, string? message, ISprite? icon, Action? yesEvent, Action? noEvent)
        : this(title, message, yesEvent, noEvent, localize: true) => this.icon = icon;
}
