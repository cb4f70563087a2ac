/// <summary>The root of a piece of scenery: it takes on the run's colour.</summary>
public class TrackThemeElement : Component
{
    public List<Material> materials = [];
    public List<Drawable> spriteRenderers = [];
    public float duration = 1;

    public virtual void SetColor(Color color)
    {
        foreach (var material in materials)
            Tween.To(this, () => material.Color, value => material.Color = value, color, duration);
        foreach (var sprite in spriteRenderers)
            Tween.To(sprite, () => sprite.Color, value => sprite.Color = value, color, duration);
    }
}
