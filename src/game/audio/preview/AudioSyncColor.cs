namespace Quillon;

/// <summary>Tints the image beside it with another colour on each beat.</summary>
public sealed class AudioSyncColor : AudioSyncer<Color>
{
    /// <summary>Without any, a beat is white.</summary>
    public List<Color> beatColors = [];

    public Color restColor;

    Image m_img = null!;

    protected override Color Value { get => m_img.Color; set => m_img.Color = value; }

    protected override Color Rest => restColor;

    protected override void OnWake() => m_img = Node.Get<Image>()!;

    protected override Color NextBeat() => beatColors.Count == 0 ? Color.White : beatColors[Dice.Range(0, beatColors.Count)];

    protected override Color Blend(Color from, Color to, float share) => Color.Lerp(from, to, share);
}
