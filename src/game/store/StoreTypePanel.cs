/// <summary>The store's cards for one kind of product.</summary>
public abstract class StoreTypePanel : Component
{
    public ProductType productType;

    public abstract Node getContentPanel();

    public virtual void setHeader(string text) { }

    /// <summary>A card has come or gone.</summary>
    public virtual void Arrange() { }

    /// <summary>Puts a card's product away for good, and the panel with its last one.</summary>
    public void Take(StoreItem card)
    {
        card.Node.Destroy();
        if (getContentPanel().ChildCount == 0) Node.Destroy();
        else Arrange();
    }
}
