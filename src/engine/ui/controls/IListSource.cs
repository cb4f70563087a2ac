namespace Kite;

/// <summary>Feeds a <see cref="RecycledList"/>.</summary>
public interface IListSource
{
    int GetItemCount();

    /// <summary>Makes the cell show the item. The cell may have shown any other item before.</summary>
    void SetCell(Node cell, int index);
}
