using Lyr;

namespace Quillon;

/// <summary>The game as a whole: what it is made of, and its first scene.</summary>
public static class QuillonGame
{
    /// <summary>Makes every scene, template and configuration asset known. Each is built only when it is asked for.</summary>
    /// <param name="configUrl">Where the server's configuration is: the one address that the game knows by itself.</param>
    public static void Register(string configUrl = "")
    {
        Kinds.Prepare();
        Lyr.Net.NetContent.Register(configUrl);
        UserStateConfig.Register();
        ImageResolutions.Register();
        SplashScene.Register();
        IntroScene.Register();
        MenuScene.Register();
        LoadingScene.Register();
        TapTutorialScene.Register();
        GameScene.Register();
        GameInterface.Register();
        BallController.RegisterSkins();
        SFXController.RegisterContent();
        SongMasteryConfig.Register();
        ABTestingCommandsConfigSO.Register();
        UniversalSongcard.Register();
        Lyr.LiveEvents.EventPanels.Register();
        Lobbysongcard.Register();
        UI.InterfaceTemplates.Register();
        EconomyIconScriptableObj.Register();
        ProductReward.ProductRewardPopup.Register();
        RewardBoxOpeningAnimation.Register();
        StoreRedesignUI.Register();
        TutorialContent.Register();
        LocalAdInfoManager.Register();
        PluginManager.Ads.PluginManagerTest.Register();
    }

    /// <summary>Opens the splash scene, from which all else follows.</summary>
    public static void Start(string configUrl)
    {
        AccountDeletion.Finish();
        Disk.DropDrafts(Device.DataFolder);
        Device.NotOpened += WebPages.Offer;
        Register(configUrl);
        Scenes.LoadNow(nameof(SceneType.Splash));
    }
}
