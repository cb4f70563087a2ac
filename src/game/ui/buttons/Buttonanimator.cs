/// <summary>Has an animator with the triggers "scalein" and "scaleout" shrink a button while the pointer is on it.</summary>
public sealed class Buttonanimator : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    const float LongestShrink = 2;

    public Animator buttonanimator = null!;
    public bool Restrictpinch;

    bool isShrinked;

    public void OnPointerDown(PointerEvent pointer) => Shrink(true);

    public void OnPointerEnter(PointerEvent pointer) => Shrink(true);

    public void OnPointerUp(PointerEvent pointer) => Shrink(false);

    public void OnPointerExit(PointerEvent pointer) => Shrink(false);

    protected override void OnEnabled() => Node.LocalScale = Vector3.One;

    void Shrink(bool shrink)
    {
        if (Restrictpinch || isShrinked == shrink) return;
        isShrinked = shrink;
        buttonanimator.SetTrigger(shrink ? "scalein" : "scaleout");
        After(LongestShrink, () => buttonanimator.SetTrigger("scaleout"));
    }
}
