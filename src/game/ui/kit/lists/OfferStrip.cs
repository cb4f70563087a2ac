namespace Quillon.UI.Kit;

/// <summary>One thing offered across the page: an icon, two lines and a button.</summary>
public sealed class OfferStrip : Component
{
    public Image Icon = null!;
    public UITextLocalize Title = null!;
    public UITextLocalize Detail = null!;
    public Button Action = null!;
}
