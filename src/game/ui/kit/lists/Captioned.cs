namespace Quillon.UI.Kit;

/// <summary>What a card and a row of a list have in common: a picture and two lines, each an id or a plain text.</summary>
public sealed class Captioned : Component
{
    public RawImage Art = null!;
    public UITextLocalize Title = null!;
    public UITextLocalize Detail = null!;
}
