using Lyr.Data;
using Lyr.Engine;
using Lyr.GameEvents;

namespace Lyr;

/// <summary>The root object: lives for the whole run, steps the controllers and keeps them on the bus across scenes.</summary>
[StepOrder(Order)]
public sealed class MainEntry : SingleTon<MainEntry>
{
    /// <summary>The root steps first, then timed work, then the scene's handler, then everything else.</summary>
    public const int Order = -1000;

    public readonly GameManagerController gameController = new();

    protected override void OnWake()
    {
        gameController.Initialize();
        gameController.RegisterListener();
        Net.SavingSystemConfigSO.Initialize();
        Log.Initialize(new EngineLogger(), LogFilter.All);
        DoNotDestroyOnLoad = true;
        Scenes.Loaded += OnSceneLoaded;
        IntializeAppControllers();
        TransactionHolder.Initialize();
    }

    protected override void OnStep() => gameController.Update();

    protected override void OnDestroyed()
    {
        Scenes.Loaded -= OnSceneLoaded;
        gameController.UnRegisterListener();
        gameController.Release();
    }

    /// <summary>Puts the root and every application controller back on a bus that was emptied.</summary>
    public void RestoreListeners()
    {
        gameController.RegisterListener();
        gameController.RegisterAllAppController();
    }

    /// <summary>Tells the scene that the data of its controllers is there.</summary>
    public static void RaiseDataSetUpCompletedEvent() => Utils.EventSync(new DataInitializationDoneEvent(success: true));

    void IntializeAppControllers()
    {
        gameController.AddAppController(new LevelLoadManagerController());
        gameController.AddAppController(new MonoHelperController());
        gameController.AddAppController(new SaveManagerController());
        gameController.AddAppController(new DataController());
        gameController.AddAppController(new BackKeyController());
    }

    void OnSceneLoaded(string scene, LoadMode mode)
    {
        if (mode == LoadMode.Replace) RestoreListeners();
        Utils.EventAsync(new LevelLoadedEvent(scene, mode));
    }
}
