using static Lyr.GameConsts;

namespace Lyr;

/// <summary>The registry of controllers, which steps them in the order they were added, and the application's state.</summary>
public sealed class GameManager
{
    readonly List<IController> appControllers = [];
    readonly List<IController> sceneControllers = [];

    public GameState CurrentState { get; set; }

    public GameState PreviousState { get; private set; }

    public IReadOnlyList<IController> AppControllers => appControllers;

    public IReadOnlyList<IController> SceneControllers => sceneControllers;

    /// <summary>Starts a controller for the rest of the run. A second of the same class would answer everything twice.</summary>
    public void InitAppController(IController? controller)
    {
        if (controller is null) Log.Error("Controller is null, not able to Initialize");
        else if (!appControllers.Exists(known => known.GetType() == controller.GetType())) Start(controller, appControllers);
    }

    public void AddSceneController(IController controller) => Start(controller, sceneControllers);

    public void RemoveSceneController(IController controller)
    {
        sceneControllers.Remove(controller);
        controller.UnRegisterListener();
        controller.Release();
    }

    /// <summary>Ends the scene controllers, which would otherwise keep their scene's whole interface in memory.</summary>
    public void RemoveAllControllers()
    {
        while (sceneControllers.Count > 0) RemoveSceneController(sceneControllers[0]);
    }

    public void RegisterAllAppController()
    {
        for (int i = 0; i < appControllers.Count; i++) appControllers[i].RegisterListener();
    }

    public void Update()
    {
        Step(appControllers);
        Step(sceneControllers);
    }

    public void QuitApplication()
    {
        for (int i = 0; i < appControllers.Count; i++) appControllers[i].Release();
        appControllers.Clear();
    }

    public void SetGameState(GameState state) => (PreviousState, CurrentState) = (CurrentState, state);

    public void Pause(bool pause)
    {
        if (pause != (CurrentState == GameState.Paused)) SetGameState(pause ? GameState.Paused : PreviousState);
    }

    static void Start(IController controller, List<IController> list)
    {
        controller.Initialize();
        controller.RegisterListener();
        list.Add(controller);
    }

    // By index: a controller that another one adds during its step is stepped in the same frame.
    static void Step(List<IController> list)
    {
        for (int i = 0; i < list.Count; i++) list[i].Update();
    }
}
