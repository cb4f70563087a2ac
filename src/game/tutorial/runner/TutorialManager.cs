namespace Lyr;

/// <summary>The tutorial runner. The game has no tutorials to run yet, so none is ever active.</summary>
public sealed partial class TutorialManager : SingleTon<TutorialManager>
{
    /// <summary>Hears the id of each tutorial that starts.</summary>
    public Action<string>? OnTutorialStart;

    /// <summary>Asks without making a runner.</summary>
    public static bool IsRunning => IsInstatiated && Instance.IsTutorialActive;

    public bool IsTutorialActive { get; set; }

    /// <summary>Shows a tutorial; only while none is active.</summary>
    /// <param name="onComplete">Gets the id, at once when there is nothing to show.</param>
    /// <param name="table">Stands in for the file that the id names.</param>
    public void ShowTutorial(string id, Action<string>? onComplete, string? table = null) => onComplete?.Invoke(id);

    public void ForceEndTutorial() => IsTutorialActive = false;

    /// <summary>Tells the tutorial of something that it may be waiting for.</summary>
    public void Notify(string eventName, object? subject = null) { }
}
