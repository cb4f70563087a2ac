/*
 * Assembles the nodes of the run's picture and wires their components together, keeping no state
 * itself. Build hangs sound analysis, theme, sky and beat bars below one scenery node, and effects
 * and belts below two more beside it. One tint material, made from the song's colour, is passed
 * down through the helpers, so that the parts share a single object. The belt helper works lane by
 * lane, and its lane nodes become the result.
 */
namespace Quillon;

/// <summary>Builds all of the run's picture that the rules do not touch: theme, belts, beat bars and effects.</summary>
public static class RunScenery
{
    static readonly Vector3 Flat = new(90, 0, 0);

    /// <summary>Builds it below the run's root, and returns the three lanes from the left.</summary>
    public static List<Node> Build(Node root, AudioSource song, InputHandler input)
    {
        var scenery = root.AddChild("Scenery");
        scenery.Add(new AudioSpectrum { audioSource = song });
        scenery.Add<RunPulse>();
        scenery.Add(new TrackThemeManager
        {
            trackBackgroundTransform = scenery.AddChild("Background"),
            trackTransform = scenery.AddChild("Track"),
            foregroundTrackTransform = scenery.AddChild("Foreground"),
            moveTrack = true,
        });

        // The theme element holds this very object, and the feeder reaches it through that
        // element. A material of its own would cut a bar or belt off from the rest.
        var tint = new Material { Color = Constants.currentSongColor };
        scenery.Add(new PulseFeeder { Tint = scenery.Add(new TrackThemeElement { materials = [tint] }) });
        BuildBeatBars(scenery.AddChild("BeatBars"), tint);
        scenery.AddChild("SunBurst").Add(new SunBurst { SortingOrder = DrawOrder.SkyLights + 1, SharedMaterial = tint });
        scenery.AddChild("RoundWave").Add(new RoundWave { SortingOrder = DrawOrder.Belts });
        scenery.AddChild("LaneGlow").Add(new LaneGlow { Alpha = 0, SortingOrder = DrawOrder.MissedLane });
        OpeningCurve.AddTo(scenery, tint);
        RunEffects.Build(root.AddChild("Effects"), tint, input);
        return BuildBelts(root.AddChild("Belts"), tint);
    }

    static void BuildBeatBars(Node node, Material tint)
    {
        var bar = node.AddChild("Bar");
        (bar.Active, bar.LocalAngles, bar.LocalScale) = (false, Flat, new(0, 0.03f, 0));
        bar.Add(new BeatBar { SharedMaterial = tint, Blend = Blend.Additive, SortingOrder = DrawOrder.Belts });
        node.Add(new BeatEffectHolder
        {
            beatParents = [Anchor("Left", -1), Anchor("Right", 1)],
            beatObj = bar,
            beatMat = tint,
            powVal = 5,
            distBet = 0.075f,
            multiplier = 30,
            scaleSpeed = 2.2f,
            maxSizeX = 1,
        });

        // The side is -1 or 1 and is also the X scale, so the left anchor mirrors the right. Each
        // stands 1.5 * 0.31 + 0.018 = 0.483 from the middle, 0.006 beyond the road's edge at
        // 0.477.
        Node Anchor(string name, float side)
        {
            var anchor = node.AddChild(name);
            anchor.LocalPosition = new(side * (1.5f * RunLook.LaneWidth + 0.018f), RunLook.RoadLevel, -0.25f);
            anchor.LocalScale = new(side, 1, 1);
            return anchor;
        }
    }

    static List<Node> BuildBelts(Node node, Material tint)
    {
        var belts = node.Add(new BeltColorChanger
        {
            beltColors = [RunLook.Gold.Lit(1.5f), Color.Hex(0x9FD8FF), RunLook.Mint, Color.White, RunLook.Danger],
            tileMissColor = RunLook.Danger,
            songText = Lying(node.AddChild("Title"), -0.3f, Lettering(0.07f, 0.85f)),
        });
        belts.movieText = belts.songText.Node.AddChild("Singer").Add(Lettering(0.042f, 0.6f));
        // The singer's node is a child of the title's and so already lies flat: its local Y runs
        // along the road, and -0.062 brings it nearer to the viewer.
        belts.movieText.Node.LocalPosition = new(0, -0.062f, 0);
        foreach (var label in new[] { belts.songText, belts.movieText }) label.Node.Add<OpeningTitle>();

        // Strips 0, 1 and 2 stand at X -0.31, 0 and 0.31. Each pass adds one entry to each list
        // filled here, so that one index names the same lane in all of them.
        for (int strip = 0; strip < 3; strip++)
        {
            var lane = node.AddChild($"Lane{strip}");
            lane.LocalPosition = new((strip - 1) * RunLook.LaneWidth, 0, 0);
            belts.beltMaterials.Add(lane.Add(new Belt
            {
                Color = Color.Clear,
                SharedMaterial = tint,
                Blend = Blend.Additive,
                SortingOrder = DrawOrder.Belts
            }));
            belts.highlightFx.Add(lane.AddChild("Highlight")
                .Add(new Belt
                {
                    LinesOnly = true,
                    Color = RunLook.Gold,
                    Blend = Blend.Additive,
                    SortingOrder = DrawOrder.Belts
                }).Node);
            belts.stripPerfcetTextGlow.Add(Lying(lane.AddChild("LandingLine"), 0,
                new SpriteView { Sprite = new(Texture.Glow), Size = new(0.4f, 0.022f), Color = Color.Hex(0xC9B8F2, 0.39f) }));
            belts.arrows.Add(Lying(lane.AddChild("Arrow"), 0.3f,
                new SpriteView { Sprite = Icon.Named("x"), Size = new(0.16f), Color = RunLook.Danger }));
            belts.tileMissTexts.Add(Lying(lane.AddChild("Miss"), 0.14f, new WorldLabel { Text = "!", FontSize = 0.12f }));
            // Indexing by strip finds what was just added only if both lists were empty before the
            // loop.
            belts.arrows[strip].Node.Active = belts.tileMissTexts[strip].Node.Active = false;
        }
        return belts.beltMaterials.ConvertAll(belt => belt.Node);
    }

    /// <summary>
    /// The sorting order is set here for the singer's sake, whose label does not pass through
    /// Lying.
    /// </summary>
    static WorldLabel Lettering(float size, float alpha) =>
        new() { FontSize = size, MaxWidth = 0.7f, Alpha = alpha, SortingOrder = DrawOrder.RoadMarks };

    /// <summary>
    /// Lays the drawable flat at road level and returns it for the caller to store. A sorting order
    /// it came with is overwritten.
    /// </summary>
    static T Lying<T>(Node node, float depth, T drawable) where T : Drawable
    {
        (node.LocalPosition, node.LocalAngles) = (new(0, RunLook.RoadLevel, depth), Flat);
        drawable.SortingOrder = DrawOrder.RoadMarks;
        return node.Add(drawable);
    }
}
