using Lyr;

namespace Quillon.AppEvents;

/// <summary>Making this message plays the press animation on a button that is not wired by a screen.</summary>
public sealed record OnButtonPressAnimation : GameEvent
{
    public readonly CustomButtonAnimator anim = new();

    public OnButtonPressAnimation(Button? button) => anim.OnButtonPressed(button);
}
