/// <summary>Hides other nodes for as long as it is enabled.</summary>
public sealed class CheckActiveDependencies : Component
{
    public Node?[] items = [];

    protected override void OnEnabled() => Show(false);

    protected override void OnDisabled() => Show(true);

    void Show(bool shown)
    {
        foreach (var item in items) item.OrNull()?.Active = shown;
    }
}
