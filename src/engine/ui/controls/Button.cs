namespace Kite;

/// <summary>A control that tells its listeners when it is clicked.</summary>
public sealed class Button : Control, IPointerClick
{
    public Listeners OnClick { get; } = new();

    /// <summary>Runs the listeners as a click would, whether or not a pointer could reach the button.</summary>
    public void Press() => OnClick.Raise();

    public void OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable) Press();
    }

    protected internal override void OnCopied(Component original, Copier copier) =>
        OnClick.CopyFixed(((Button)original).OnClick, copier);
}
