namespace Lyr.UI;

/// <summary>How wired buttons move when they are pressed.</summary>
public interface IButtonAnimator
{
    void OnPointerExit(Button? button, Vector3 initialScale);

    void OnButtonPressed(Button? button);

    /// <summary>Brings the button back to its scale, and only then runs the reaction.</summary>
    void OnButtonRelease(Button? button, Vector3 initialScale, Action<Button>? reaction);
}
