using Lyr.Data;
using Lyr.Events;
using Lyr.GameEvents;

namespace Lyr;

/// <summary>
/// Starts a main scene and keeps it going: each frame it delivers one queued message and reads gestures.
/// When it goes, the scene's controllers and everything on the bus go with it.
/// </summary>
[StepOrder(MainEntry.Order + 2)]
public class SceneHandler : Component
{
    /// <summary>
    /// Told how far the scene has come with its own loading, in per cent. The loading bar stays until it hears 100.
    /// </summary>
    public Action<float>? initProgressCallback;

    public GameConsts.GameState gameState;
    public int startScreen = 1;

    /// <summary>The interface's template below "uiprefabs/"; empty for a scene without one.</summary>
    public string uiPrefabPath = "";

    protected readonly InputManager inputManager = new();

    EventManager? eventManager;
    MainEntry? mainEntry;

    protected override void OnWake() => mainEntry = MainEntry.Instance;

    protected override void OnStart()
    {
        eventManager = EventManager.Instance;
        Node.Position = Vector3.Zero;
        Utils.EventAsync(new ChangeGameState(gameState));
        Initialize();
        if (uiPrefabPath == "") return;

        const string folder = DataConsts.AssetDataBundleKeys.UIPrefabs;
        Utils.EventAsync(new LoadPrefabEvent(folder, $"{folder}/{uiPrefabPath}", MakeInterface));
    }

    protected override void OnStep()
    {
        eventManager?.Update();
        inputManager.Update();
    }

    protected override void OnDestroyed()
    {
        if (eventManager is null) return;
        var root = mainEntry.OrNull();
        root?.gameController.gameManager.RemoveAllControllers();
        eventManager.Release();
        eventManager = null;

        // At once, not only when the next scene has loaded: its objects read settings and states while they wake.
        root?.RestoreListeners();
    }

    /// <summary>Adds the scene's controllers and starts its loading, before the interface exists.</summary>
    protected virtual bool Initialize() => true;

    /// <summary>Gets the scene's interface before the scene's controller hears of it.</summary>
    protected virtual void CreateGUI(Node gui) { }

    /// <summary>For a scene that starts only when the data of its controllers is there: it listens to this by itself.</summary>
    protected void OnDataInitDoneEvent(DataInitializationDoneEvent notice)
    {
        if (!notice.success) Log.Error("Scene Handler : Not able to initialize controllers as Data Controller failed");
        else if (Initialize()) initProgressCallback?.Invoke(100);
    }

    protected static void AddSceneController(IController? controller)
    {
        if (controller is not null) Utils.EventAsync(new AddSceneController(controller));
    }

    void MakeInterface(Template? template)
    {
        if (template is null)
        {
            Log.Error($"Unable to find UI prefab = {uiPrefabPath}");
            return;
        }
        var gui = template.Make();
        gui.Name = $"GUI[{gui.Name.Replace("(Clone)", "")}]";
        CreateGUI(gui);
        Utils.EventSync(new UIPrefabLoadedEvent(gui, startScreen));
    }
}
