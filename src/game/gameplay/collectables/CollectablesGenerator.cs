using Quillon.AppEvents;

namespace Quillon;

/// <summary>Spreads the collectables that the server grants a song over the rows of its track.</summary>
public sealed class CollectablesGenerator
{
    /// <summary>What every collectable is shown and counted as, whatever the server calls it.</summary>
    public const string Gems = "Gems";

    /// <summary>The marker of a strip without a collectable.</summary>
    public const int None = -1;

    const int maxColumns = 3;

    SOCollectablesList? collectablesList;

    public readonly record struct TilePlaceInfo(int index, int strip);

    public void Generate(List<RowSegment> stages, float startPosition)
    {
        List<SongCollectablesPojo> kinds = [];
        Utils.EventAsync(new GetUpdateScoreEvent(answer => kinds = answer?.songCollectables ?? []));
        if (kinds.Count == 0 || SetCollectionList() is null) return;

        // Only the first stage is ever played.
        var stage = stages[0];
        foreach (var kind in kinds.Where(kind => !string.IsNullOrEmpty(kind.colletableName)))
        {
            var places = SearchForValidPlacements(stage, kind.placement, startPosition / stage.tempo);
            int count = Math.Min(kind.countAtStage1, RunLimits.GemsOn(stage.patterns.Count));
            ApplyCollectables(places, stage, count, kind.colletableName!, kind.placement);
        }
    }

    /// <summary>
    /// The slots that may carry one, in the order of the track. Long tiles never do. A gem that falls on a stage's marker or a star
    /// lies on the next plain tile, so the one before the last is kept free for it: the last has a star.
    /// </summary>
    public static List<TilePlaceInfo> SearchForValidPlacements(RowSegment stage, CollectablePlacement placement, float minBeatNo)
    {
        List<TilePlaceInfo> places = [];
        foreach (var (index, row) in stage.patterns.Index().Where(entry => entry.Item.beatNo >= minBeatNo))
        {
            if (placement == CollectablePlacement.ANYWHERE) places.Add(new(index, Dice.Range(0, row.tileData.Count)));
            else places.AddRange(row.tileData.Index()
                .Where(code => code.Item > 0.1f && TileFactory.GetTypeByLength(code.Item) != TileType.LongTile)
                .Select(code => new TilePlaceInfo(index, code.Index)));
        }
        return places[..Math.Max(0, places.Count - 2)];
    }

    /// <summary>Cuts the slots into as many shares as there are collectables and marks one slot of each.</summary>
    public static void ApplyCollectables(List<TilePlaceInfo> places, RowSegment stage, int count, string name,
        CollectablePlacement placement)
    {
        if (places.Count == 0 || count <= 0) return;
        int share = places.Count / count;
        for (int i = 0; i < Math.Min(count, places.Count); i++)
        {
            int fromEnd = share > 0 ? Dice.Range(share * i, Math.Min(stage.patterns.Count, share * (i + 1))) : i;
            var (index, strip) = places[^(fromEnd + 1)];
            var row = stage.patterns[index];
            while (row.collectablesData.Count < maxColumns) row.collectablesData.Add(None);
            row.collectablesData[strip] = Hash(name);
            if (placement == CollectablePlacement.REPLACEMENTOFTHETILE) row.tileData[strip] = 0;
        }
    }

    public CollectableNames? GetCollectableByName(string name) =>
        SetCollectionList()?.collectables
            .FirstOrDefault(kind => kind.collectableName.Equals(name, StringComparison.OrdinalIgnoreCase));

    public Sprite? GetCollectionIconByNameAndMultiplier(string collectionName, int multiplier) =>
        GetCollectableByName(collectionName) is { } kind ? GetCollectableByMultiplier(kind, multiplier) : null;

    public static Sprite? GetCollectableByMultiplier(CollectableNames kind, int multiplier) => kind.collectableIcons is [.., var most]
        ? (kind.collectableIcons.Find(icon => icon.multipliers >= multiplier) ?? most).icon : kind.collectableIcon;

    SOCollectablesList? SetCollectionList()
    {
        if (collectablesList is not null) return collectablesList;
        collectablesList = RunAssets.Load<SOCollectablesList>(SOCollectablesList.Path);
        if (collectablesList is not { collectables.Count: > 0 })
            Journal.Error("unable to set the collection List as data was found to be null");
        return collectablesList;
    }

    // Never negative, so never mistaken for an empty strip.
    static int Hash(string name) => name.Aggregate(0, (hash, letter) => hash * 31 + letter) & int.MaxValue;
}
