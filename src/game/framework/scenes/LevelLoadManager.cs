using System.Collections;
using Lyr.GameEvents;
using Quillon;

namespace Lyr.Engine;

/// <summary>Carries out a scene change, and ties the loading bar to the load and to the new scene's handler.</summary>
public sealed class LevelLoadManager
{
    public const string loadingSceneName = nameof(SceneType.Loading);

    string? sceneToLoad = "";
    bool isUnderWay;

    /// <summary>The loading scene is on its way. When it is there, it asks for whatever is wanted by then.</summary>
    bool isLoadingSceneComing;

    /// <summary>Counts the requests, of which only the last one is still wanted.</summary>
    int request;

    LoadingSceneProgress? loadingSceneProgress;

    /// <summary>Seconds before the next target begins to load. The loading scene itself is never delayed.</summary>
    public static float _delayTimeToLoadScene { get; set; }

    public void LoadScene(string? sceneName, bool showLoadingScene, float delay)
    {
        // As a target, the loading scene would load itself for ever.
        if (sceneName == loadingSceneName) return;

        // Whoever asks again gets what is coming, and not twice: the first copy would already have begun to play.
        if (isUnderWay && sceneName == sceneToLoad) return;

        sceneToLoad = sceneName;
        isUnderWay = Scenes.Exists(sceneName ?? "");
        request++;

        // Whatever leads out of a run, the loading scene shows the song on the way into one only.
        Constants.isGamePlayBtnClicked = sceneName == nameof(SceneType.Game);
        Utils.EventAsync(new ChangeGameState(GameConsts.GameState.Loading));
        if (isLoadingSceneComing) return;
        if (!showLoadingScene || string.IsNullOrEmpty(sceneName))
        {
            Begin(sceneName, delay);
            return;
        }
        // The curtain before a run stays, and so does the intro's sunset: the loading scene comes out of them.
        if (!Constants.isGamePlayBtnClicked && Scenes.ActiveName != nameof(SceneType.Intro)) Afterimage.Show();
        isLoadingSceneComing = true;
        Begin(loadingSceneName, 0);
    }

    public void onSceneWasLoaded(string scene)
    {
        if (scene == loadingSceneName)
        {
            isLoadingSceneComing = false;
            TakeOverBar();
            Begin(sceneToLoad, _delayTimeToLoadScene);
        }
        else if (scene == sceneToLoad)
        {
            _delayTimeToLoadScene = 0;
            isUnderWay = false;
            if (loadingSceneProgress == null) return;
            if (Scenes.Find<SceneHandler>() is { } handler)
                handler.initProgressCallback += loadingSceneProgress.setSceneHandlerInitProgress;
            else
                loadingSceneProgress.setSceneHandlerInitProgress(100);
        }
    }

    /// <summary>Whether no bar is left to wait for. A full one is sent away.</summary>
    public bool isLoadingCompleted()
    {
        if (loadingSceneProgress == null) return true;
        if (loadingSceneProgress.totalLoadProgress < 100) return false;

        loadingSceneProgress.DestroyLoadingProgress();
        loadingSceneProgress = null;
        return true;
    }

    // The bar of an earlier change may still stand; nobody would ever fill or remove it.
    void TakeOverBar()
    {
        var bars = Scenes.FindAll<LoadingSceneProgress>();
        foreach (var earlier in bars.SkipLast(1)) earlier.Node.Destroy();
        loadingSceneProgress = bars.LastOrDefault();
        loadingSceneProgress?.SetDontDestroyOnLoad();
    }

    void Begin(string? sceneName, float delay) => Utils.EventAsync(new StartCoroutineEvent(LoadLevel(sceneName, delay)));

    IEnumerator LoadLevel(string? sceneName, float delay)
    {
        int own = request;
        if (delay > 0) yield return Wait.Seconds(delay);
        if (own != request) yield break;
        if (string.IsNullOrEmpty(sceneName))
        {
            Log.Error("No Level name provided to load");
            yield break;
        }

        var load = Scenes.Load(sceneName);
        while (sceneName != loadingSceneName)
        {
            loadingSceneProgress.OrNull()?.setSceneCompleteProgress(load.Progress);
            if (load.IsDone) yield break;
            yield return null;
        }
    }
}
