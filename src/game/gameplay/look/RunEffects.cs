/*
 * Wires up the run's effects in one call to Build. Emitter makes the particle systems, which
 * several effects share; Burst.On ties amounts from them to a trigger node; and Effect switches
 * that node off and pairs it with the event it belongs to, for the list that VFXController gets.
 * The bursts for the last tile and the completed level go to the InputHandler instead.
 * LandingSparks and MissFlash are in no list, since they watch the run themselves, and the lights
 * of the multiplier go to a VFXOrchestrator.
 */
using static VFXGameEventType;

namespace Quillon;

/// <summary>Builds the effect controller with an effect for each event of the run.</summary>
static class RunEffects
{
    public static void Build(Node node, Material tint, InputHandler input)
    {
        // Serves the perfect tap, the wide tile and the star alike, so a change to its look shows
        // in all three.
        var sparks = Emitter(node, "Sparks", Prizes.Spark, RunLook.Gold.Lit(1.7f), size: new(0.05f, 0.13f),
            speed: new(0.5f, 1.4f));
        var tinted = Emitter(node, "SongSparks", Prizes.Spark, Color.White, size: new(0.04f, 0.1f), speed: new(0.4f, 1.1f));
        var landing = Emitter(node, "BallSparks", Prizes.Spark, Color.White, size: new(0.05f, 0.12f), speed: new(0.5f, 1.3f));
        // Needs the Particles on the same node, which it fetches when it wakes; Emitter has
        // already added them. Their white is only a start, as the ball's design dresses them at a
        // landing.
        landing.Node.Add<LandingSparks>();
        var embers = Emitter(node, "Embers", Prizes.Spark, RunLook.Danger, size: new(0.08f, 0.16f), speed: new(0.6f, 1.6f));
        var stars = Emitter(node, "Stars", Prizes.Star.Texture, Color.White, size: new(0.09f, 0.17f), speed: new(0.9f, 1.7f));
        var gems = Emitter(node, "Gems", Prizes.Twinkle, RunLook.Mint, size: new(0.06f, 0.12f), speed: new(0.7f, 1.5f));
        var curtain = Emitter(node, "Curtain", Prizes.Twinkle, RunLook.Gold.Lit(1.8f), size: new(0.035f, 0.09f),
            speed: new(0.5f, 1.7f));
        (stars.Blend, stars.Spin, gems.Spin) = (Blend.Normal, 7, 4);
        (curtain.Source, curtain.Spread) = (new(3 * RunLook.LaneWidth, 0.06f, 0.24f), new(0.3f, 0.3f, 0.2f));
        // Replaces the slight upward lean from Emitter, so that sparks from the three lanes' width
        // of the source rise as a curtain.
        curtain.Direction = Vector3.UnitY;

        // The settings below replace Emitter's defaults: confetti covers what is behind it instead
        // of adding light, lives longer and sorts in front of the ball.
        var confetti = Emitter(node, "Confetti", Texture.White, Color.White, size: new(0.018f, 0.032f), speed: new(1.2f, 3.4f));
        (confetti.Blend, confetti.Spin, confetti.Life, confetti.EndSize) = (Blend.Normal, 9, new(1, 1.7f), 0.8f);
        (confetti.Spread, confetti.Direction, confetti.SortingOrder) =
            (new(0.55f, 0.3f, 0.3f), new(0, 0.9f, 0.2f), DrawOrder.Confetti);
        confetti.Palette = [RunLook.Gold, RunLook.Mint, RunLook.Danger, Color.White, Color.Hex(0x5AB8FF)];
        // The 90 pieces of confetti match the MaxCount that Emitter sets, so look at both when
        // changing either.
        input.lastTileTapEffect = Burst.On(node.AddChild("LastTile"), (confetti, 90), (stars, 12));
        input.particleShootFX = Burst.On(node.AddChild("LevelComplete"), (curtain, 40));

        // Two bursts hang under one parent, because an event takes a single node. Both children
        // are set active here, and Effect later switches off only the parent, so showing that one
        // brings up both.
        var wide = node.AddChild("WideTile");
        Burst.On(wide.AddChild("Curtain"), (curtain, 34)).Active = true;
        Burst.On(wide.AddChild("Landing"), (sparks, 14)).Active = true;
        var wave = node.AddChild("Bounce").Add(new RoadWave
        {
            SharedMaterial = tint,
            SortingOrder = DrawOrder.Belts,
            Blend = Blend.Additive
        });

        // The same two emitters go to the level lights, which get them with the multiplier's data,
        // and to the controller's list for colour changes.
        Particles left = RisingSparks(node, -1), right = RisingSparks(node, 1);
        AddLevelLights(node, tint, left, right);
        node.AddChild("MissFlash").Add(new MissFlash { SortingOrder = DrawOrder.Belts, Blend = Blend.Additive });

        node.Add(new VFXController
        {
            particleSystemColourChange = [tinted, left, right],
            gameEventFxInfo =
            [
                Effect(perfectTap, Burst.On(node.AddChild("Perfect"), (sparks, 8), (tinted, 4))),
                Effect(longTileTap, Burst.On(node.AddChild("LongTile"), (tinted, 20))),
                Effect(tileHitEffect, Burst.On(node.AddChild("Hit"), (tinted, 4))),
                Effect(decoyTileEffect, Burst.On(node.AddChild("Decoy"), (embers, 26))),
                Effect(wideTileEffect, wide),
                Effect(starCollectEffect, Burst.On(node.AddChild("Star"), (stars, 9), (sparks, 16))),
                Effect(collectableCollectEffect, Burst.On(node.AddChild("Gem"), (gems, 14))),
                Effect(trackEffectOnBallBounce, wave.Node),
            ],
        });
    }

