/*
 * Puts up a panel for a popup request and decides what happens to requests that come while it
 * stands. ShowPopUp makes the panel from a cached template, fills it through the setup of the
 * chosen layout and then adjusts its buttons. Awaited requests that come meanwhile join an equal
 * one or go into a queue. When the panel is destroyed, its callback clears the field and sends the
 * next waiting request out as an event.
 */
using Lyr.Events;
using Quillon.UI;

namespace Lyr.UI;

/// <summary>Shows one popup at a time.</summary>
public sealed class UIPopUp : IPopUP
{
    public const string BasicPath = "uiprefabs/Popups/POP_UP";
    public const string ExtendedPath = "uiprefabs/Popups/Pop_Up_2";

    readonly Queue<UIPopUPEvent> waiting = [];

    Template? popUpTemplate, popUpTemplateForExtended;
    UIPopupPanel? popUpPanel;
    UIPopUPEvent? shown;

    public bool IsEnabled => popUpPanel != null;

    public void OnBackKeyPressed() => popUpPanel.OrNull()?.ClosePopUp();

    public void ShowPopUp(UIPopUPEvent request)
    {
        if (IsEnabled)
        {
            if (request.IsAwaited) Await(request);
            return;
        }
        shown = request;
        var sprite = request.icon?.GetSprite();
        switch (request.uIPopUpPrefabType)
        {
            case GameConsts.UIPopUpPrefabType.Basic:
                Make(popUpTemplate ??= InterfaceTemplates.Request(BasicPath))?.Setup(request.title, request.message, sprite,
                    request.type, request.yesEvent, request.noEvent, request.cancelEvent, request.timeToClose, request.localize,
                    request.titleParam, request.messageParam);
                break;
            case GameConsts.UIPopUpPrefabType.Extended:
                // The lambda reads cancelEvent only when the popup closes, so callbacks that Await
                // has joined to this request meanwhile run too.
                Make(popUpTemplateForExtended ??= InterfaceTemplates.Request(ExtendedPath))?.Setup_Extended(
                    sprite, request.title, request.message, request.yesEvent, () => request.cancelEvent?.Invoke(),
                    request.titleParam, request.messageParam, request.localize);
                break;
        }
        popUpPanel.OrNull()?.UpdateButtonListener();
        // Has to follow the setup, which picks the wayOut button that NameAnswers relabels.
        if (request.Answers is var (yes, no)) popUpPanel.OrNull()?.NameAnswers(yes, no);
        if (request.YesDestroys) popUpPanel.OrNull()?.WarnOfYes();
    }

    /// <summary>What is shown already, or waits to be, is read once. Closing it answers all who said so, each once.</summary>
    void Await(UIPopUPEvent request)
    {
        // An answered popup is only playing its closing, so it can't be joined any more, and an
        // equal request gets a turn of its own.
        var unread = popUpPanel!.IsAnswered ? waiting : waiting.Prepend(shown!);
        var same = unread.FirstOrDefault(
            other => other.IsAwaited && (other.title, other.message) == (request.title, request.message));
        // Taking the callback out before adding it keeps it single: A+B joined by B stays A+B,
        // while A joined by C becomes A+C.
        if (same is not null) same.cancelEvent = same.cancelEvent - request.cancelEvent + request.cancelEvent;
        else waiting.Enqueue(request);
    }

    /// <summary>
    /// Without a template the panel stays null, so IsEnabled is false and the next request tries to
    /// load it again.
    /// </summary>
    UIPopupPanel? Make(Template? template)
    {
        if (template is null) Log.Print("UIPopUpManager - PopUp template not loaded !!", LogFilter.Error);
        popUpPanel = template?.Make().Get<UIPopupPanel>();
        popUpPanel?.destroyCallback = OnPopUpDestroyed;
        return popUpPanel;
    }

    // Queued, because a popup can also go with its scene: then the queue goes too.
    void OnPopUpDestroyed()
    {
        // Cleared before the next request goes out, so that ShowPopUp finds no panel standing and
        // doesn't queue it again.
        popUpPanel = null;
        if (waiting.TryDequeue(out var next)) Utils.EventSync(next);
    }
}
