namespace Quillon;

/// <summary>Says in which way the songs are sorted or chosen. A press brings back their usual order.</summary>
public sealed class SongSelectionActiveFilterComponent : Component
{
    const float Height = 64;

    SongStoreFilterUIHandler filterUIHandler = null!;
    UITextLocalize filterName = null!;
    Button closeButton = null!;

    /// <summary>One of <see cref="SongSections.filteroptionlist"/>. The usual one needs no word.</summary>
    public string FilterName
    {
        set
        {
            Node.Active = value != SongSections.Default;
            filterName.Show($"ID_SORTORDER_{value}");
        }
    }

    public static SongSelectionActiveFilterComponent AddTo(Node parent, SongStoreFilterUIHandler menu)
    {
        var chip = parent.Badge("ActiveFilter", "", Color.White, height: Height);
        chip.Node.Icon("Cross", "x", 0.5f * Height, Palette.SoftText);
        return chip.Node.Add(new SongSelectionActiveFilterComponent
        {
            filterUIHandler = menu,
            filterName = chip.Label.Node.Get<UITextLocalize>()!,
            closeButton = chip.Node.Pressable(),
        });
    }

    protected override void OnWake() => closeButton.OnClick.Add(() => filterUIHandler.Choose(SongSections.Default));
}
