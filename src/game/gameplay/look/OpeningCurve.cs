namespace Quillon;

/// <summary>
/// A line of light that winds from the ball to the first tile. The road is empty for some seconds there, and whoever likes
/// can steer along it.
/// </summary>
[StepOrder(RunOrder.Followers)]
public sealed class OpeningCurve : Component
{
    const int PointCount = 48;

    /// <summary>Where it begins ahead of the ball, and ends before the tile.</summary>
    const float Start = 0.35f, Gap = 0.22f;

    /// <summary>Less road than this is over too soon to steer along anything.</summary>
    const float LeastLength = 2;

    /// <summary>Road for each bend, and how far the line bends aside: a hand can follow that.</summary>
    const float Bend = 1.5f, Swing = 0.24f;

    const float FadeSeconds = 0.5f;

    public DeluxeTile tile = null!;

    GameManager gm = null!;
    RunPulse pulse = null!;
    float alpha;

    public static OpeningCurve AddTo(Node root, Material songTint)
    {
        var node = root.AddChild("OpeningCurve");
        var line = node.Add(new LineView
        {
            Width = 0.014f,
            Halo = 0.13f,
            Reach = 7,
            Blend = Blend.Additive,
            SortingOrder = DrawOrder.RoadMarks,
        });
        Material[] materials = [songTint, new Material { Color = RunLook.Cream }];
        var bead = node.AddChild("Bead");
        bead.LocalAngles = new(90, 0, 0);
        var tile = node.Add(new DeluxeTile
        {
            lineRenderer = line,
            touchOffset = 0.1f,
            materials = materials,
            patchImage = bead.Add(new SpriteView
            {
                Sprite = new(Texture.Glow),
                Size = new(0.26f),
                Blend = Blend.Additive,
                SortingOrder = DrawOrder.RoadMarks,
            }),
            patchMaterial = materials,
        });
        return root.Add(new OpeningCurve { tile = tile }).Hide();
    }

    protected override void OnStart() => (gm, pulse) = (Node.InParents<GameManager>()!, Scenes.Find<RunPulse>()!);

    protected override void OnLateStep()
    {
        if (pulse.Travel <= 0) return;
        if (alpha == 0) Lay(gm.trackPlayer.trackManager);
        alpha = Maths.MoveTowards(alpha, 1, Time.Delta / FadeSeconds);
        tile.lineRenderer.Alpha = tile.patchImage!.Alpha = alpha;
        Enabled = alpha < 1;
    }

    OpeningCurve Hide()
    {
        tile.Node.Active = false;
        return this;
    }

    void Lay(TrackManager track)
    {
        if (track.GetAllActiveTiles().Where(tile => tile.beatNo > 0 && tile is not DecoyBeatView).MinBy(tile => tile.beatNo)
            is not { patternData: { } row } first) return;
        var goal = track.grid.GetPosition(row.beatNo, first.spawnedIndex, row.offset, applyOffset: true);
        float begin = Start - track.Node.Position.Z, length = goal.Z - Gap - begin;
        if (length < LeastLength) return;

        // It sets out to the side where the tile is not.
        int bends = (int)MathF.Round(length / Bend);
        float swing = goal.X > 0 ? -Swing : Swing;
        Span<Vector3> points = stackalloc Vector3[PointCount];
        for (int i = 0; i < PointCount; i++)
        {
            float along = (float)i / (PointCount - 1);
            points[i] = new(goal.X * Ease.InOutQuad.At(along) + swing * MathF.Sin(MathF.PI * bends * along), 0,
                begin + length * along);
        }
        tile.Node.SetParent(track.Node);
        tile.Node.LocalPosition = RunLook.RoadLevel * Vector3.UnitY;
        tile.follower = track.player!.Node;
        tile.Node.Active = true;
        tile.CreateCurveTile(points);
    }
}
