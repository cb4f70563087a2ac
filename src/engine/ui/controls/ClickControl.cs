namespace Kite;

/// <summary>A control that a click sets off.</summary>
public abstract class ClickControl : Control, IPointerClick
{
    /// <summary>Raised after every press of any of them, once its reactions have run.</summary>
    public static event Action? Pressed;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable) Press();
    }

    /// <summary>Does what a click would, whether or not a pointer could reach the control.</summary>
    public void Press()
    {
        React();
        Pressed?.Invoke();
    }

    protected abstract void React();
}
