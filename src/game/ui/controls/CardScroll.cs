namespace Quillon.UI;

/// <summary>A row whose cards come to rest one at a time. The wheel asks for the next one.</summary>
public abstract class CardScroll : SideScroll
{
    float turned;

    /// <param name="way">1 for the next card, −1 for the one before.</param>
    protected abstract void GoOn(int way);

    protected override void Turn(int axis, float notches)
    {
        // A touchpad turns by small parts of a notch.
        turned = turned * notches < 0 ? notches : turned + notches;
        if (MathF.Abs(turned) < 1) return;
        GoOn(Math.Sign(turned));
        turned = 0;
    }
}
