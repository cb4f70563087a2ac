namespace Lyr.UI;

/// <summary>
/// A transition played by the screen's own animator, which has the bool "IsOpen" and the states "Open" and "Close".
/// </summary>
public sealed class ScreenTransitionAnimationController : IScreenTransition
{
    Animator? animator;

    public bool IsOpen
    {
        get => animator != null && animator.GetBool("IsOpen");
        set => animator.OrNull()?.SetBool("IsOpen", value);
    }

    public void OnInitialize(Node screen, bool requireAnimation)
    {
        animator = screen.Get<Animator>();
        if (!requireAnimation) animator?.RemoveNow();
    }

    public void Update(Node screen, CanvasGroup canvasGroup)
    {
        if (animator == null) return;
        bool opening = IsOpening() && IsOpen;
        if (!opening || animator.NormalizedTime > 0.5f) canvasGroup.Interactable = canvasGroup.BlocksPointer = opening;
        if (!IsOpen && IsClosing() && animator.NormalizedTime > 0.95f && !animator.IsInTransition) screen.Active = false;
    }

    public bool IsOpening() => animator == null || animator.State == "Open";

    public bool IsClosing() => animator == null || animator.State == "Close";
}
