/*
 * Builds the "Managers" node in code: an input blocker, the helper components, and last the
 * APIManager that holds references to them. Build runs once through from top to bottom, while
 * BuildRequestOverlay is only handed to a Template there, not called.
 */
using Quillon.UI;

namespace Quillon;

public sealed partial class APIManager
{
    public const string TemplatePath = "uiprefabs/Managers";

    /// <summary>
    /// The one name in the list that Build loads as a sprite through Content; the others go through
    /// Icon.Named.
    /// </summary>
    const string GameIcon = "App_icon_CIRCLE";

    /// <summary>The drawing for each <see cref="InfoIconType"/>.</summary>
    static readonly string[] InfoIconNames =
    [
        "warning-circle", "plugs", "wifi-slash", "x-circle", "door-open", "hourglass",
        "diamond", "bluetooth", "coins", GameIcon, "file-x", "playlist",
    ];

    internal static Node Build()
    {
        var root = new Node("Managers");
        var blocker = root.AddChild("Blocker");
        blocker.Add(new Canvas { Order = CanvasOrders.InputBlocker + 50 });
        blocker.Scrim();
        // Starts hidden; Resume and Checkblockeronreconnect switch it off again after a reconnect.
        blocker.Active = false;

        root.Add<SaveManager>();
        root.Add<ReferenceManager>();
        root.Add(new ConfigInitializer { configs = [new Lyr.LiveEvents.RewardIconConfig()] });
        root.Add<FirebaseMessageService>();
        root.Add<Velmora_appsflyer>();
        root.Add<BundleVersionChecker>();
        root.Add<LocalAdDownloader>();
        root.Add<TutorialSongsLoader>();
        // The initializer runs before the outer Add, so the login handler joins the node ahead of
        // APIManager, whose fields are already filled when it is attached. ConvertAll keeps the
        // order of InfoIconNames, so a name's position there is its position in infoIcons.
        return root.Add(new APIManager
        {
            loginHandler = root.Add<QLLoginHandler>(),
            blocker = blocker,
            infoIcons = Array.ConvertAll(InfoIconNames, name => name == GameIcon ? Content.Load<Sprite>(name) : Icon.Named(name)),
            loadingReqestTemplate = new Template(BuildRequestOverlay),

            // Each takes 20 to 30 MB, and is decoded again in the time in which its cover turns into the run.
            Maxlimitsongs = 2,
        }).Node;
    }

    /// <summary>A small sign at the top, which leaves the screen below it in use.</summary>
    static Node BuildRequestOverlay()
    {
        var root = new Node("LoadingRequest");
        root.Add(new Canvas { Order = CanvasOrders.Loader });
        var pill = root.Box("Pill", Palette.Night, Picture.Round).Edged().Place(Anchor.Top, 0, -LoadingRequestUI.Top, 480, 100).Node;
        var spinner = pill.AddChild("Sign").Place(Anchor.Left, 28, 0, 56, 56).Icon("Spinner", "circle-notch", 56, Palette.Gold);
        root.Add(new LoadingRequestUI { circleImage = spinner, speed = -360 });
        // The sign covers 28 to 84 from the left edge, so a left margin of 100 keeps the words 16
        // clear of it.
        pill.Words("Text", "ID_SYNC_RECONNECTING", TextStyle.Name.Sized(40)).Stretch(left: 100, right: 36);
        return root;
    }
}
