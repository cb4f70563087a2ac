/// <summary>The store's cards for one kind of product.</summary>
public abstract class StoreTypePanel : Component
{
    public ProductType productType;

    /// <summary>What the list has for its shelves.</summary>
    protected float Room => Node.Parent is { } list
        ? list.Rect.Width - (list.Get<ColumnLayout>()?.Padding.Total.X ?? 0) : Tiles.WidthOf(1);

    /// <summary>How wide a shelf is, of those that stand side by side.</summary>
    protected float ShelfWidth => Node.Parent?.Get<ColumnLayout>()?.LeastColumn ?? Room;

    public abstract Node getContentPanel();

    public virtual void setHeader(string text) { }

    public virtual void SetLongDescription(string text) { }

    public virtual void SetBgColor(Color color) { }

    /// <summary>A card has come or gone.</summary>
    public virtual void Arrange() { }

    /// <summary>A card is gone for good. The panel goes with its last one.</summary>
    public void OnItemDestroyed()
    {
        if (getContentPanel().ChildCount == 0) Node.Destroy();
        else Arrange();
    }
}
