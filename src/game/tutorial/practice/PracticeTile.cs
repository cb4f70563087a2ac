using Quillon.AppEvents;

namespace Quillon.Tutorial;

/// <summary>A tile of the tapping practice. It looks like those of a run, but no run is behind it.</summary>
public sealed class PracticeTile : Component
{
    const float GoneAfter = 0.18f;

    Drawable face = null!;
    PlayFXAction? play;

    public bool IsHit { get; private set; }

    public float Depth { get => Node.LocalPosition.Z; set => Node.LocalPosition = Node.LocalPosition with { Z = value }; }

    public static PracticeTile AddTo(Node world, Material tint)
    {
        var root = world.AddChild("Tile");
        root.Layer = Layers.Of(Constants.tileLayer);
        var face = TileLook.Build(root, TileShape.Start, tint).Face;

        // Larger than it looks, since a finger is.
        root.Add(new BoxCollider { Size = new Vector3(RunLook.LaneWidth, 0.2f, 0.7f) });
        root.Active = false;
        return root.Add(new PracticeTile { face = face });
    }

    public void Begin(int lane, float depth)
    {
        IsHit = false;
        Node.LocalPosition = new Vector3(lane * RunLook.LaneWidth, 0, depth);
        Node.Active = face.Node.Active = true;
    }

    /// <summary>Flashes white, and goes.</summary>
    public void Hit()
    {
        IsHit = true;
        face.Node.Active = false;
        play?.Invoke(Content.Load<AudioClip>("sounds/sfx/PerfectTap"));
        After(GoneAfter, () => Node.Active = false);
    }

    protected override void OnWake() => Utils.EventAsync(new GetPlayFXActionEvent(player => play = player));
}
