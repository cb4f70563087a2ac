/*
 * Drives the plug-ins by hand: a button's node name selects the message to send, and the answer is
 * logged. Register has to run before OpenInsteadOfMenu can load the scene, whose builder fills the
 * public fields and adds this component; OnWake then connects the buttons and switches. From the
 * selection page, Open starts a plug-in and shows its page, and Back returns.
 */
using System.Collections;
using Lyr;
using PluginEvents.AdNetwork;
using PluginEvents.Base;
using PluginManager.Social;
using Facebook = PluginEvents.Social.Facebook;
using GPGS = PluginEvents.Social.GPGS;

namespace PluginManager.Ads;

/// <summary>
/// A panel for developers that sends the plug-ins' messages by button and logs their answers. It has a scene of its own, which
/// the program opens in place of the menu when it is started with "--plugins".
/// </summary>
public sealed partial class PluginManagerTest : Component
{
    public const string SceneName = "PluginManagerTestScene";

    const string SharedPage = "https://example.com/";

    /// <summary>
    /// Filled by BuildScene in the object initializer; the null! merely quiets the compiler, so a
    /// node left out there fails at its first use.
    /// </summary>
    public RawImage Image = null!;
    public Node SelectPanel = null!, AdsPanel = null!, FacebookPanel = null!, GPGSPanel = null!, FlurryPanel = null!;

    public static void Register() => Scenes.Register(SceneName, 99, BuildScene);

    /// <summary>Opens the panel as soon as the menu is there, since the plug-ins are started on the way to it.</summary>
    public static void OpenInsteadOfMenu() => Routine.Start(ReplaceMenu());

    protected override void OnWake()
    {
        // Hidden nodes are included because the pages are inactive when built. The loop variable
        // is new in each round, so every handler keeps its own button.
        foreach (var button in Node.AllInChildren<Button>(hiddenToo: true)) button.OnClick.Add(() => OnClick(button));
        foreach (var toggle in Node.AllInChildren<Toggle>(hiddenToo: true)) toggle.OnValueChanged.Add(_ => OnValueChange(toggle));
    }

    static IEnumerator ReplaceMenu()
    {
        // Waits for the loading display to be gone as well as for the menu to be active, so that
        // this scene change does not cut into the one before.
        yield return Wait.Until(() =>
            Scenes.ActiveName == nameof(SceneType.MainMenu) && Scenes.Find<LoadingSceneProgress>() == null);
        Scenes.Load(SceneName);
    }

    static void Tell(string answer) => Log.Print(answer, LogFilter.GameEvent);

    /// <summary>Makes one network the only one, without a daily number: it then shows no rewarded video.</summary>
    static void OnValueChange(Toggle toggle)
    {
        // Switching off sends nothing, so the networks chosen last stay in use.
        if (!toggle.IsOn) return;
        // The factory looks networks up by lower-case token, and the document wants a list: a
        // switch named "Abc" gives [ "abc" ].
        string networks = $"[ \"{toggle.Node.Name.ToLowerInvariant()}\" ]";
        // With no "OpenAds" list, no app-open ad is requested at the start. The missing
        // "MaxRetryCap" is read as 0 and clamped to 1, so a wish for a video goes through the
        // networks once.
        Utils.EventSync(new InitAdManager($$"""{"Banner":{{networks}},"Interstitial":{{networks}},"VideoAds":{{networks}}}"""));
    }

