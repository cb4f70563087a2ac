/*
 * Hears of landings through a static event of InputHandler, for as long as it is enabled, and
 * emits a burst from the Particles on its own node.
 */
namespace Quillon;

/// <summary>Throws up what the ball in play is made of, wherever it lands.</summary>
public sealed class LandingSparks : Component
{
    const int Few = 7, Many = 16;

    BallDesign? design;
    Particles sparks = null!;

    protected override void OnWake() => sparks = Node.Get<Particles>()!;

    protected override void OnEnabled() => InputHandler.TappedTileDetail += OnLanding;

    protected override void OnDisabled() => InputHandler.TappedTileDetail -= OnLanding;

    void OnLanding(BeatView tile, int strip, TimingType timing)
    {
        if (GameManager.Instance?.trackPlayer.trackManager.player is not { } ball) return;
        // Dresses the emitter again only when the ball's design has changed; design starts as
        // null, so the first landing with a design does it too.
        if (design != ball.Design)
        {
            design = ball.Design;
            design.Dress(sparks);
        }
        // The hit position is turned into the emitter's own space, as that node may have moved.
        sparks.Emit(timing == TimingType.Perfect_plus ? Many : Few, sparks.Node.ToLocal(ball.HitPosition));
    }
}
