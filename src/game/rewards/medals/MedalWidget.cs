namespace Quillon;

/// <summary>One medal, in the colour of its metal; without a medal it is a mere outline of one.</summary>
public sealed class MedalWidget : Component
{
    Image picture = null!;
    Sparks sparks = null!;

    public static MedalWidget AddTo(Image picture)
    {
        var node = picture.Node.PivotAt(Anchor.Centre);
        return node.Add(new MedalWidget
        {
            picture = picture,
            sparks = node.AddChild("Sparks").Stretch().Add<Sparks>().Hidden(),
        });
    }

    public void ApplyMedal(string? name) => picture.Color = SongMasteryConfig.ColorOf(name) ?? Palette.Unlit;

    /// <summary>The medal is new: it spins in with a spark.</summary>
    public void Celebrate()
    {
        Node.LocalScale = new Vector3(0.3f);
        Node.ScaleTo(1, 0.4f).Eased(Ease.OutBack);
        Node.LocalAngles = new Vector3(0, 0, 360);
        Node.TurnBy(new Vector3(0, 0, -360), 0.4f).Eased(Ease.OutQuad);
        After(0.25f, sparks.Burst);
    }
}
