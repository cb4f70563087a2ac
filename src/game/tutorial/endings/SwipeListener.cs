/*
 * Listens for swipe events while its step runs and completes the step from OnSwipe. OnEnter and
 * OnExit must stay paired, with the same handler, so that swipes in later steps do not reach this
 * listener.
 */
using Lyr.GameEvents;
using static Lyr.GameConsts;

namespace Lyr;

/// <summary>Waits for a swipe, in a scene that reads gestures: the menu does not.</summary>
public sealed class SwipeListener : EndActionListener
{
    public SwipeDirection directon;

    /// <summary>
    /// The message must be the exact name of a SwipeDirection; anything else throws here, before
    /// the step begins.
    /// </summary>
    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes) =>
        directon = Enum.Parse<SwipeDirection>(row.Message);

    public override void OnEnter()
    {
        base.OnEnter();
        Utils.EM.AddListener<SwipeEvent>(OnSwipe);
    }

    public override void OnExit() => Utils.EM.RemoveListener<SwipeEvent>(OnSwipe);

    void OnSwipe(SwipeEvent swipe)
    {
        if (swipe.swipeDirection == SwipeDirection.None || swipe.swipeDirection == directon) CompleteAction();
    }
}
