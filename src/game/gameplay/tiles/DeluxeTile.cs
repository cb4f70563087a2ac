using System.Runtime.InteropServices;
using Lyr;

namespace Quillon;

/// <summary>
/// A line on the road that the player traces: what has been traced is gone, and with the last of it the tile is collected.
/// </summary>
[StepOrder(RunOrder.Tiles)]
public sealed class DeluxeTile : Component
{
    /// <summary>The share of a segment that counts as all of it.</summary>
    const float WholeSegment = 0.99f;

    /// <summary>On the tile's own node, or at the same place. A finger may stray from it by its width and the offset.</summary>
    public LineView lineRenderer = null!;

    public float touchOffset;

    /// <summary>The line's materials at rest and while it is traced.</summary>
    public Material[] materials = [];

    /// <summary>A mark that moves along under the finger, with its two materials.</summary>
    public Drawable? patchImage;
    public Material[] patchMaterial = [];

    /// <summary>
    /// Traces the line instead of a finger. The road carries the line past it, so that parts which it misses are gone as well.
    /// </summary>
    public Node? follower;

    public Action<DeluxeTile>? OnCollected;

    /// <summary>Builds a short curve at the start, to try out a template.</summary>
    public bool testEnable;

    /// <summary>What is left of the line, in the tile's space. The first two are the ends of the segment that is traced.</summary>
    readonly List<Vector3> points = [];

    public IReadOnlyList<Vector3> Points => points;

    /// <summary>Whether it is being traced just now.</summary>
    public bool FingerIsOnTile { get; private set; }

    /// <summary>Puts the tile on the road.</summary>
    public void MarkAsVisible(Vector3 position, float beatNo, Node parent, string tileData, int strip, float offset)
    {
        Node.SetParent(parent);
        Node.Position = position;
        Node.Active = true;
        GenrateTile(beatNo, strip, tileData, offset);
    }

    /// <summary>
    /// Builds the line along the track's grid. The text holds two digits for each further point: its strip, and how many beats
    /// it lies ahead of the last.
    /// </summary>
    public void GenrateTile(float beatNo, int stripNo, string tileData, float offset)
    {
        List<Vector3> curve = [];
        if (GameManager.Instance.OrNull()?.trackPlayer.OrNull()?.trackManager is { } track)
        {
            AddPoint();
            for (int i = 0; i < tileData.Length - 1; i += 2)
            {
                stripNo = (int)char.GetNumericValue(tileData[i]);
                beatNo += (int)char.GetNumericValue(tileData[i + 1]);
                AddPoint();
            }

            void AddPoint() => curve.Add(Node.ToLocal(track.Node.ToWorld(track.grid.GetPosition(beatNo, stripNo, offset, true))));
        }
        else Log.Print("TrackManager is null...");
        CreateCurveTile(CollectionsMarshal.AsSpan(curve));
    }

    /// <summary>Takes the line's points in the tile's space. Less than two are no line, and nothing happens to it.</summary>
    public void CreateCurveTile(ReadOnlySpan<Vector3> positions)
    {
        points.Clear();
        points.AddRange(positions);
        ShowRest();
        ShowFollowed(false);
        patchImage?.Node.Active = points.Count > 1;
    }

    protected override void OnStart()
    {
        if (testEnable)
            CreateCurveTile([new(0, 0, 0.825f), new(0, 0, 1.375f), new(0, 0, 1.925f), new(0.31f, 0, 2.475f), new(0.31f, 0, 3.025f)]);
    }

    protected override void OnLateStep()
    {
        if (points.Count < 2) return;
        var finger = FingerPoint();
        var (start, end) = (points[0], points[1]);
        float way = finger is { } f ? Vector3.Dot(f - start, end - start) / Vector3.DistanceSquared(start, end) : -1;
        var place = start + (end - start) * way;
        ShowFollowed(way >= 0 && Vector3.Distance(finger!.Value, place) <= lineRenderer.Width + touchOffset);
        if (FingerIsOnTile)
        {
            patchImage?.Node.Position = Node.ToWorld(place);
            lineRenderer.Points[0] = place;
        }
        if (way >= WholeSegment && (FingerIsOnTile || follower is not null)) EndSegment();
    }

    /// <summary>In the tile's space; none while no finger is down.</summary>
    Vector3? FingerPoint()
    {
        if (follower.OrNull() is { } ball) return Node.ToLocal(ball.Position with { Y = Node.Position.Y });
        if (!Input.PointerHeld || Camera.Main is not { } camera) return null;
        return Node.ToLocal(camera.ScreenToWorld(new(Input.PointerPosition, camera.Node.Position.Y)));
    }

    void EndSegment()
    {
        if (points.Count > 2)
        {
            points.RemoveAt(0);
            ShowRest();
            if (points.Count == 2) patchImage?.Node.Active = false;
            return;
        }
        points.Clear();
        Node.Active = false;
        if (!FingerIsOnTile) return;
        Log.Print("Tile visited Successfully");
        OnCollected?.Invoke(this);
    }

    void ShowRest()
    {
        lineRenderer.Points.Clear();
        lineRenderer.Points.AddRange(points);
        if (points.Count > 0) patchImage?.Node.Position = Node.ToWorld(points[0]);
    }

    void ShowFollowed(bool isFollowed)
    {
        FingerIsOnTile = isFollowed;
        int state = isFollowed ? 1 : 0;
        if (materials.Length > state) lineRenderer.SharedMaterial = materials[state];
        if (patchMaterial.Length > state) patchImage?.SharedMaterial = patchMaterial[state];
    }
}
