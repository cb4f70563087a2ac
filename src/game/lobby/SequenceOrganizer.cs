using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Lyr.LiveEvents;
using Lyr.UI;
using Quillon;
using Quillon.AppEvents;

/// <summary>
/// The lobby's voice: whatever it says by itself comes through here, one after the other, in the order of
/// <see cref="SequenceOrder"/>. Whoever has something queues it with <see cref="Initialize"/>, and reports with
/// <see cref="SequenceComplete"/> when no more will come of it. What finds no room is dropped, and has to be queued again at the
/// next visit.
/// </summary>
public sealed class SequenceOrganizer : Component
{
    /// <summary>Seconds that the lobby waits, at most, to hear how events have ended.</summary>
    const float Patience = 3;

    /// <summary>Seconds in which the lobby is seen before anything lies over it.</summary>
    const float Breath = 0.6f;

    /// <summary>
    /// Queues what the action shows, under an id that cannot be queued twice: the order's own number. −1 is no id.
    /// </summary>
    public static Action<SequenceOrder, Action, int>? Initialize;

    /// <summary>
    /// Tells that no more will come of it. The next waits besides until no tour runs, no dialog is open and all that was won has
    /// landed, so a single one can be reported as it opens.
    /// </summary>
    public static Action<SequenceOrder>? SequenceComplete;

    static List<PopupSequenceData> sequenceCallBackList = [];

    /// <summary>The kinds of which this visit has brought something.</summary>
    readonly List<int> told = [];

    /// <summary>How much more of the limited kinds it may bring.</summary>
    int room = 2;

    double seenAt;

    /// <summary>
    /// What stands first comes first. The tens are the kind: after each run there is all of the first three, and room for two of the
    /// last three, never of the same kind. Each thing that the run has changed leaves less of it. Nothing comes after a tour or a
    /// tip: who has just learned one thing is not told of the next.
    /// </summary>
    public enum SequenceOrder
    {
        // What the run has brought flies to its place.
        StarProgression = 0,
        CoinProgression = 1,

        // What is the player's already: for a sign-in, from races that have ended, from the server.
        DiamondsAdded = 10,
        EventEnd = 11,
        Gift = 12,

        // What the run has changed.
        LevelUpAlert = 20,
        MedalChangeAlert = 21,

        // How the game goes, unless the player wants no more tips: the first tour, what coins are for, all others.
        FTUE = 30,
        Tutorial = 31,
        Tip = 32,

        // What else there is: an event that runs, a message or an offer.
        EventStart = 40,
        InGameNotification = 41,
        Bluetooth = 42,

        none = 99,
    }

    /// <summary>Nothing lies over the lobby, neither a curtain nor a dialog.</summary>
    public static bool IsLobbySeen => HUDScreenUI.instance.OrNull() is not { IsLoadingPanelActive: true }
        && MainMenuUIScreen.instance.OrNull() is { ActiveAndEnabled: true } lobby && !lobby.IsAnyPopupActive();

    static bool IsFlightNext => GetCurrentSequence() <= SequenceOrder.CoinProgression;

    /// <summary>Counters fill up at once, and also under a tour. All else waits until it is known what comes first.</summary>
    bool CanShowNext => sequenceCallBackList.Count > 0 && (TutorialManager.IsRunning
        ? IsFlightNext && MainMenuUIScreen.instance.OrNull() is { ActiveAndEnabled: true }
        : IsLobbySeen && (IsFlightNext || ServiceBinder.IsInitialized || Time.Real > seenAt + Patience)
            && !BalanceCounter.IsAnyFilling);

    public static bool HasSequenceInList(SequenceOrder order) => sequenceCallBackList.Exists(entry => entry.priority == (int)order);

    public static SequenceOrder GetCurrentSequence() =>
        sequenceCallBackList is [var first, ..] ? (SequenceOrder)first.priority : SequenceOrder.none;

    /// <summary>Whether this visit still has room for a tip, which is taken with the question: one is enough.</summary>
    public bool TakeTip()
    {
        if (told.Contains(KindOf(SequenceOrder.Tip))) return false;
        told.Add(KindOf(SequenceOrder.Tip));
        return true;
    }

