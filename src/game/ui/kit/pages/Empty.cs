namespace Quillon.UI.Kit;

/// <summary>Says that there is nothing here, and perhaps what to do about it.</summary>
public sealed class Empty : Component
{
    public Image Icon = null!;
    public UITextLocalize Text = null!;
    public Button? Action;

    /// <summary>All of a landscape page, for things to stand beside what is said. Hidden in a portrait window.</summary>
    public Node? Around;
}
