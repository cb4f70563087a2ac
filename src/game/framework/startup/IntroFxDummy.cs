/// <summary>Shows a loading bar when the intro takes longer than a moment, as it does while a slow server signs in.</summary>
public sealed class IntroFxDummy : Component
{
    // Nobody knows how long it takes, so the bar gets slower and never quite arrives.
    const float Goal = 0.95f, SecondsToGoal = 20;

    public Node loadingBar = null!;
    public float logoanimationduration = 1.5f;

    protected override void OnEnabled() => After(logoanimationduration, OnCompleteFx1);

    public void OnCompleteFx1()
    {
        loadingBar.Active = true;
        loadingBar.Get<Slider>()?.SlideTo(Goal, SecondsToGoal);
    }
}
