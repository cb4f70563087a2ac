using System.Collections;
using Lyr.GameEvents;
using Quillon;
using Quillon.AppEvents;
using Quillon.UI;

namespace Lyr.LiveEvents;

/// <summary>
/// Opens the dialogs about events. It has a canvas of its own: whatever lies below the scene's interface counts as a screen.
/// </summary>
public sealed class EventUIManager : Component
{
    /// <summary>The one of the lobby that is shown; null elsewhere.</summary>
    public static EventUIManager? Instance { get; private set; }

    /// <summary>Holds the dialogs that are made when an event begins or ends.</summary>
    public Node dialogCanvas = null!;

    /// <summary>One of each kind. The intro and end dialogs among them are never shown, only copied.</summary>
    public List<BaseEventDialog> dialogsInGame = [];

    public readonly List<BaseEventDialog> ActiveDialogs = [];

    /// <summary>An intro or end dialog is open.</summary>
    public bool isDialogOpened => ActiveDialogs.Exists(dialog => dialog.IsActive());

    internal static void Build(Camera? camera)
    {
        var root = new Node("EventDialogs");
        root.Add(new Canvas { Camera = camera, Order = CanvasOrders.Dialog });
        root.Add(new EventUIManager
        {
            dialogsInGame =
            [
                AddTo<EventProgressDialog>(root, Dialogs.Covering), AddTo<EventIntroDialog>(root, Dialogs.Motion),
                AddTo<EventEndDialog>(root, Dialogs.Motion),
            ],
            dialogCanvas = root.AddChild("DialogCanvas").Stretch(),
        });
    }

    /// <summary>Opens the dialog that the scene has, for this event.</summary>
    public void OpenDialog<T>(EventData eventData, BaseEvent? baseEvent, EventRewardsResponse? eventRewards)
        where T : BaseEventDialog
    {
        if (!NetworkUtils.IsConnected && !eventData.isOfflineAvailable)
        {
            Constants.ShowNotAvailable(null);
            return;
        }
        foreach (var dialog in Those<T>(dialogsInGame))
        {
            if (baseEvent is not null) dialog.InitializeDialog(baseEvent, eventRewards);
            Run(Open(dialog));
        }
    }

    /// <summary>A new dialog, still to be filled and opened; null when the scene has none of the kind.</summary>
    public T? CreateDialog<T>() where T : BaseEventDialog
    {
        if (Those<T>(dialogsInGame).FirstOrDefault() is not { } template) return null;
        var dialog = template.Node.Copy(dialogCanvas).Get<T>()!;
        ActiveDialogs.Add(dialog);
        return dialog;
    }

    /// <summary>Closes those of a kind that were made when an event began or ended.</summary>
    public void CloseActiveDialog<T>() where T : BaseEventDialog =>
        Those<T>(ActiveDialogs).ForEach(dialog => dialog.OnCloseDialog());

    /// <summary>Closes what <see cref="OpenDialog"/> has opened.</summary>
    public void CloseAllDialogs() => dialogsInGame.ForEach(dialog => dialog.OnCloseDialog());

    protected override void OnWake() => Instance = this;

    protected override void OnEnabled()
    {
        Utils.EM.AddListener<UIScreenEvent>(CheckScreen);
        Utils.EM.AddListener<EventTabDisableEvent>(OnHubLeft);
    }

    protected override void OnDisabled()
    {
        Utils.EM.RemoveListener<UIScreenEvent>(CheckScreen);
        Utils.EM.RemoveListener<EventTabDisableEvent>(OnHubLeft);
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    /// <summary>
    /// Options and tours lie over the dialogs; all other screens take their place. Only a prize stays to be collected.
    /// </summary>
    void CheckScreen(UIScreenEvent message)
    {
        if ((MainMenuScreenType)message.screenID is MainMenuScreenType.OptionsPanel or MainMenuScreenType.Tutorial) return;
        CloseAllDialogs();
        CloseActiveDialog<EventIntroDialog>();
    }

    void OnHubLeft(EventTabDisableEvent message) => CloseAllDialogs();

    /// <summary>Making it takes as long as drawing it, so each gets a frame.</summary>
    static IEnumerator Open(BaseEventDialog dialog)
    {
        yield return null;
        dialog.OnOpenDialog(null);
    }

    static T AddTo<T>(Node root, StateChart motion) where T : BaseEventDialog, new() =>
        root.AddChild(typeof(T).Name).Stretch().Add(new Animator { Chart = motion }).Node.Add(new T()).Hidden();

    static List<T> Those<T>(List<BaseEventDialog> dialogs) where T : BaseEventDialog => [.. dialogs.OfType<T>()];
}
