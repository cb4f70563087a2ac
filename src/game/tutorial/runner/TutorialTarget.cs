namespace Lyr;

/// <summary>
/// Marks what a tutorial may point at, by the id that the tutorials' tables use:
/// <code>play.Node.Add(new TutorialTarget("lobby-play"));</code>
/// </summary>
public sealed class TutorialTarget : Component
{
    Canvas? canvas;

    public TutorialTarget() : this(Guid.NewGuid().ToString()) { }

    public TutorialTarget(string id) => UniqueID = id;

    public string UniqueID { get; private set; }

    /// <summary>Whether it is a part of the interface, and not a thing of the world.</summary>
    public bool IsUI => Node.HasRect;

    /// <summary>Whether it stands above whatever darkens the rest of its screen.</summary>
    public bool IsRaised => canvas != null;

    /// <summary>Gives the object another id.</summary>
    public void OverrideUniqueID(string id)
    {
        if (id == UniqueID) return;
        if (TutorialManager.IsInstatiated) TutorialManager.Instance.RemoveTarget(this);
        UniqueID = id;
        if (ActiveAndEnabled) Register();
    }

    /// <summary>Lifts a part of the interface out of its place in the drawing order, or puts it back with 0.</summary>
    public void SetLayer(int sortingOrder)
    {
        if (sortingOrder == 0)
        {
            canvas.OrNull()?.RemoveNow();
            canvas = null;
        }
        else if (IsUI)
        {
            if (canvas == null) canvas = Node.Add(new Canvas { OverridesOrder = true });
            canvas.Order = sortingOrder;
        }
    }

    protected override void OnEnabled() => Register();

    protected override void OnDestroyed()
    {
        if (TutorialManager.IsInstatiated) TutorialManager.Instance.RemoveTarget(this);
    }

    void Register()
    {
        if (TutorialManager.IsInstatiated) TutorialManager.Instance.AddTarget(this);
    }
}
