using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Lyr.LiveEvents;
using Lyr.UI;
using Quillon;
using Quillon.AppEvents;

/// <summary>
/// The lobby's voice: whatever it says by itself comes through here, one after the other, in the order of
/// <see cref="SequenceOrder"/>. Whoever has a single thing queues it with <see cref="Say"/>, and whoever has more with
/// <see cref="Initialize"/>, to report with <see cref="SequenceComplete"/> when no more will come of it. Between two songs there is
/// room for two windows. What finds none is dropped, and has to be queued again at the next visit; only a new level and the gems for
/// a sign-in never wait.
/// </summary>
public sealed class SequenceOrganizer : Component
{
    /// <summary>Seconds that the lobby waits, at most, to hear how events have ended.</summary>
    const float Patience = 3;

    /// <summary>Seconds in which the lobby is seen, and the player presses nothing, before anything lies over it.</summary>
    const float Breath = 0.6f;

    /// <summary>Seconds in which nothing lies over the lobby until a turn is over whose end nobody has told.</summary>
    const float Longest = 10;

    const int Windows = 2;

    /// <summary>
    /// Queues what the action shows, under an id that cannot be queued twice: the order's own number. −1 is no id.
    /// </summary>
    public static Action<SequenceOrder, Action, int>? Initialize;

    /// <summary>
    /// Tells that no more will come of it. The next waits besides until no tour runs, no dialog is open and all that was won has
    /// landed.
    /// </summary>
    public static Action<SequenceOrder>? SequenceComplete;

    static List<PopupSequenceData> sequenceCallBackList = [];

    /// <summary>How many more windows may come before the next song.</summary>
    static int room;

    /// <summary>The player has something in mind, and is told no more than what he has won.</summary>
    bool hasPlans;

    /// <summary>Since when the lobby is seen, and when the player last pressed anything in it.</summary>
    double seenAt, calmSince;

    /// <summary>
    /// What stands first comes first. What the player has won takes one window each, and anything else all the room that is left:
    /// who has just learned one thing is not told of the next.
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
        MedalChangeAlert = 20,
        LevelUpAlert = 21,

        // What there is to know: the first tour, what coins are for and where gems wait, an event, a tip, a message or an offer.
        FTUE = 30,
        Tutorial = 31,
        EventStart = 32,
        Tip = 33,
        InGameNotification = 34,
        Bluetooth = 35,

        none = 99,
    }

    /// <summary>Whether there is room for one more window. That of a new level is kept free.</summary>
    public static bool HasRoom => room > (HasSequenceInList(SequenceOrder.LevelUpAlert) ? 1 : 0);

    static bool IsFlightNext => sequenceCallBackList is [var first, ..] && IsFlight(first);

    /// <summary>Counters fill up at once, and also under a tour. All else waits until it is known what comes first.</summary>
    bool CanShowNext => sequenceCallBackList.Count > 0 && (TutorialManager.IsRunning
        ? IsFlightNext && MainMenuUIScreen.instance.OrNull() is { ActiveAndEnabled: true }
        : MainMenuUIScreen.IsSeen && !BalanceCounter.IsAnyFilling && (IsFlightNext
            || Time.Real > calmSince + Breath && (ServiceBinder.IsInitialized || Time.Real > seenAt + Patience)));

    public static bool HasSequenceInList(SequenceOrder order) => sequenceCallBackList.Exists(entry => entry.priority == (int)order);

    public static SequenceOrder GetCurrentSequence() =>
        sequenceCallBackList is [var first, ..] ? (SequenceOrder)first.priority : SequenceOrder.none;

    /// <summary>For whatever else opens by itself in the menu: whether it may, which leaves no room for more.</summary>
    public static bool TakeRoom()
    {
        bool hadRoom = HasRoom;
        if (hadRoom) room = 0;
        return hadRoom;
    }

    /// <summary>Queues a single thing, of which no more will come once it lies over the lobby.</summary>
    public static void Say(SequenceOrder order, Action action, int id) => Initialize?.Invoke(order, () =>
    {
        action();
        SequenceComplete?.Invoke(order);
    }, id);

    public static void ResetValues() => sequenceCallBackList.Clear();

    protected override void OnWake()
    {
        (sequenceCallBackList, room) = ([], Windows);

        // Whoever has left a song before it began only wants another one.
        Utils.EventAsync(new GetCurrentGameScoreDataEvent(last => hasPlans = last is { currentScore: 0 }));
    }

    protected override void OnEnabled()
    {
        (Initialize, SequenceComplete) = (InitializeSequence, SequenceCompleted);
        Utils.EM.AddListener<LoadingCompleteEvent>(SceneLoaded);
        Run(InvokeSequences());
    }

    /// <summary>A button answers only when it has sprung back, and may then lead on.</summary>
    protected override void OnStep()
    {
        if (!MainMenuUIScreen.IsSeen || !Input.Touches.IsEmpty) calmSince = Time.Real;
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

    /// <summary>Others of its order wait behind it.</summary>
    static void SequenceCompleted(SequenceOrder order)
    {
        int told = sequenceCallBackList.FindIndex(entry => entry.priority == (int)order);
        if (told >= 0) sequenceCallBackList.RemoveAt(told);
    }

    IEnumerator InvokeSequences()
    {
        yield return Wait.Until(() => MainMenuUIScreen.IsSeen);
        seenAt = Time.Real;
        Utils.EM.AddListener<UIManagerScreenChanged>(OnScreen);
        while (true)
        {
            yield return Wait.Until(() => CanShowNext);
            sequenceCallBackList.RemoveAll(entry => !HasRoomFor((SequenceOrder)entry.priority));
            if (!CanShowNext) continue;
            var next = sequenceCallBackList[0];
            if (Tell(next)) room -= RoomOf((SequenceOrder)next.priority);
            double told = Time.Real;

            // The stars and the coins of a run fly in together, whichever are known first.
            yield return Wait.Until(() => !sequenceCallBackList.Contains(next)
                || IsFlight(next) && sequenceCallBackList.Count(IsFlight) > 1 || Time.Real > Math.Max(told, calmSince) + Longest);
            sequenceCallBackList.Remove(next);
        }
    }

    static bool IsFlight(PopupSequenceData entry) => entry.priority <= (int)SequenceOrder.CoinProgression;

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
        return sequenceCallBackList.Contains(next) || TutorialManager.IsRunning || !MainMenuUIScreen.IsSeen;
    }

    static int RoomOf(SequenceOrder order) => order switch
    {
        <= SequenceOrder.CoinProgression => 0,
        < SequenceOrder.FTUE => 1,
        _ => Windows,
    };

    bool HasRoomFor(SequenceOrder order) => order switch
    {
        <= SequenceOrder.DiamondsAdded or SequenceOrder.LevelUpAlert => true,
        SequenceOrder.FTUE or SequenceOrder.Tutorial or SequenceOrder.Tip when !UIScreenTutorial.AreWanted => false,
        _ => HasRoom && (order < SequenceOrder.FTUE || !hasPlans),
    };

    /// <summary>Whoever looks at another screen has a plan of his own.</summary>
    void OnScreen(UIManagerScreenChanged change) => hasPlans |= change.screenId != (int)MainMenuScreenType.MainMenuPanel;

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
