namespace Quillon;

/// <summary>The light of one lane, at its node's sideways place: its floor, or the two lines at its sides.</summary>
public sealed class Belt : Drawable
{
    public bool LinesOnly;

    protected override void Draw(Painter painter, in Lens lens)
    {
        if (Alpha <= 0) return;
        float left = Node.Position.X - RunLook.LaneWidth / 2, right = left + RunLook.LaneWidth;

        // Mostly in the song's colour: faint gold on a violet road would look brown.
        if (!LinesOnly)
        {
            var floor = SharedMaterial!.Color.Vivid().Towards(Color, 0.3f);
            Road.Strip(painter, lens, left, right, floor.WithAlpha(0.24f * Alpha * Alpha), end: 4.5f);
        }
        foreach (float x in (ReadOnlySpan<float>)[left, right])
            Road.Line(painter, lens, x, LinesOnly ? 0.04f : 0.007f, Color.Faded(LinesOnly ? 0.25f : 0.8f * Alpha),
                soft: LinesOnly, end: 7);
    }
}
