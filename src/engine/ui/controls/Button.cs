namespace Kite;

/// <summary>A control that tells its listeners when it is clicked.</summary>
public sealed class Button : ClickControl
{
    public Listeners OnClick { get; } = new();

    protected override void React() => OnClick.Raise();

    protected internal override void OnCopied(Component original, Copier copier) =>
        OnClick.CopyFixed(((Button)original).OnClick, copier);
}
