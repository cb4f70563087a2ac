using System.Collections;
using Lyr;
using Lyr.Data;
using Lyr.GameEvents;
using PluginManager.Ads;

namespace Quillon;

/// <summary>Makes the run's objects, and keeps the loading screen up until the track is prepared.</summary>
public sealed class GameSceneHandler : SceneHandler
{
    public const string SetPath = "GameContent/IngameCompleteSet";

    const int maxLoadingStates = 5;

    /// <summary>Seconds between two steps of the bar: just enough to see it move.</summary>
    const float StepSeconds = 0.03f;

    public static Node? completeSet;

    public Camera? uiCamera;

    protected override bool Initialize()
    {
        AddSceneController(new GameScreenUIController());
        Utils.EventAsync(new LoadPrefabEvent("GameContent", SetPath, set => completeSet = set?.Make()));
        if (completeSet == null) Log.Error("Not able to load InGameCompleteSet");
        else Run(InitLoad());
        return true;
    }

    protected override void CreateGUI(Node gui) => gui.Get<Canvas>()?.Camera = uiCamera;

    IEnumerator InitLoad()
    {
        // What listens for the notice registers when it starts, which is after this call.
        yield return null;
        Utils.EventAsync(new SceneHandlerCompleteEvent(SceneType.Game));
        ResultSreenRewardState.GetResultScreenRewardData();

        // Behind the loading picture, which came out of it and must not give way to it again.
        var curtain = LoadingTransition.Instance!;
        curtain.PlayIdleAnimaion();
        curtain.PlayCloseAnimaion(null);

        for (int step = 0; step < maxLoadingStates; step++)
        {
            initProgressCallback?.Invoke(step * 100f / (maxLoadingStates + 1));
            yield return Wait.Seconds(StepSeconds);
        }
        yield return Wait.Until(() => GameManager.Instance!.trackPlayer.trackManager.isInitialized);
        initProgressCallback?.Invoke(100);
        yield return Wait.Seconds(LoadingTransition.animationTime);
        curtain.DisableAnimatorObj();
        ScreenNotifier.SetCurrentScreen(ScreenNotifier.screens.gameplay);
    }
}
