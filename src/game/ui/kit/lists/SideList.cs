namespace Quillon.UI.Kit;

/// <summary>A titled row that scrolls sideways.</summary>
public sealed class SideList : Component
{
    public UITextLocalize Title = null!;

    /// <summary>Right of the title, if there is more than the row shows.</summary>
    public Button? SeeAll;

    public SideScroll View = null!;

    /// <summary>Takes what is lined up.</summary>
    public Node Content => View.Content!;
}
