namespace Lyr;

/// <summary>The tutorial runner. The game has no tutorials to run yet, so none is ever active.</summary>
public sealed class TutorialManager : SingleTon<TutorialManager>
{
    /// <summary>Asks without making a runner.</summary>
    public static bool IsRunning => IsInstatiated && Instance.IsTutorialActive;

    public bool IsTutorialActive { get; set; }

    public void ForceEndTutorial() => IsTutorialActive = false;
}
