namespace Kite;

/// <summary>Fades, disables or makes untouchable everything at and below its node.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha = 1;
    public bool Interactable = true;
    public bool BlocksPointer = true;
}
