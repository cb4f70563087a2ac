/*
 * Lays out the first-run language screen and returns the component that runs it. Portrait and
 * landscape share one form with the list and the confirm button, while greeting and question are
 * built once for each shape. The grid starts empty: the component fills it from the button
 * template and puts the player's name into both greetings.
 */
using Lyr;

namespace Quillon;

public sealed partial class PrimarylanguageUI
{
    /// <summary>Where the languages begin in a portrait window, and what lies below the button.</summary>
    const float ListTop = 790, Foot = 170;

    public static PrimarylanguageUI Build(Node parent)
    {
        var screen = parent.AddChild("PrimaryLanguage").Stretch();
        screen.Backdrop();
        var tab = screen.AddChild("GameLanguageTab").Stretch().Over(PageArea.Window);
        var form = tab.AddChild("Form");
        var list = form.ScrollList("Languages").Stretch(top: ListTop, bottom: 390);
        var grid = GameLanguageUISelection.Grid(list.Content!, "Grid");
        // The node's name matters: OnClick knows the confirm button by it.
        form.PrimaryButton(ConfirmButton, "ID_CONTINUE").Place(Anchor.Bottom, 0, Foot, 840, 180);

        const string Question = "ID_LANGSELECTION_CHOOSE";
        var above = form.AddChild("Above").Stretch().OnlyUpright();
        above.Medallion("Medallion", "translate", Candy.Sky).Place(Anchor.Top, 0, -180);
        var greeting = above.Words("Greeting", "", TextStyle.Title).Band(Anchor.Top, -510, 110, Places.Margin);
        above.Words("Question", Question, TextStyle.Body.Sized(46)).Band(Anchor.Top, -630, 80, Places.Margin);

        // A landscape window has the same around the picture.
        tab.ScreenHead("Head", Question).OnlyWide();
        var picture = tab.PictureBeside(form, 1040, ListTop, Foot);
        picture.Words = 290;
        var beside = picture.About("translate", Candy.Sky).Node.Words("Greeting", "", TextStyle.Title.Sized(120))
            .Band(Anchor.Bottom, 80, 160, 60);
        // The cells follow from the grid's size, for two columns and four rows with gaps of 28. In
        // portrait, 840 × 636 gives (840 + 28) / 2 - 28 = 406 by (636 + 28) / 4 - 28 = 138; in
        // landscape, the height of 760 gives 169.
        tab.Arranged(() => GameLanguageUISelection.Fill(
            grid, Page.IsWide ? new(form.Rect.Width - 2 * Places.Margin, 760) : new(840, 636)));
        return screen.Add(new PrimarylanguageUI
        {
            screenID = IntroScreenType.Primarylanguageselection,
            canGoBack = false,
            GameLanguageTab = tab,
            localizeusername = [greeting, beside],
            gamelanguagecontainer = grid,
            _buttonprefab = new Template(LanguageBTnitem.Build),
            selectedcolor = Palette.Violet,
            deselectedcolor = Palette.LightGlass,
        });
    }
}
