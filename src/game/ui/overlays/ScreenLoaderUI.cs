using System.Collections;
using Quillon;
using Quillon.AppEvents;
using Quillon.UI;

/// <summary>The busy sign over a screen. It stays long enough not to flicker, and goes by itself if nobody hides it.</summary>
public sealed partial class ScreenLoaderUI : Component
{
    public const string TemplatePath = "uiprefabs/ScreenLoaderUI";

    const float MIN_TIMEOUT = 0.5f;

    /// <summary>The longest show in seconds; it keeps the last delay that any request carried.</summary>
    float MAX_TIMEOUT = 5;

    bool minimumWaitingLoaded;
    float delay;

    /// <summary>Told of every show and hide.</summary>
    public static Action<bool>? ScreenStatus { get; set; }

    /// <summary>Only this child is hidden: the root must stay shown to hear requests.</summary>
    Node loaderUI => Node.Child(0);

    /// <summary>The scene's overlay, which is made if there is none yet.</summary>
    public static ScreenLoaderUI? FindOrMake() =>
        Scenes.Find<ScreenLoaderUI>() ?? InterfaceTemplates.Request(TemplatePath)?.Make().Get<ScreenLoaderUI>();

    public bool IsLoaderActive() => loaderUI.ActiveInHierarchy;

    public void EnableScreenLoader()
    {
        minimumWaitingLoaded = false;
        SetLoaderStatus(true);
        Run(AfterWaiting(MIN_TIMEOUT, () => minimumWaitingLoaded = true));
        Run(AfterWaiting(MAX_TIMEOUT, () => SetLoaderStatus(false)));
    }

    public void DisableScreenLoader()
    {
        if (loaderUI.Active) Run(HideWhenDue());
    }

    public void SetLoaderStatus(bool shown)
    {
        if (!shown && IsLoaderActive()) Afterimage.Show();
        loaderUI.Active = shown;
        ScreenStatus?.Invoke(shown);
        delay = 0;
        if (!shown) StopRoutines();
    }

    protected override void OnEnabled() => Utils.EM.AddListener<LoadingScreen>(LoadLoadingScreen);

    protected override void OnDisabled() => Utils.EM.RemoveListener<LoadingScreen>(LoadLoadingScreen);

    static IEnumerator AfterWaiting(float realSeconds, Action then)
    {
        yield return Wait.RealSeconds(realSeconds);
        then();
    }

    void LoadLoadingScreen(LoadingScreen request)
    {
        if (request.delay > 0) MAX_TIMEOUT = delay = request.delay;
        if (request.isLoad) EnableScreenLoader();
        else DisableScreenLoader();
    }

    IEnumerator HideWhenDue()
    {
        yield return Wait.Until(() => minimumWaitingLoaded);
        // Taking the flag keeps a second request from cutting the delay short.
        minimumWaitingLoaded = false;
        if (delay > 0) yield return Wait.Seconds(delay);
        SetLoaderStatus(false);
    }
}
