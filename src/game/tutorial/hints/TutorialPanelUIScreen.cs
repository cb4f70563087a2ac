namespace Quillon;

/// <summary>Tells a waiting player what to do: press both start tiles, or put a finger down to go on.</summary>
public sealed partial class TutorialPanelUIScreen : Component
{
    const int StartTilesCall = 0, TouchCall = 1;

    /// <summary>Run when the hint goes.</summary>
    public static Action? OnTutorialCompleted;

    /// <summary>What shows after a fall.</summary>
    public HighlightStripHandler? MissedLane;

    Node tutorialParent = null!, thumbGroup = null!, startHint = null!, touchHint = null!, touchText = null!;
    UITextLocalize touchTitle = null!;

    /// <summary>True from the first hint of a run on, for good.</summary>
    public bool istutorialPanelActive => tutorialParent.Active;

    /// <summary>
    /// The call's number says who asks: the start tiles, the waiting clock, or a new stage, which has no hint to show.
    /// </summary>
    public void ShowTintTutorial(Node? perfectStrip, bool show, int callInd, ScoreMode tileType)
    {
        if (show) tutorialParent.Active = true;
        if (callInd is not (StartTilesCall or TouchCall)) return;
        startHint.Active = show && callInd == StartTilesCall;
        touchHint.Active = show && callInd == TouchCall;
        DisplayThumb(show);
    }

    protected override void OnLateStep()
    {
        if (!touchHint.ActiveInHierarchy) return;

        // Whoever holds and still waits has to steer: the run goes on as soon as he does.
        if (touchText.Active == Input.PointerHeld)
        {
            touchText.Active = !Input.PointerHeld;
            touchTitle.Show(Input.PointerHeld ? "ID_HINT_TOUCH_TEXT" : "ID_HINT_TOUCH");
        }
        string way = MissedLane?.Way switch { < 0 => ToTheLeft, > 0 => ToTheRight, _ => ToBothSides };
        var hand = touchHint.Get<Animator>()!;
        if (hand.State != way) hand.Play(way);
    }

    public void DisplayThumb(bool shown)
    {
        thumbGroup.Active = shown;
        if (!shown) OnTutorialCompleted?.Invoke();
    }
}
