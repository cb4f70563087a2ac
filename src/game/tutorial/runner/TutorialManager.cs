using System.Globalization;

namespace Lyr;

/// <summary>
/// Leads the player step by step over whatever screens are there. A step shows only while the player can do what it asks for,
/// and is passed over when that does not come: a tutorial never holds anybody up.
/// </summary>
public sealed partial class TutorialManager : SingleTon<TutorialManager>
{
    /// <summary>The path of the overlay's template.</summary>
    public const string OverlayPath = "TutorialUI";

    /// <summary>Seconds between the start and the first step.</summary>
    const float StartDelay = 0.1f;

    /// <summary>Seconds that a step waits for what it points at.</summary>
    const float Patience = 6;

    /// <summary>Seconds for which the screen stays dark after a step while the next one's target is still on its way.</summary>
    const float DarkBetween = 2;

    /// <summary>Hears the id of each tutorial that starts.</summary>
    public Action<string>? OnTutorialStart;

    /// <summary>Hears the id of each step that ends.</summary>
    public Action<string>? OnStateExit;

    /// <summary>Hears what <see cref="Notify"/> tells.</summary>
    public Action<string, Node?>? EventCallBack;

    Action<string>? onTutorialComplete;
    TutorialSetupConfig? setup;
    TutorialCanvas? canvas;
    TutorialSequence? currentSequence;
    TutorialState? currentState;
    float waited;

    /// <summary>The darkness of the step before still lies there.</summary>
    bool staysDark;

    /// <summary>Asks without making a runner.</summary>
    public static bool IsRunning => IsInstatiated && Instance.IsTutorialActive;

    /// <summary>The layer of things of the world that stand above the tint.</summary>
    public static int TutorialLayer => Layers.Of("Tutorial");

    public bool IsTutorialActive { get; private set; }

    /// <summary>The id of the last tutorial.</summary>
    public string ActiveTutorialID { get; private set; } = "";

    /// <summary>What the step points at can be pressed.</summary>
    internal bool AwaitsPress => currentState is { CanBeEnded: true };

    /// <summary>A press anywhere leads on.</summary>
    internal bool GoesOnAnywhere =>
        currentState?.listeners.Exists(listener => listener is UITargetClickListener { ignoreRaycastOnTarget: true }) == true;

    public string CurrentStateName => currentState?.stateId ?? "N/A";

    public static bool StringToBool(string? text) => string.Equals(text, "TRUE", StringComparison.OrdinalIgnoreCase);

    /// <summary>Reads "x,y,z"; anything else is zero.</summary>
    public static Vector3 StringToVector3(string text) => text.Split(',') is [var x, var y, var z]
        ? new(Number(x), Number(y), Number(z)) : Vector3.Zero;

    /// <summary>Shows a tutorial in place of one that may be running.</summary>
    /// <param name="id">Its id, and the path of its text unless there is a table.</param>
    /// <param name="onComplete">Gets the id when the tutorial has ended: at once when there is nothing to show.</param>
    /// <param name="table">The tutorial's table.</param>
    public void ShowTutorial(string id, Action<string>? onComplete, string? table = null)
    {
        Leave();
        (ActiveTutorialID, onTutorialComplete) = (id, onComplete);
        if (canvas != null)
            currentSequence = Engine.TutorialJsonOperator.Instance.GetSequence(table) ?? TutorialLoader.LoadFromJson(id);
        if (currentSequence is null)
        {
            EndTutorial();
            return;
        }
        IsTutorialActive = true;
        OnTutorialStart?.Invoke(id);
        After(StartDelay, OnLoaded);
    }

    /// <summary>Ends the tutorial at once. One that has not come to its first step yet goes on.</summary>
    public void ForceEndTutorial()
    {
        if (!IsTutorialActive || currentState is null) return;
        Leave();
        EndTutorial();
    }

    /// <summary>Tells the tutorial of something that it may be waiting for.</summary>
    /// <param name="eventName">What has happened.</param>
    /// <param name="subject">What later steps can point at under that name.</param>
    public void Notify(string eventName, Node? subject = null) => EventCallBack?.Invoke(eventName, subject);

    public Template? FindPrefabById(string? id) => setup?.GetAssetById(id);

    public TutorialCanvas? GetCanvas() => canvas;

    internal void CompleteState(string stateId, string exitStateId)
    {
        waiting.Clear();
        if (currentState is not null) OnStateExit?.Invoke(stateId);
        if (IsTutorialActive && currentSequence?.states.Find(state => state.stateId == exitStateId) is { } next)
        {
            Log.Print($"Tutorial : Exiting :{stateId}, Entering : {exitStateId}");
            Enter(next);
            return;
        }
        Log.Print("Tutorial Ended ");
        EndTutorial();
    }

    protected override void OnWake()
    {
        Node.KeepAcrossScenes();
        Scenes.Unloaded += OnSceneUnloaded;
        setup = Content.Load<TutorialSetupConfig>(TutorialSetupConfig.Path);
        canvas = Content.Load<Template>(OverlayPath)?.Make(Node).Get<TutorialCanvas>();
        if (setup is not null) canvas?.SetUp(setup);
        canvas?.Node.Active = false;
        FindAllTargets();
    }

    protected override void OnStep()
    {
        currentState?.Update();
        AnswerNext();
        if (currentState is { } state) Watch(state);
    }

    protected override void OnDestroyed()
    {
        Scenes.Unloaded -= OnSceneUnloaded;
        base.OnDestroyed();
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    void OnSceneUnloaded(string scene) => FindAllTargets();

    void OnLoaded()
    {
        if (currentSequence?.states is [var first, ..]) Enter(first);
        else EndTutorial();
    }

    void Enter(TutorialState state)
    {
        (currentState, waited, staysDark) = (state, 0, canvas!.tintBG.ActiveInHierarchy);
        canvas.Node.Active = true;
        canvas.FollowScene();
        state.OnEnter();

        // What a step does can make a screen end the tutorial, while the rest of the step is still being entered.
        if (currentState == state) Watch(state);
        else state.OnExit(forced: true);
    }

    /// <summary>Darkens the screen only while there is something to press, and goes on when that stays away.</summary>
    void Watch(TutorialState state)
    {
        bool canBeEnded = state.CanBeEnded;
        waited = canBeEnded ? 0 : waited + Time.UnscaledDelta;
        staysDark &= !canBeEnded && waited < DarkBetween;
        bool isShown = canBeEnded || staysDark;
        canvas!.ShowTintBG(isShown && state.ShowsTint);
        canvas.ShowSkipButton(isShown && currentSequence!.enableSkipButton);
        if (waited > Patience) state.OnExit(forced: false);
    }

    /// <summary>Undoes what the current step has done.</summary>
    void Leave()
    {
        IsTutorialActive = false;
        CancelCalls(OnLoaded);
        var state = currentState;
        currentState = null;
        state?.OnExit(forced: true);
    }

    void EndTutorial()
    {
        IsTutorialActive = false;
        (currentState, currentSequence) = (null, null);
        waiting.Clear();
        canvas.OrNull()?.Clear();

        // Last, since it may start another tutorial.
        var completed = onTutorialComplete;
        onTutorialComplete = null;
        completed?.Invoke(ActiveTutorialID);
    }
}
