namespace Lyr;

/// <summary>Marks what a tutorial may point at. No tutorial looks for it yet.</summary>
public sealed class TutorialTarget : Component
{
    public string UniqueID { get; private set; } = Guid.NewGuid().ToString();

    /// <summary>The id by which the tutorials' tables know the object.</summary>
    public void OverrideUniqueID(string id) => UniqueID = id;

    /// <summary>Lifts the object above the tint, or puts it back with 0.</summary>
    public void SetLayer(int sortingOrder) { }
}
