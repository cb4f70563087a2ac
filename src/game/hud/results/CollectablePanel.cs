/*
 * Turns the run's counts by name into a row of holders, taking each picture from a list asset.
 */
using Lyr;
using Quillon;

/// <summary>Lists what a run has collected, but for coins: a <see cref="CollectableHolder"/> for each kind.</summary>
public sealed class CollectablePanel : Component
{
    /// <summary>
    /// Loaded at first use and then kept; a null result is tried again at the next read.
    /// </summary>
    SOCollectablesList? collectablesList => field ??= RunAssets.Load<SOCollectablesList>(SOCollectablesList.Path);

    public void SetCollectableInfo(Dictionary<string, int> collectables)
    {
        if (collectablesList is not { collectables.Count: > 0 })
            Log.Error("unable to set the collection List as data was found to be null");
        foreach (var (name, count) in collectables)
        {
            // Coins are matched in any case, but the kind below needs the exact name; a name
            // without a kind is passed over.
            if (count == 0 || name.Equals(SongCollectablesPojo.Coins, StringComparison.OrdinalIgnoreCase)) continue;
            if (collectablesList?.collectables.FirstOrDefault(known => known.collectableName == name) is { } kind)
                CollectableHolder.AddTo(Node, name).SetCollectableInfo(kind.collectableIcon, $"{count}");
        }
    }
}
