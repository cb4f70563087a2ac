/// <summary>The music library's packs of gems.</summary>
public sealed class MLGems : Component
{
    public const int Columns = 3;

    readonly List<MLGemBox> boxes = [];

    Node mlBoxParent = null!;
    FeatureAndGemsPopUp purchases = null!;

    public static MLGems AddTo(Node parent, FeatureAndGemsPopUp purchases)
    {
        var boxes = parent.LibraryShelf("Packs", "ID_PRODUCTTYPE_GEMS", Columns, Columns);
        // The component sits on the shelf, not on the grid inside it, so switching its node off
        // hides the title too.
        return boxes.Parent!.Add(new MLGems { mlBoxParent = boxes, purchases = purchases });
    }

    /// <summary>
    /// A missing or empty list of packs hides the shelf. Boxes made earlier are filled again before
    /// new ones are added.
    /// </summary>
    public void SetDataForGems(MusicLibraryResponse library) => Node.Active = boxes.Fill(
        library.productDetails, () => MLGemBox.AddTo(mlBoxParent, purchases), (box, pack) => box.AssignData(pack));
}
