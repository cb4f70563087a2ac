/*
 * Starts tweens on interface properties by handing Tween.To the target, a getter, a setter, the
 * end value and the seconds. No start value is passed, since the getter reads the property itself,
 * and the returned ValueTween is the caller's hold on the tween.
 */
namespace Kite;

/// <summary>Tweens of elements and controls.</summary>
public static class InterfaceTweens
{
    public static ValueTween<Color> TintTo(this Element element, Color end, float seconds) =>
        Tween.To(element, () => element.Color, value => element.Color = value, end, seconds);

    public static ValueTween<float> FadeTo(this Element element, float alpha, float seconds) =>
        Tween.To(element, () => element.Alpha, value => element.Alpha = value, alpha, seconds);

    /// <summary>
    /// DrawList multiplies a group's alpha into all at and below its node, so a group at 0.5 inside
    /// another at 0.5 shows at 0.25.
    /// </summary>
    public static ValueTween<float> FadeTo(this CanvasGroup group, float alpha, float seconds) =>
        Tween.To(group, () => group.Alpha, value => group.Alpha = value, alpha, seconds);

    public static ValueTween<float> FillTo(this Image image, float amount, float seconds) =>
        Tween.To(image, () => image.FillAmount, value => image.FillAmount = value, amount, seconds);

    public static ValueTween<float> SlideTo(this Slider slider, float end, float seconds) =>
        Tween.To(slider, () => slider.Value, value => slider.Value = value, end, seconds);

    public static ValueTween<Vector2> ScrollTo(this ScrollView view, Vector2 normalizedPosition, float seconds) =>
        Tween.To(view, () => view.NormalizedPosition, value => view.NormalizedPosition = value, normalizedPosition, seconds);
}
