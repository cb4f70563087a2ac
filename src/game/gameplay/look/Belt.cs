namespace Quillon;

/// <summary>The light of one lane, at its node's sideways place: its floor, or the two lines at its sides.</summary>
public sealed class Belt : Drawable
{
    public bool LinesOnly;

    protected override void Draw(Painter painter, in Lens lens)
    {
        if (Alpha <= 0) return;
        float left = Node.Position.X - RunLook.LaneWidth / 2, right = left + RunLook.LaneWidth;
        if (!LinesOnly) Road.Strip(painter, lens, left, right, Color.Faded(0.26f * Alpha), end: 4.5f);
        foreach (float x in (ReadOnlySpan<float>)[left, right])
            Road.Line(painter, lens, x, LinesOnly ? 0.04f : 0.007f, Color.Faded(LinesOnly ? 0.4f : 0.8f), soft: LinesOnly, end: 7);
    }
}
