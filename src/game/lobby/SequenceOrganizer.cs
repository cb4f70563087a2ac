using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Quillon;
using Quillon.AppEvents;

/// <summary>
/// Shows what waits for the lobby one after the other, by rank. Whoever has something to show queues it with
/// <see cref="Initialize"/>, and reports with <see cref="SequenceComplete"/> when it has gone.
/// </summary>
public sealed class SequenceOrganizer : Component
{
    /// <summary>Seconds in which others may still queue something that comes first.</summary>
    const float CollectingSeconds = 3;

    /// <summary>Queues what the action shows, under an id or −1. An id that is queued already is not queued again.</summary>
    public static Action<SequenceOrder, Action, int>? Initialize;

    /// <summary>Tells that it has gone, so that the next may come.</summary>
    public static Action<SequenceOrder>? SequenceComplete;

    static List<PopupSequenceData> sequenceCallBackList = [];
    static bool isSequenceRunning;

    bool isSceneLoaded, isWaitingForLobby;

    /// <summary>What comes first has the lower number.</summary>
    public enum SequenceOrder
    {
        FTUE, Tutorial, StarProgression, CoinProgression, MedalChangeAlert, LevelUpAlert, InGameNotification, Bluetooth,
        DiamondsAdded, none,
    }

    /// <summary>Coins or stars wait to fly in, or are on their way.</summary>
    public static bool HasProgress =>
        HasSequenceInList(SequenceOrder.CoinProgression) || HasSequenceInList(SequenceOrder.StarProgression);

    /// <summary>Counters that fill up may do so before a tour and under it; all else waits for its end.</summary>
    static bool IsLobbyReady => TutorialManager.IsRunning
        ? IsProgressNext
        : HUDScreenUI.instance.OrNull() is not { IsLoadingPanelActive: true }
            && MenuScreenUIController.instance!.GetActiveScreenId() == (int)MainMenuScreenType.MainMenuPanel
            && MainMenuUIScreen.instance.OrNull() is { } lobby && !lobby.IsAnyPopupActive()
            && (!lobby.IsTourDue || IsProgressNext);

    static bool IsProgressNext => GetCurrentSequence() is SequenceOrder.CoinProgression or SequenceOrder.StarProgression;

    public static bool HasSequenceInList(SequenceOrder order) => sequenceCallBackList.Exists(entry => entry.priority == (int)order);

    public static SequenceOrder GetCurrentSequence() =>
        sequenceCallBackList is [var first, ..] ? (SequenceOrder)first.priority : SequenceOrder.none;

    public static void ResetValues() => sequenceCallBackList.Clear();

    protected override void OnWake() => sequenceCallBackList = [];

    protected override void OnEnabled()
    {
        (Initialize, SequenceComplete) = (InitializeSequence, SequenceCompleted);
        Utils.EM.AddListener<LoadingCompleteEvent>(SceneLoaded);
    }

    protected override void OnDisabled() => Utils.EM.RemoveListener<LoadingCompleteEvent>(SceneLoaded);

    void InitializeSequence(SequenceOrder order, Action action, int id)
    {
        if (id != -1 && sequenceCallBackList.Exists(entry => entry.sequenceId == id)) return;
        sequenceCallBackList.Add(new PopupSequenceData(id, (int)order, action));
        // What is queued first may be waiting for what comes only now.
        if (isWaitingForLobby) Sort();
        Run(Collect());
    }

    void SequenceCompleted(SequenceOrder order)
    {
        sequenceCallBackList.RemoveAll(entry => entry.priority == (int)order);
        Run(GoOn());

        IEnumerator GoOn()
        {
            yield return null;
            InvokeNextPopupSequence();
        }
    }

    void SceneLoaded(LoadingCompleteEvent message)
    {
        if (!message.isLoadingCompleted) return;
        isSceneLoaded = true;
        if (APIManager.instance.notificationData is { } notification)
        {
            string id = string.IsNullOrEmpty(notification.notificationId) ? "0" : notification.notificationId;
            Constants.CallApi(new UserSessionRequest(EventScreen.Login) { attributes = [new("notificationId", id)] });
            if (!TutorialManager.IsRunning && Constants.CanShowCoinTip == 0)
            {
                if (notification.type is "StoreReward" or "NewStoreSong" && HUDScreenUI.Has(MainMenuScreenType.Store))
                    Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.Store));
                return;
            }
        }
        isSequenceRunning = true;
        Run(Collect());
    }

    IEnumerator Collect()
    {
        for (float left = CollectingSeconds; isSceneLoaded && !isSequenceRunning && left > 0; left -= Time.Delta)
            yield return null;
        yield return null;
        InvokeNextPopupSequence();
    }

    void InvokeNextPopupSequence()
    {
        isSequenceRunning &= sequenceCallBackList.Count > 0;
        if (sequenceCallBackList.Count == 0 || isWaitingForLobby) return;
        isWaitingForLobby = true;
        Run(InitaiteSequence());
    }

    IEnumerator InitaiteSequence()
    {
        Sort();
        yield return Wait.Until(() => IsLobbyReady);
        isWaitingForLobby = false;
        InvokeSequences();
    }

    /// <summary>Shows the first in the queue, where it stays until its rank is reported.</summary>
    void InvokeSequences()
    {
        Sort();
        if (sequenceCallBackList is not [var next, ..]) return;
        next.action();

        // Coins that bring stars fill both counters together.
        if (sequenceCallBackList is not [{ priority: (int)SequenceOrder.CoinProgression } coins,
            { priority: (int)SequenceOrder.StarProgression }, ..]) return;
        sequenceCallBackList.Remove(coins);
        InvokeNextPopupSequence();
    }

    static void Sort() => sequenceCallBackList = [.. sequenceCallBackList.OrderBy(entry => entry.priority)];
}
