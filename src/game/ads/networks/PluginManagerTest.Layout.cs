/*
 * Builds the node tree of the developer panel: a selection page and one page of buttons for each
 * group of plug-ins, all hidden until the selection page is switched on at the end. The names
 * given to buttons and switches are more than labels, since OnClick and OnValueChange choose their
 * action by them.
 */
using Lyr;

namespace PluginManager.Ads;

public sealed partial class PluginManagerTest
{
    static void BuildScene()
    {
        // The handler delivers the queued messages.
        new Node("PluginManagerTestSceneHandler").Add<SceneHandler>();
        var root = new Node("PluginManagerTest");
        root.Add<Canvas>();
        root.Backdrop();
        // The pages are built while the initializer runs, so they already hang under the root when
        // the component is added and OnWake looks for buttons and switches.
        root.Add(new PluginManagerTest
        {
            SelectPanel = Page(root, "SelectPanel", "Ads", "Facebook", "Gpgs", "Flurry", "PrevScene"),
            AdsPanel = Networks(Page(root, "AdsPanel", "IsInterstitialAvaliable", "ShowInterstitial", "IsVideoAvaliable",
                "ShowVideo", "ShowBanner", "HideBanner", "Back")),
            FacebookPanel = Page(root, "FacebookPanel", "FBLogin", "FBUserDetails", "FBShare", "Invite", "Back"),
            GPGSPanel = Page(root, "GPGSPanel", "GPGSLogin", "GPGSGetUserDetails", "GPGSGetFriends", "GPGSShowLeaderboard",
                "GPGSShowAchievementes", "Back"),
            FlurryPanel = Page(root, "FlurryPanel", "Back"),
            Image = root.Art("Image", 36).Place(Anchor.Bottom, 0, 60, 200, 200),
        }).SelectPanel.Active = true;
        DisplayFPS.AddTo(root);
    }

    /// <summary>
    /// Back climbs two parents from its button to hide the page, so the buttons must stay directly
    /// in the column and the column directly in the page.
    /// </summary>
    static Node Page(Node root, string name, params string[] buttons)
    {
        var page = root.AddChild(name).Stretch(Places.Margin, 160, Places.Margin, 300);
        var column = page.Column("Buttons", 24).Node;
        foreach (string button in buttons) column.SecondaryButton(button, button, null, 40).Sized(960, 120);
        page.Active = false;
        return page;
    }

    static Node Networks(Node page)
    {
        // Finds the column that Page made, so its name must match the one used there.
        var column = page.Find("Buttons")!;
        foreach (string token in (string[])[VelmoraAdMob.Token, VelmoraEngineAds.Token])
        {
            var row = column.Plate($"{token}Row", 36).Sized(960, 110).Node;
            row.Text("Name", token, TextStyle.Small.Left).Stretch(40, 0, 200, 0);
            row.Switch(token).Place(Anchor.Right, -30);
        }
        return page;
    }
}
