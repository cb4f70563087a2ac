namespace Quillon.UI.Kit;

/// <summary>The line with a screen's title, its balances and its round buttons.</summary>
public sealed class ScreenHead : Component
{
    public UITextLocalize Title = null!;
}
