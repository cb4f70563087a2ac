using Lyr;

namespace Quillon;

public sealed partial class PrimarylanguageUI
{
    public static PrimarylanguageUI Build(Node parent)
    {
        var screen = parent.AddChild("PrimaryLanguage").Stretch();
        screen.Backdrop();
        var tab = screen.AddChild("GameLanguageTab").Stretch();
        tab.Medallion("Medallion", "translate", Candy.Sky).Place(Anchor.Top, 0, -180);
        // Without a name: the player's is still the server's choice.
        tab.Words("Greeting", "ID_LANGSELECTION_HELLO", TextStyle.Title).Band(Anchor.Top, -510, 110, Places.Margin);
        tab.Words("Question", "ID_LANGSELECTION_CHOOSE", TextStyle.Body.Sized(46)).Band(Anchor.Top, -630, 80, Places.Margin);
        var list = tab.ScrollList("Languages").Stretch(80, 790, 80, 390);
        tab.PrimaryButton(ConfirmButton, "ID_CONTINUE").Place(Anchor.Bottom, 0, 170, 840, 180);
        return screen.Add(new PrimarylanguageUI
        {
            screenID = IntroScreenType.Primarylanguageselection,
            canGoBack = false,
            GameLanguageTab = tab,
            gamelanguagecontainer = GameLanguageUISelection.Grid(list.Content!, "Grid"),
            _buttonprefab = new Template(LanguageBTnitem.Build),
            selectedcolor = Palette.Violet,
            deselectedcolor = Palette.LightGlass,
        });
    }
}
