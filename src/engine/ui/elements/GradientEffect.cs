namespace Kite;

/// <summary>Lays a colour ramp over the image on its node. Assign the ramp again after changing its keys.</summary>
public sealed class GradientEffect : Component
{
    public bool Horizontal;

    /// <summary>From the bottom up, or from left to right.</summary>
    public ColorRamp Ramp
    {
        get;
        set
        {
            field = value;
            if (ActiveAndEnabled) Apply();
        }
    } = new(Color.White, Color.White);

    protected override void OnEnabled() => Apply();

    protected override void OnDisabled() => Node.Get<Picture>()?.Fill = null;

    protected internal override void OnCopied(Component original, Copier copier) =>
        Ramp = new ColorRamp { ColorKeys = [.. Ramp.ColorKeys], AlphaKeys = [.. Ramp.AlphaKeys] };

    void Apply()
    {
        float[] stops =
            [.. Ramp.ColorKeys.Select(key => key.Time).Union(Ramp.AlphaKeys.Select(key => key.Time)).Union([0, 1]).Order()];
        var end = Horizontal ? Vector2.UnitX : Vector2.UnitY;
        Node.Get<Picture>()?.Fill = ShapeFill.Linear(Vector2.Zero, end, [.. stops.Select(Ramp.Evaluate)], stops);
    }
}
