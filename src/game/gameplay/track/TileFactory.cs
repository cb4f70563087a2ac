/*
 * Lends out objects made up front, so that a landing or a new row has nothing to build. Initialize
 * must run first, since it fills the pools and sets the parent to which gems return. A tile goes
 * from its kind's queue to the used list and comes back only through MarkAsAvailable, while rings
 * and ripples free themselves when their time is up. When a pool is empty the caller gets null, or
 * sees no effect, and nothing more is made.
 */
using Lyr;

namespace Quillon;

/// <summary>
/// The pools of a run. Tiles, gems, ripples and rings are all made before the song starts and only lent out while it plays.
/// </summary>
public sealed class TileFactory
{
    const int maxCollectablesCount = 5;
    const int maxPerfectTaps = 3;
    const float rippleDuration = 0.5f;

    public Template? collectableTemplate;
    public Template? prefectTapTemplate;

    /// <summary>The tiles in use, in the order in which they were lent.</summary>
    public readonly List<BeatView> usedTileList = [];

    readonly Dictionary<TileType, Queue<BeatView>> availableTiles = [];
    readonly Dictionary<TileType, Flash> ripples = [];
    readonly List<TapRingFX> rings = [];
    readonly Stack<CollectableView> unUsedCollectables = [];
    Node parentTransform = null!;

    public static TileFactory? Instance { get; private set; }

    /// <summary>
    /// The arms are tried from the top, so the negative ones must stay in rising order: -2.5 fails
    /// the first and becomes a decoy. Codes from above -1 up to 1, and those above 10, fall through
    /// to the normal tile.
    /// </summary>
    public static TileType GetTypeByLength(float code) => code switch
    {
        <= -3 => TileType.NormalMovingTile,
        <= -2 => TileType.DecoyTile,
        <= -1 => TileType.WideTile,
        > 1 and <= 10 => TileType.LongTile,
        _ => TileType.NormalTile,
    };

    public void Initialize(Node parent, Action<BeatView> processed)
    {
        Instance = this;
        parentTransform = parent;
        var kinds = TileDatabase.GetDatabase()?.TilesDict ?? [];
        foreach (var type in Enum.GetValues<TileType>())
        {
            if (!kinds.TryGetValue(type, out var kind))
            {
                Log.Error($"This run has no {type}: the tile database does not list it.");
                continue;
            }
            // The queue's constructor runs the lazy iterator to its end, so the tiles are built
            // here and not at the first loan.
            availableTiles[type] = new Queue<BeatView>(MakeTiles(kind, processed));
            if (kind.ripplePrefab is { } ripple) ripples[type] = new Flash(ripple.Make(parent), rippleDuration, realTime: true);
        }

        for (int i = 0; collectableTemplate is not null && i < maxCollectablesCount; i++)
        {
            var gem = collectableTemplate.Make(parent).Get<CollectableView>()!;
            gem.OnCollected += MarkCollectableViewAsDone;
            // The handler for a collected gem also stocks the pool: it hides the gem, parents it
            // and pushes it.
            MarkCollectableViewAsDone(gem);
        }

        for (int i = 0; prefectTapTemplate is not null && i < maxPerfectTaps; i++)
        {
            rings.Add(prefectTapTemplate.Make(parent).Get<TapRingFX>()!);
            rings[i].StopAnimation();
        }
    }

    /// <summary>
    /// An id alone is not enough: tiles of different kinds may share one.
    /// </summary>
    public bool IsTileAlreadyAssigned(float code, long id)
    {
        var type = GetTypeByLength(code);
        foreach (var tile in usedTileList)
            if (tile.Id == id && tile.tileType == type) return true;
        return false;
    }

    /// <summary>The tile of the code's kind that has been free longest, or none.</summary>
    public BeatView? GetAvailableTile(float code, long id)
    {
        if (availableTiles.GetValueOrDefault(GetTypeByLength(code)) is not { Count: > 0 } free) return null;
        var tile = free.Dequeue();
        tile.Id = id;
        usedTileList.Add(tile);
        return tile;
    }

    /// <summary>Takes a tile back, and with it a gem that nobody collected.</summary>
    public void MarkAsAvailable(BeatView tile)
    {
        // A tile that is not on loan is ignored. Without this a second return would queue it
        // twice, and it could be lent to two places at once.
        if (!usedTileList.Remove(tile)) return;
        availableTiles[tile.tileType].Enqueue(tile);
        if (tile.Collectable is { } gem) MarkCollectableViewAsDone(gem);
    }

    /// <summary>Shows the one ripple of a kind, unless it is still showing.</summary>
    public void CreateRipples(TileType kind, Vector3 position, Quaternion rotation)
    {
        // A kind without a ripple fails this pattern as well, and is skipped.
        if (ripples.GetValueOrDefault(kind) is not { IsShowing: false } ripple) return;
        ripple.Node.Rotation = rotation;
        ripple.Show(position);
    }

    /// <summary>Shows a tap ring, if one is free.</summary>
    public TapRingFX? GetAvailablePerTapFX(bool withGlassFX, Vector3 position)
    {
        // Each ring is busy for its own half second, so a fourth tap within that time gets none.
        if (rings.Find(static ring => !ring.IsPlaying) is not { } free) return null;
        free.Node.Position = position;
        free.PlayAnimation(withGlassFX);
        return free;
    }

    public CollectableView? GetCollectableView() => unUsedCollectables.TryPop(out var gem) ? gem : null;

    void MarkCollectableViewAsDone(CollectableView gem)
    {
        gem.Node.Active = false;
        gem.LeaveTile(parentTransform);
        unUsedCollectables.Push(gem);
    }

    IEnumerable<BeatView> MakeTiles(TileData kind, Action<BeatView> processed)
    {
        for (int i = 0; i < kind.poolSize; i++)
        {
            var node = kind.prefab.Make(parentTransform);
            node.Name = $"{kind.type}{i}";
            if (node.Get<BeatView>() is not { } tile)
            {
                Log.Error("Please attach BeatView component");
                // A template without the component leaves its pool one tile short.
                continue;
            }
            // Must run while the node is still under the pool's parent, which the tile remembers
            // as the place to return to.
            tile.Initialize();
            tile.OnComplete += processed;
            yield return tile;
        }
    }
}
