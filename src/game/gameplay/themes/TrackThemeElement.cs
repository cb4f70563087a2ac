/// <summary>The root of a piece of scenery: it takes on the run's colour.</summary>
public class TrackThemeElement : Component
{
    public List<Material> materials = [];
    public List<Drawable> spriteRenderers = [];
    public float duration = 1;

    // Made once and redirected: the colour changes in the middle of a run.
    List<ValueTween<Color>>? fades;

    public virtual void SetColor(Color color)
    {
        foreach (var fade in fades ??= MakeFades()) fade.Redirect(color, duration);
    }

    List<ValueTween<Color>> MakeFades() =>
    [
        .. materials.Select(material => Tween.To(this, () => material.Color, value => material.Color = value, default, 0)),
        .. spriteRenderers.Select(sprite => Tween.To(sprite, () => sprite.Color, value => sprite.Color = value, default, 0)),
    ];
}
