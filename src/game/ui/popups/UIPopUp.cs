using Lyr.Events;
using Quillon.UI;

namespace Lyr.UI;

/// <summary>Shows one popup at a time.</summary>
public sealed class UIPopUp : IPopUP
{
    public const string BasicPath = "uiprefabs/Popups/POP_UP";
    public const string ExtendedPath = "uiprefabs/Popups/Pop_Up_2";

    Template? popUpTemplate, popUpTemplateForExtended;
    UIPopupPanel? popUpPanel;

    public bool IsEnabled => popUpPanel != null;

    public void OnBackKeyPressed() => popUpPanel.OrNull()?.ClosePopUp();

    public void ShowPopUp(UIPopUPEvent request)
    {
        if (IsEnabled) return;
        var sprite = request.icon?.GetSprite();
        switch (request.uIPopUpPrefabType)
        {
            case GameConsts.UIPopUpPrefabType.Basic:
                Make(popUpTemplate ??= InterfaceTemplates.Request(BasicPath))?.Setup(request.title, request.message, sprite,
                    request.type, request.yesEvent, request.noEvent, request.cancelEvent, request.timeToClose, request.localize,
                    request.titleParam, request.messageParam);
                break;
            case GameConsts.UIPopUpPrefabType.Extended:
                Make(popUpTemplateForExtended ??= InterfaceTemplates.Request(ExtendedPath))?.Setup_Extended(
                    sprite, request.title, request.message, request.yesEvent, request.cancelEvent,
                    request.titleParam, request.messageParam, request.localize);
                break;
        }
        popUpPanel.OrNull()?.UpdateButtonListener();
        if (request.YesDestroys) popUpPanel.OrNull()?.WarnOfYes();
    }

    UIPopupPanel? Make(Template? template)
    {
        if (template is null) Log.Print("UIPopUpManager - PopUp template not loaded !!", LogFilter.Error);
        popUpPanel = template?.Make().Get<UIPopupPanel>();
        popUpPanel?.destroyCallback = OnPopUpDestroyed;
        return popUpPanel;
    }

    void OnPopUpDestroyed() => popUpPanel = null;
}
