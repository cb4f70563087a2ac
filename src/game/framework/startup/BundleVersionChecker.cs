using System.Collections;
using Lyr;
using Lyr.Events;
using Lyr.UI;
using PluginEvents.AdNetwork;
using PluginManager.Ads;

namespace Quillon;

/// <summary>
/// Fetches the version document once a run. Its part about ads goes to the ad layer, and the player hears of a newer version and
/// of what is to come.
/// </summary>
public sealed class BundleVersionChecker : Component
{
    /// <summary>The preference with the last known order of the ad networks.</summary>
    public const string AdNetworksKey = "AdsPriority";

    /// <summary>Where the game's host has the document unless the configuration names another place.</summary>
    const string BuiltInPath = "/Games/Quillon/Ads/versionControl_v5.json";

    /// <summary>The picture for the notice of a newer version. It lies beside the document.</summary>
    const string VERSION_CONTROL_IMAGE = "versionControl_Image.png";

    const string LastNoticeKey = "comingSoonLastShowenVersion";
    const float Patience = 10;

    /// <summary>The ad layer has been told.</summary>
    public bool IsPluginInitDone;

    /// <summary>None until the document has come.</summary>
    public BundleVersionInfo? Info;

    Routine? check;

    protected override void OnWake()
    {
        NetworkUtils.OnGlobalTimeFetched += Check;
        Check();
    }

    protected override void OnDestroyed() => NetworkUtils.OnGlobalTimeFetched -= Check;

    // Again whenever the line is back, until it has worked.
    void Check()
    {
        if (!IsPluginInitDone && Info is null && check is not { IsDone: false }) check = Run(GetVersionNo());
    }

    IEnumerator GetVersionNo()
    {
        yield return Wait.Until(() => AppNetController.IsRemoteUrlFetched);
        if (Constants.adsConfigUrl is not { Length: > 0 } address)
        {
            Log.Error("Unable to find the ads network config file =========");
            address = new Uri(new Uri(AppNetController.config.configURL), BuiltInPath).AbsoluteUri;
        }

        using var request = WebRequest.Get(address, Patience).Send();
        yield return request;
        if (!request.Succeeded || Json.Tree(request.Text) is not { } file || file["build"] is not { } build)
        {
            Log.Warning($"There is no version document: {request.Error}");
            yield break;
        }

        if (file["adNetworksSelectionAndPriority"] is { } networks)
        {
            // The units first: the ad layer reads them while it starts.
            Prefs.SetText(AdNetworksFactory.AdUnitsKey, $"{file["adproviders"]}");
            Prefs.SetText(AdNetworksKey, $"{networks}");
            IsPluginInitDone = true;

            // Not queued: the intro may end before the queue gets there, and its messages with it.
            Utils.EventAsync(new InitAdManager($"{networks}"));
        }
        if (!Json.TryRead($"{build[Device.Platform.ToLowerInvariant()]}", out Info)) yield break;
        var kind = Info.VersionCompare(Device.AppVersion);
        yield return TellOfUpdate(Info, kind, address);
        if (kind != BundleVersionInfo.UpdateType.FORCEUPDATE) yield return TellWhatComes(Info);
    }

    static IEnumerator TellOfUpdate(BundleVersionInfo info, BundleVersionInfo.UpdateType? kind, string address)
    {
        var (title, store) = (Constants.UnsupportedTitle ?? "", Constants.UnsupportedPlaystoreURL);
        if (kind == BundleVersionInfo.UpdateType.FORCEUPDATE)
            Constants.ShowUnsupportedPopup(title, info.updateMessage, store, store, delay: 0);
        if (kind != BundleVersionInfo.UpdateType.UPDATEINFO) yield break;

        var question = new UIPopUPEvent(title, info.updateMessage, () => WebPages.Open(store), noEvent: null);
        if (info.loadImage != 0)
            yield return Illustrate(question, $"{new Uri(new Uri(address), VERSION_CONTROL_IMAGE)}");
        yield return UntilMenuIsFree();
        Constants.ShowPopUPError(question, InfoIconType.QuillonLogo);
    }

    static IEnumerator TellWhatComes(BundleVersionInfo info)
    {
        if (info.comingSoonCheck == 0 || Prefs.GetInt(LastNoticeKey) >= info.comingSoonVersionNumber) yield break;
        var notice = new UIPopUPEvent(info.comingSoonMessage, null);
        if (info.loadComingSoonImage != 0 && info.comingSoonImageURL != "")
            yield return Illustrate(notice, info.comingSoonImageURL);
        yield return UntilMenuIsFree();
        Constants.ShowError(notice, InfoIconType.QuillonLogo);
        Prefs.SetInt(LastNoticeKey, info.comingSoonVersionNumber);
    }

    /// <summary>Without the picture the notice comes all the same, with the game's own.</summary>
    static IEnumerator Illustrate(UIPopUPEvent notice, string address) => APIManager.instance.DownloadImage(
        address, isLocal: false, picture => notice.icon = picture == null ? null : new EngineSprite(new Sprite(picture)));

    // A popup that is asked for while another is open would be dropped.
    static Wait UntilMenuIsFree() =>
        Wait.Until(() => Constants.IsMainMenuLoaded && MenuScreenUIController.instance is { } menu && !menu.IsPopupActive());
}
