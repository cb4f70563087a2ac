using System.Collections;
using Quillon;

/// <summary>The loading bar. Four fifths of it are the new scene's own loading, one fifth is the engine's load.</summary>
public sealed class LoadingSceneProgress : Component
{
    const float Lingering = 0.3f;

    /// <summary>From here on a new target no longer restarts the easing, so the bar does not dawdle near its end.</summary>
    const float HurriesFrom = 0.6f;

    public Slider? loadingBarSlider;
    public Image? loadingImage;
    public Label? loadingBarText;

    /// <summary>Easings a second.</summary>
    public float progressSpeed = 0.01f;

    float sceneCompletePercentage, sceneHandlerInitPercentage;
    float progressTimer, loadingBarProgress;
    bool progressUpdated = true;

    /// <summary>Per cent.</summary>
    public float totalLoadProgress => (sceneHandlerInitPercentage * 4 + sceneCompletePercentage) / 5;

    /// <summary>How full the bar is drawn, from 0 to 1.</summary>
    public float Shown { get; private set; }

    protected override void OnLateStep()
    {
        if (progressUpdated) return;
        progressTimer = Math.Min(progressTimer + progressSpeed * Time.Delta, 1);
        Shown = Maths.Lerp(loadingBarProgress, totalLoadProgress / 100, progressTimer);
        loadingBarSlider?.Value = Shown;
        loadingImage?.FillAmount = Shown;
        loadingBarText?.Text = $"{100 * Shown:0} %";
        progressUpdated = progressTimer >= 1;
    }

    /// <summary>Takes the engine's progress from 0 to 1; since that rests at 0.9, 0.9 counts as all.</summary>
    public void setSceneCompleteProgress(float value)
    {
        sceneCompletePercentage = value >= SceneLoad.Ready ? 100 : value * 100;
        SetTarget();
    }

    public void setSceneHandlerInitProgress(float percent)
    {
        sceneHandlerInitPercentage = percent;
        SetTarget();
    }

    /// <summary>The full bar fades away slowly, with all around it, and the scene behind it comes up.</summary>
    public void DestroyLoadingProgress() => Run(GiveWay());

    public void SetDontDestroyOnLoad() => Node.KeepAcrossScenes();

    IEnumerator GiveWay()
    {
        yield return Run(Afterimage.Fade(Node, Lingering));
        Node.Destroy();
    }

    void SetTarget()
    {
        progressUpdated = false;
        loadingBarProgress = Shown;
        if (Shown < HurriesFrom) progressTimer = 0;
    }
}
