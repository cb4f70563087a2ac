/*
 * Turns bus messages into calls on the GameManager and the Settings that it owns. Listen ties each
 * message type to a handler, which passes the message's contents on. Update hands the frame's step
 * to the registered controllers, application ones before scene ones.
 */
using Lyr.GameEvents;

namespace Lyr;

/// <summary>The root controller: puts the registry and the framework's settings on the bus.</summary>
public sealed class GameManagerController : Controller
{
    public readonly GameManager gameManager = new();
    readonly Settings settings = new();

    public override void Update() => gameManager.Update();

    public void AddAppController(IController? controller)
    {
        // Null is dropped silently here, whereas a null inside an AddAppController message reaches
        // InitAppController and is logged as an error.
        if (controller is not null) gameManager.InitAppController(controller);
    }

    public void RegisterAllAppController() => gameManager.RegisterAllAppController();

    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<ChangeGameState>(OnChangeGameState, on);
        bus.Listen<AddSceneController>(OnAddSceneController, on);
        bus.Listen<AddAppController>(OnAddAppController, on);
        bus.Listen<ApplicationQuitEvent>(OnQuit, on);
        bus.Listen<SetSettingEvent>(OnSetSetting, on);
        bus.Listen<GetSettingEvent>(OnGetSetting, on);
    }

    void OnChangeGameState(ChangeGameState message) => gameManager.SetGameState(message.gameState);

    void OnAddSceneController(AddSceneController message) => gameManager.AddSceneController(message.controller);

    void OnAddAppController(AddAppController message) => gameManager.InitAppController(message.controller);

    void OnQuit(ApplicationQuitEvent _) => gameManager.QuitApplication();

    void OnSetSetting(SetSettingEvent message) => settings.Set(message.key, message.val);

    /// <summary>
    /// The callback runs during delivery, so EventAsync has the answer by the next line. A key that
    /// is unset or holds null yields the default.
    /// </summary>
    void OnGetSetting(GetSettingEvent message) => message.callback?.Invoke(settings.Get(message.key, message.defaultValue));
}
