namespace Quillon;

/// <summary>Three thin bars that move while a song plays, and breathe while it is fetched.</summary>
public sealed class Equaliser : Component
{
    const int Bars = 3;

    const float Width = 8, Gap = 6, Height = 40;

    Shape[] bars = [];

    public PlayState State { get; private set; }

    public static Equaliser AddTo(Node parent, string name)
    {
        var node = parent.AddChild(name).Place(Anchor.Centre, 0, 0, Bars * (Width + Gap), Height);
        return node.Add(new Equaliser
        {
            bars = [.. Enumerable.Range(0, Bars).Select(i =>
                node.Box($"Bar{i}", Palette.Text, Picture.Round).Place(Anchor.BottomLeft, i * (Width + Gap), 0, Width, Width))],
        }).Hidden();
    }

    public void Show(PlayState state)
    {
        State = state;
        Node.Active = state != PlayState.idle;
        Move();
    }

    protected override void OnStep()
    {
        if (QuietPace.IsDueFor(Node)) Move();
    }

    void Move()
    {
        float swing = State == PlayState.playing ? 0.3f : 0.1f;
        for (int i = 0; i < bars.Length; i++)
        {
            // Different speeds, so that the bars never move as one. None gets so short that it reads as a letter of the title.
            float share = 0.65f + swing * MathF.Sin((float)Time.Real * (7 + 2 * i) + 2 * i);
            bars[i].Node.Rect.Height = MathF.Round(share * Height);
            bars[i].Color = State == PlayState.playing ? Palette.Mint : Palette.SoftText;
        }
    }
}
