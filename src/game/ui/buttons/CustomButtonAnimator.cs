using Lyr.UI;

namespace Quillon;

/// <summary>The game's press animation: a button shrinks a little and springs back.</summary>
public sealed class CustomButtonAnimator : IButtonAnimator
{
    const float Shrunk = 0.95f;
    const float Seconds = 0.1f;
    const float LongestHold = 1;

    public void OnButtonPressed(Button? button)
    {
        if (button == null) return;
        var spring = button.Node.GetOrAdd<Spring>();
        // Pressed again while it still moves, it must not take a shrunken scale for its own.
        if (spring.Rest is null || spring.Back is not { IsPlaying: true }) spring.Rest = button.Node.LocalScale;
        Scale(button, spring.Rest.Value * Shrunk);
        spring.Hold?.Kill();
        spring.Back = spring.Hold = Scale(button, spring.Rest.Value).Delayed(LongestHold);
    }

    public void OnButtonRelease(Button? button, Vector3 initialScale, Action<Button>? reaction)
    {
        if (button == null) reaction?.Invoke(button!);
        // Whoever clicks again before the button has answered wants the same thing once.
        else if (button.Node.GetOrAdd<Spring>().Due is var due && due.Add(reaction))
            SpringBack(button, initialScale).OnComplete(() => reaction?.Invoke(button)).OnKill(() => due.Remove(reaction));
    }

    public void OnPointerExit(Button? button, Vector3 initialScale)
    {
        // A mouse also leaves buttons that it never pressed, which may be in the middle of another motion.
        if (button != null && button.Node.Get<Spring>() is { Hold.IsPlaying: true }) SpringBack(button, initialScale);
    }

    /// <param name="button">Springs back.</param>
    /// <param name="scale">For one that was never pressed. Others may have been enlarged since they got it.</param>
    static Tween SpringBack(Button button, Vector3 scale)
    {
        var spring = button.Node.GetOrAdd<Spring>();
        spring.Hold?.Kill();
        return spring.Back = Scale(button, spring.Rest ??= scale);
    }

    static Tween Scale(Button button, Vector3 scale) => button.Node.ScaleTo(scale, Seconds).Eased(Ease.InOutSine);

    sealed class Spring : Component
    {
        internal Vector3? Rest;
        internal Tween? Hold, Back;

        /// <summary>The reactions that come when it has sprung back.</summary>
        internal readonly HashSet<Action<Button>?> Due = new(ReferenceEqualityComparer.Instance);
    }
}
