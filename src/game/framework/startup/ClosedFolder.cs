using Lyr;
using Lyr.UI;
using Quillon.Art;

namespace Quillon;

/// <summary>Stands in for the game when it cannot use its folder. Whoever closes the notice ends the program.</summary>
public static class ClosedFolder
{
    /// <param name="folder">The folder that the notice names.</param>
    public static void Show(string folder)
    {
        QuillonGame.Register();
        _ = MainEntry.Instance;
        var words = LocalizationManager.Instance;
        words.ReadLocalFile();

        var picture = new Node("ClosedFolder").Add<Canvas>().Node;
        picture.AddChild("Sunset").Stretch().Add(new Sunset { FillsWindow = true });
        Content.Load<Template>(UIPopUp.ExtendedPath)!.Make().Get<UIPopupPanel>()!.Setup_Extended(
            Icon.Named("file-x"), words.GetMultiLangText("ID_POP_SOMETHINGWENTWRONG")!,
            $"{words.GetMultiLangText(SavingTrouble.In(folder))}\n{folder}", onYes: null, Engine.Quit, localize: false);
    }
}