    /// <summary>
    /// The node is switched off while building, so that the effect does not show before its event;
    /// this also holds for the wave and the wide tile's parent.
    /// </summary>
    static GameEventFXData Effect(VFXGameEventType kind, Node node)
    {
        node.Active = false;
        return new() { gameEventType = kind, gameObject = node };
    }

    /// <summary>
    /// The higher the multiplier, the more the road's edges glow; at its last two levels sparks rise from them.
    /// </summary>
    static void AddLevelLights(Node node, Material tint, params Particles[] sparks)
    {
        // Starts clear, and RoadGlow draws nothing at an alpha of 0, so the edges stay dark until
        // a level gives them light.
        var glow = new RoadGlow { Color = Color.Clear, SharedMaterial = tint };
        (glow.Blend, glow.SortingOrder) = (Blend.Additive, DrawOrder.Belts);
        // The position in the array is the level: 0 has no glow, and only 3 and 4, with 0.42 and
        // 0.56, are active. The glow and both emitters hold this very list, so a change to it
        // reaches all three.
        List<MultiplierData> levels = [.. new[] { 0, 0.14f, 0.28f, 0.42f, 0.56f }.Select((alpha, level) =>
            new MultiplierData { color = Color.White, alpha = alpha, isActive = level >= 3 })];
        node.Add(new VFXOrchestrator
        {
            effectData =
            [
                new FXData { renderer = node.AddChild("RoadGlow").Add(glow), multiplierData = levels },
                .. sparks.Select(side => new FXData { particleFX = side, multiplierData = levels }),
            ],
        });
    }

    /// <summary>
    /// Side is -1 for the left edge and 1 for the right; it mirrors the place just outside the
    /// road.
    /// </summary>
    static Particles RisingSparks(Node parent, int side)
    {
        // Begins with Emitter's settings for short bursts and turns them into a steady stream;
        // gravity and drag are set to zero below, or the sparks would be slowed and pulled down
        // instead of rising.
        var sparks = Emitter(parent, "RisingSparks", Prizes.Spark, Color.White, size: new(0.03f, 0.08f), speed: new(0.15f, 0.5f));
        sparks.Node.LocalPosition = new(side * (RunLook.RoadEdge + 0.04f), RunLook.RoadLevel, 1.1f);
        (sparks.Loops, sparks.Rate, sparks.Source, sparks.Life) = (true, 16, new(0.06f, 0, 2.6f), new(0.6f, 1.1f));
        (sparks.Direction, sparks.Spread, sparks.Gravity, sparks.Drag) = (Vector3.UnitY, new(0.3f), default, 0);
        return sparks;
    }

    // They fly behind the ball and are soon gone: ball and next tile must stay in sight.
    static Particles Emitter(Node parent, string name, Texture picture, Color color, Between size, Between speed)
    {
        var node = parent.AddChild(name);
        node.Add(new Slipstream { Share = 0.18f });
        // These are defaults for a short burst, and callers change single values afterwards. As
        // PlaysWhenShown is off, showing the node is not meant to start it: the bursts and
        // LandingSparks ask for particles.
        return node.Add(new Particles
        {
            PlaysWhenShown = false,
            MaxCount = 90,
            Texture = picture,
            Color = color,
            Size = size,
            Speed = speed,
            Life = new(0.35f, 0.65f),
            HeadStart = 0.12f,
            Direction = new(0, 0.4f, 0),
            Spread = new(1.1f, 0.3f, 0.9f),
            Gravity = new(0, -1.6f, 0),
            Drag = 2.6f,
            Blend = Blend.Additive,
            SortingOrder = DrawOrder.Trails,
        });
    }
}