    void OnClick(Button button)
    {
        Tell($"Clicked {button.Node.Name}");
        // The cases must match the names in BuildScene letter for letter, odd spellings included;
        // a name without a case is just logged.
        switch (button.Node.Name)
        {
            case "Ads": Open(AdsPanel, new InitAdNetworkPlugin()); break;
            case "IsInterstitialAvaliable": Ask("Is Interstitial Avaliable ", a => new IsInterstisialAdAvailableEvent(a)); break;
            case "ShowInterstitial": Ask("Interstitial shown is ", a => new ShowInterstisialAdsEvent(a)); break;
            case "IsVideoAvaliable": Ask("Is Rewarded video Avaliable ", a => new IsRewardVideoAdAvailableEvent(a)); break;
            case "ShowVideo": Ask("Rewarded video shown is ", a => new ShowRewardVideoAdsEvent(a)); break;
            case "ShowBanner": Utils.EventSync(new ShowBannerAdEvent()); break;
            case "HideBanner": Utils.EventSync(new HideBannerAdEvent()); break;

            case "Facebook": Open(FacebookPanel, new InitFacebookPlugin()); break;
            case "FBLogin": Utils.EventAsync(new Facebook.Login(isIn => Tell($"Is Facebook Logged in {isIn}"))); break;
            case "FBUserDetails": Utils.EventSync(new Facebook.GetUserDetails(TellDetails)); break;
            case "FBShare":
                Utils.EventSync(new Facebook.Share(SharedPage, "", "", "", "", isShared => Tell($"FB Shared {isShared}")));
                break;
            case "Invite":
                Utils.EventSync(new Facebook.Invite("Invite Request", isSent => Tell($"Is Invite Successful{isSent}")));
                break;

            case "Gpgs": Open(GPGSPanel, new InitGPGSPlugin()); break;
            case "GPGSLogin": Utils.EventSync(new GPGS.Login(false, isIn => Tell($"Is GPGS Logged in {isIn}"))); break;
            case "GPGSGetUserDetails":
                Utils.EventSync(new GPGS.GetUserDetails(user => Tell($"GPGS Social User Details userName {user?.UserName}")));
                break;
            case "GPGSGetFriends":
                Utils.EventSync(new GPGS.GetFriendsList(friends => friends?.ForEach(friend => Tell($"Friend name is {friend}"))));
                break;
            case "GPGSShowLeaderboard": Utils.EventSync(new GPGS.ShowLeaderBoards()); break;
            case "GPGSShowAchievementes": Utils.EventSync(new GPGS.ShowAchievements()); break;

            case "Flurry": Open(FlurryPanel, new InitAnalytics()); break;
            case "PrevScene": Scenes.Load(nameof(SceneType.Intro)); break;
            case "Back":
                // From the button to its column to the page, which lets one case serve all the
                // pages.
                button.Node.Parent!.Parent!.Active = false;
                SelectPanel.Active = true;
                break;
        }
    }

    void Open(Node panel, GameEvent start)
    {
        // The analytics message goes through the queue, which the scene's SceneHandler delivers;
        // the others are sent at once, before the page appears.
        if (start is InitAnalytics) Utils.EventAsync(start);
        else Utils.EventSync(start);
        SelectPanel.Active = false;
        panel.Active = true;
    }

    /// <summary>
    /// Wraps the logging in a callback and lets the caller put it into its message. The network's
    /// name is ignored. If no network can show a video, "ShowVideo" logs "Rewarded video shown is
    /// False"; if one begins, the line comes when the ad is over.
    /// </summary>
    static void Ask(string what, Func<Action<bool, string?>, GameEvent> message) =>
        Utils.EventSync(message((isSo, _) => Tell($"{what}{isSo}")));

    /// <summary>
    /// Without a user the three lines are still logged, with empty values, and no picture is
    /// fetched.
    /// </summary>
    void TellDetails(UserSocialDetails? user)
    {
        Tell($"User Name: {user?.UserName}");
        Tell($"User Email: {user?.UserEmail}");
        Tell($"User ImageURL: {user?.UserImageUrl}");
        if (user?.UserImageUrl is { Length: > 0 } address) Run(ShowPicture(address));
    }

    IEnumerator ShowPicture(string address)
    {
        // The request is disposed when the routine ends, so its bytes are read before that. If it
        // fails, the image keeps what it showed.
        using var request = WebRequest.Get(address).Send();
        yield return request;
        if (request.Succeeded) Image.Texture = Texture.FromBytes(request.Bytes, address);
    }
}
