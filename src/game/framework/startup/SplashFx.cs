using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Lyr.LiveEvents;
using Quillon;
using Quillon.Art;

/// <summary>
/// The splash's sequence: the logo, the texts, the wait for the configuration, then the intro.
/// </summary>
public sealed class SplashFx : Component
{
    const string ManagersPath = "uiprefabs/Managers";

    /// <summary>True from the end of the logo's seconds until the splash has gone.</summary>
    public static bool loading;

    /// <summary>The object that holds the managers of the whole run.</summary>
    public static Node? managerGo;

    public Node logoAnimation = null!;
    public Slider assetBundleLoadingBar = null!;

    protected override void OnStart() => Run(Sequence());

    // The bar runs up to its last part by itself; that part stands for the configuration.
    protected override void OnStep()
    {
        var bar = assetBundleLoadingBar;
        if (bar.Node.ActiveInHierarchy)
            bar.Value = Maths.MoveTowards(bar.Value, AppNetController.IsRemoteUrlFetched ? 1 : 0.7f, 2.2f * Time.Delta);
    }

    protected override void OnDisabled() => loading = false;

    static void LoadNextScene()
    {
        if (Constants.weUpdatedClientVersion) Utils.EventAsync(new StoreClientVersion());

        // Without events yet: the menu binds another one when it has fetched them.
        ServiceRegistry.Bind(new LiveEventService());
        Constants.GetPrefab(ManagersPath, CreateManagers);
        Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.Intro), isLoadingSceneRequired: false));
    }

    static void CreateManagers(Template? template)
    {
        if (template is null)
        {
            Log.Error($"Unable to load the prefab with path {ManagersPath}, APIManagers may be null");
        }
        else if (managerGo == null)
        {
            managerGo = template.Make();
            managerGo.Name = "Managers";
            Log.Print("**-- created managers--**", LogFilter.GameEvent);
        }
    }

    IEnumerator Sequence()
    {
        NetworkUtils.dontShowSyncAtSplashScreen = true;
        After(0, PlayLogoSound);

        // A known player meets nothing in the intro, so the logo may come to rest there, while the menu is on its way.
        // Real seconds: the first frames are long, and game time forgives them.
        yield return Wait.RealSeconds(AppNetController.Getuserid == "" ? Logo.Length : Logo.LandsAt);

        NetworkUtils.dontShowSyncAtSplashScreen = false;
        LocalizationManager.Instance.ReadLocalFile();
        Run(LocalizationManager.Instance.LoadMultiLanguageCSV());
        loading = true;
        yield return Wait.Until(() => AppNetController.IsRemoteUrlFetched && AppNetController.config.baseUrl != "");
        LoadNextScene();
    }

    void PlayLogoSound()
    {
        var source = logoAnimation.Get<AudioSource>()!;
        (source.Clip, source.Volume) = (Content.Load<AudioClip>("sounds/logo"), Constants.SFXVolume);
        source.Play();
    }
}