    public static void ResetValues() => sequenceCallBackList.Clear();

    protected override void OnWake() => sequenceCallBackList = [];

    protected override void OnEnabled()
    {
        (Initialize, SequenceComplete) = (InitializeSequence, SequenceCompleted);
        Utils.EM.AddListener<LoadingCompleteEvent>(SceneLoaded);
        Run(InvokeSequences());
    }

    protected override void OnDisabled()
    {
        Utils.EM.RemoveListener<LoadingCompleteEvent>(SceneLoaded);
        Utils.EM.RemoveListener<UIManagerScreenChanged>(OnScreen);
    }

    static void InitializeSequence(SequenceOrder order, Action action, int id)
    {
        if (id != -1 && sequenceCallBackList.Exists(entry => entry.sequenceId == id)) return;
        int place = sequenceCallBackList.FindIndex(entry => entry.priority > (int)order);
        sequenceCallBackList.Insert(place < 0 ? sequenceCallBackList.Count : place, new(id, (int)order, action));
    }

    static void SequenceCompleted(SequenceOrder order) => sequenceCallBackList.RemoveAll(entry => entry.priority == (int)order);

    static int KindOf(SequenceOrder order) => (int)order / 10;

    static bool TakesRoom(SequenceOrder order) => order >= SequenceOrder.LevelUpAlert;

    IEnumerator InvokeSequences()
    {
        yield return Wait.Until(() => IsLobbySeen);
        seenAt = Time.Real;
        Utils.EM.AddListener<UIManagerScreenChanged>(OnScreen);
        while (true)
        {
            yield return Wait.Until(() => CanShowNext);
            if (!IsFlightNext) yield return Wait.Seconds(Breath);
            sequenceCallBackList.RemoveAll(entry => !HasRoomFor((SequenceOrder)entry.priority));

            // What closed last may have led the player on.
            if (!CanShowNext) continue;
            var next = sequenceCallBackList[0];
            if (Tell(next) && TakesRoom((SequenceOrder)next.priority))
            {
                int kind = KindOf((SequenceOrder)next.priority);
                told.Add(kind);
                room = kind == KindOf(SequenceOrder.Tip) ? 0 : room - 1;
            }

            // The stars of a run may become known while its coins are flying in, and fly along.
            yield return Wait.Until(() => !sequenceCallBackList.Contains(next)
                || next.priority == (int)SequenceOrder.CoinProgression && HasSequenceInList(SequenceOrder.StarProgression));
            sequenceCallBackList.Remove(next);
        }
    }

    /// <summary>False when there was nothing to say after all.</summary>
    static bool Tell(PopupSequenceData next)
    {
        try
        {
            next.action();
        }
        catch (Exception error)
        {
            // The others have something to say all the same.
            Journal.Error($"{(SequenceOrder)next.priority}", error);
            sequenceCallBackList.Remove(next);
        }
        return sequenceCallBackList.Contains(next) || TutorialManager.IsRunning || !IsLobbySeen;
    }

    bool HasRoomFor(SequenceOrder order) => order < SequenceOrder.FTUE
        || room > 0 && !told.Contains(KindOf(order)) && (KindOf(order) != KindOf(SequenceOrder.Tip) || UIScreenTutorial.AreWanted);

    /// <summary>Whoever looks at another screen has a plan of his own, and is told no more than what he has won.</summary>
    void OnScreen(UIManagerScreenChanged change)
    {
        if (change.screenId != (int)MainMenuScreenType.MainMenuPanel) room = 0;
    }

    /// <summary>A message of the system may have opened the game, and can lead to the store.</summary>
    void SceneLoaded(LoadingCompleteEvent message)
    {
        if (!message.isLoadingCompleted || APIManager.instance.notificationData is not { } notification) return;
        string id = string.IsNullOrEmpty(notification.notificationId) ? "0" : notification.notificationId;
        Constants.CallApi(new UserSessionRequest(EventScreen.Login) { attributes = [new("notificationId", id)] });
        if (!TutorialManager.IsRunning && Constants.CanShowCoinTip == 0
            && notification.type is "StoreReward" or "NewStoreSong" && HUDScreenUI.Has(MainMenuScreenType.Store))
            Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.Store));
    }
}
