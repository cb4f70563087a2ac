/// <summary>Reports the end of the logo's animation.</summary>
public sealed class LogoAnimationHandler : Component
{
    public Action<bool>? animationCompleted;

    protected override void OnStart() => After(Quillon.Art.Logo.Length, AnimationCompleted);

    public void AnimationCompleted() => animationCompleted?.Invoke(true);
}
