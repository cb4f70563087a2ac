using System.Collections;
using Lyr.GameEvents;
using Quillon;
using Quillon.UI;
using static Lyr.Engine.LevelLoadManager;

namespace Lyr.Engine;

/// <summary>Answers requests for a scene, and watches the loading bar until it is full.</summary>
public sealed class LevelLoadManagerController : Controller
{
    /// <summary>Seconds for which a silent line may hold up a change before the player is told.</summary>
    const float SignAfter = 0.5f;

    readonly LevelLoadManager levelLoadManager = new();

    /// <summary>Counts the requests as they are made. Only the last is still wanted, whichever check ends first.</summary>
    int newest;

    bool isLoadingCheckRequired;

    public override void Update()
    {
        if (isLoadingCheckRequired && levelLoadManager.isLoadingCompleted()) isLoadingCheckRequired = false;
    }

    public override void Release() => UnRegisterListener();

    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<LoadSceneEvent>(OnLoadScene, on);
        bus.Listen<LevelLoadedEvent>(OnLevelLoaded, on);
    }

    // The next scene asks the server at once: it must not overtake what was played offline, and has to know if it can.
    void OnLoadScene(LoadSceneEvent request)
    {
        if (Scenes.Exists(request.sceneName ?? "") && request.sceneName != loadingSceneName) CoverScreens();
        NetworkUtils.Instance.Run(NetworkUtils.WaitUntilSyncComplete(CheckAndLoad(request, ++newest)));
    }

    /// <summary>The way out has been taken. Whatever is pressed while the line is silent would come on top of it.</summary>
    static void CoverScreens()
    {
        var cover = new Node("WayOut");
        cover.Add(new Canvas { Order = CanvasOrders.InputBlocker });
        cover.Add<PointerArea>();
    }

    IEnumerator CheckAndLoad(LoadSceneEvent request, int number)
    {
        var check = NetworkUtils.Instance.Run(NetworkUtils.Instance.ForceCheckInternet());
        double signDue = Time.Real + SignAfter;
        bool isSignShown = false;
        while (!check.IsDone && number == newest)
        {
            if (!isSignShown && Time.Real >= signDue)
            {
                isSignShown = true;
                APIManager.instance.OrNull()?.EnableLoadingRequestUI(true);
            }
            yield return null;
        }
        if (isSignShown) APIManager.instance.OrNull()?.EnableLoadingRequestUI(false);
        if (number == newest)
            levelLoadManager.LoadScene(request.sceneName, request.isLoadingSceneRequired, _delayTimeToLoadScene);
    }

    void OnLevelLoaded(LevelLoadedEvent notice)
    {
        levelLoadManager.onSceneWasLoaded(notice.scene);
        if (notice.scene == loadingSceneName) isLoadingCheckRequired = true;
    }
}
