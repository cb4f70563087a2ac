/*
 * Compares the public length with the one last applied on each step, and lays the parts out only
 * when they differ. The rim and arrow switches are read in that same pass, so flipping one alone
 * shows nothing until the length changes too.
 */
namespace Quillon;

/// <summary>Lays the parts of a long tile out again whenever its length changes, to try out templates.</summary>
public sealed class ScaleTest : Component
{
    public bool isRimEnable, isArrowEnable = true;

    /// <summary>The tile's length in beats.</summary>
    public float scale = 1;

    public Node frontCornerTile = null!, centerTile = null!, highlightTile = null!;
    public List<Node?> lastTileRims = [];
    public Arrow? arrowObject;

    float previousScale;

    protected override void OnStep()
    {
        // The remembered length begins at 0, so the default of 1 already causes a layout on the
        // first step.
        if (scale == previousScale) return;
        ApplyScale(scale);
        EnableRim(isRimEnable);
        AdjustArrow(isArrowEnable, scale);
        previousScale = scale;
    }

    public void ApplyScale(float length)
    {
        // Only beats after the first count: length 3 gives depth scale 2.88 and puts the front
        // corner at 0.704.
        centerTile.LocalScale = centerTile.LocalScale with { Z = (length - 1) * LongBeatView.centerTileUnitSize };
        frontCornerTile.LocalPosition =
            frontCornerTile.LocalPosition with { Z = (length - 1) * LongBeatView.frontTileMoveDistance };
        highlightTile.LocalScale = highlightTile.LocalScale with { Z = length };
    }

    public void EnableRim(bool on) => lastTileRims.ForEach(rim => rim.OrNull()?.Active = on);

    public void AdjustArrow(bool on, float length)
    {
        if (arrowObject?.Node is not { } arrow) return;
        arrow.Active = on;
        arrow.LocalPosition = arrow.LocalPosition with { Y = 0.07f, Z = length > 1 ? 0.08f : 0 };
        arrow.LocalScale = new(length > 1 ? 0.85f : 1);
    }
}
