using Lyr;
using Lyr.UI;

namespace Quillon.UI;

/// <summary>The overlays that every scene can ask for by name.</summary>
public static class InterfaceTemplates
{
    public static void Register()
    {
        Content.RegisterTemplate(UIBlocker.TemplatePath, () => new Node("UIBlocker").Add<UIBlocker>().Node);
        Content.RegisterTemplate(ScreenLoaderUI.TemplatePath, ScreenLoaderUI.Build);
        Content.RegisterTemplate(UIPopUp.BasicPath, UIPopupPanel.BuildBasic);
        Content.RegisterTemplate(UIPopUp.ExtendedPath, UIPopupPanel.BuildExtended);
        Content.RegisterTemplate(LoginPanel.TemplatePath, LoginPanel.Build);
        Content.RegisterTemplate(TutorialCoins.TemplatePath, TutorialCoins.Build);
        Content.RegisterTemplate(UPopup.TemplatePath, UPopup.Build);
        Content.RegisterTemplate(UIPopupPanel.NoInternetPath, UIPopupPanel.BuildNoInternet);
        Content.Register("App_icon_CIRCLE", () => new Sprite(Art.Logo.Icon()));
    }

    /// <summary>A template of the interface's bundle, or null; the content controller answers before this returns.</summary>
    internal static Template? Request(string path)
    {
        Template? answer = null;
        Utils.EventAsync(new Lyr.Data.LoadPrefabEvent("uiprefabs", path, template => answer = template));
        return answer;
    }
}
