using Quillon.AppEvents;

namespace Quillon;

/// <summary>A gem that rides on a tile until the ball lands there.</summary>
public sealed class CollectableView : Component
{
    /// <summary>The view hangs just under the tile's centre; its model stands on it from there.</summary>
    static readonly Vector3 OnTile = new(0, -0.08f, 0);

    /// <summary>The model's picture, if it is one.</summary>
    public SpriteView? childRenderer;

    public Action<CollectableView>? OnCollected;

    BeatView? tile;

    public string CollectType { get; private set; } = "";

    public int spawnedIndex { get; private set; }

    public void MarkAsVisible(BeatView parent, string collectType, Sprite? collectionSprite, int strip)
    {
        (tile, parent.Collectable, CollectType, spawnedIndex) = (parent, this, collectType, strip);
        if (collectionSprite is not null) childRenderer?.Sprite = collectionSprite;
        Node.SetParent(parent.Node);
        Node.LocalPosition = OnTile;
        Node.Active = true;
    }

    /// <summary>The gem is collected.</summary>
    public void StartDoober()
    {
        Utils.EventAsync(new OnDiamondCollectedSFX());
        GameManager.Instance!.vFXController.OrNull()?.EnableEventFX(VFXGameEventType.collectableCollectEffect, true, tile!.Node);
        VFXController.OnCollectableCollect?.Invoke(CollectType);
        OnCollected?.Invoke(this);
    }

    public void LeaveTile(Node pool)
    {
        tile?.Collectable = null;
        tile = null;
        Node.SetParent(pool);
    }
}
