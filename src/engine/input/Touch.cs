namespace Kite;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>A finger in one frame, in pixels of the picture with the origin at the bottom left.</summary>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Movement, bool IsMouse = false)
{
    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}
