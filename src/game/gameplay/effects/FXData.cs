namespace Quillon;

/// <summary>Where the colour of a multiplier level comes from: its own entry, or the song's first or second colour.</summary>
public enum ColorType { Default, SongColor, Alpha, ReverseColor }

/// <summary>How something looks at one multiplier level.</summary>
public sealed class MultiplierData
{
    public ColorType colorType;
    public Color color;
    public float alpha;
    public bool isActive = true;

    public Color GetColor() => color = color.WithAlpha(alpha);
}

/// <summary>Things that change with the multiplier, and their look at each level.</summary>
public sealed class FXData
{
    const float Seconds = 0.5f;

    public Drawable? renderer, meshRenderer;
    public Particles? particleFX;
    public Node? gameObject;
    public List<MultiplierData> multiplierData = [];

    public void Initialize(Color primary, Color secondary)
    {
        foreach (var level in multiplierData)
        {
            if (level.colorType == ColorType.SongColor) level.color = primary;
            if (level.colorType == ColorType.ReverseColor) level.color = secondary;
        }
    }

    public void Apply(int level)
    {
        if (multiplierData.ElementAtOrDefault(level) is not { } look) return;
        var color = look.GetColor();
        if (renderer.OrNull() is { } sprite) Tween.To(sprite, () => sprite.Color, value => sprite.Color = value, color, Seconds);
        if (meshRenderer.OrNull()?.SharedMaterial is { } material)
            Tween.To(meshRenderer, () => material.Color, value => material.Color = value, color, Seconds);
        gameObject.OrNull()?.Active = look.isActive;
        if (look.isActive) particleFX.OrNull()?.Play();
        else particleFX.OrNull()?.Stop();
    }
}
