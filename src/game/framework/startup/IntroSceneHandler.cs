using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Lyr.UI;
using Quillon;
using Quillon.AppEvents;

namespace Dozir;

/// <summary>The intro scene, where the player signs in. Its first visit completes the start-up.</summary>
public sealed class IntroSceneHandler : SceneHandler
{
    const int maxLoadingStates = 5;

    public Camera? uiCamera;

    /// <summary>The push notification with which the game was opened, if any.</summary>
    public BaseNotification? notificationData;

    /// <summary>Opens the intro again, without the loading steps that only its first visit needs.</summary>
    public static void ReloadScene()
    {
        Constants.introReloaded = true;
        Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.Intro), isLoadingSceneRequired: false));
    }

    protected override bool Initialize()
    {
        AddSceneController(new IntroUIController());
        inputManager.canTakeInput = true;
        if (!Constants.introReloaded) Run(LoadingProgress());
        return true;
    }

    protected override void CreateGUI(Node gui) => gui.Get<Canvas>()?.Camera = uiCamera;

    IEnumerator LoadingProgress()
    {
        Utils.EventAsync(new AddAppController(new ControlLayer.PluginManagerController()));
        Utils.EventAsync(new AddAppController(new SessionDataController()));
        UIUtil.SetCustomButtonAnimator(new CustomButtonAnimator());
        ProcessDeepLinkService.Instance.SaveDeeplinkData();
        for (int step = 0; step < maxLoadingStates; step++) initProgressCallback?.Invoke(step * 100f / maxLoadingStates);

        if (notificationData is not null && APIManager.instance != null)
        {
            APIManager.instance.SetNotificationMessage(notificationData);
            Log.Print($"Push Notification APIManager: {notificationData.type}", LogFilter.GameEvent);
        }
        yield return null;
        Utils.EventAsync(new LoadingCompleteEvent(false));
    }
}
