using Lyr.GameEvents;
using static Lyr.Engine.LevelLoadManager;

namespace Lyr.Engine;

/// <summary>Answers requests for a scene, and watches the loading bar until it is full.</summary>
public sealed class LevelLoadManagerController : Controller
{
    readonly LevelLoadManager levelLoadManager = new();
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
        var connection = NetworkUtils.Instance;
        connection.Run(NetworkUtils.WaitUntilSyncComplete(connection.ForceCheckInternet(() =>
            levelLoadManager.LoadScene(request.sceneName, request.isLoadingSceneRequired, _delayTimeToLoadScene))));
    }

    void OnLevelLoaded(LevelLoadedEvent notice)
    {
        levelLoadManager.onSceneWasLoaded(notice.scene);
        if (notice.scene == loadingSceneName) isLoadingCheckRequired = true;
    }
}
