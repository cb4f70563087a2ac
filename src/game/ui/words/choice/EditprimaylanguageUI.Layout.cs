/*
 * Builds the language editor's nodes under a given parent and hands those that change later to a
 * new component. The two sections of rows lie in one scroll list, which starts hidden while a
 * spinner shows, until the component has languages. The screen comes back inactive, so it has to
 * be activated to open, and its back button runs Closepopup, which hides it and sends the changes.
 */
namespace Quillon;

public sealed partial class EditprimaylanguageUI
{
    /// <summary>Adds the editor to a screen, hidden until the player opens it.</summary>
    public static EditprimaylanguageUI AddTo(Node parent)
    {
        var screen = parent.AddChild("LanguageEditor").Stretch();
        screen.Backdrop();
        var back = screen.ScreenHead("Head", "ID_LANGEDITOR_TITLE").BackButton("CloseEditor");
        var primary = screen.Words("Primary", "", TextStyle.Name.Left.In(Palette.Mint)).Band(Anchor.Top, -160, 64, Places.Margin);
        var view = screen.ScrollList("List").Stretch(top: 240).Hidden();
        var list = view.Content!;
        // Returns the inner column, not the section: clearing the rows must leave the heading in
        // place.
        Node Section(string name, string heading)
        {
            var section = list.Column($"{name}Section", 20).Node;
            section.Words($"{name}Heading", heading, TextStyle.Body.Left).Node.Prefer(height: 84);
            var rows = section.Column(name, 20);
            rows.LeastColumn = Page.LeastColumn(1, rows.Spacing);
            return rows.Node;
        }

        var editor = screen.Add(new EditprimaylanguageUI
        {
            buttonprefab = new Template(Languagebuttonscript.Build),
            activelanguagetitle = primary.Node.Get<Label>()!,
            lists = view.Node,
            waiting = screen.Spinner("Waiting").Node,
            Selectedlanguageholder = Section("Selected", "ID_LANGEDITOR_YOURS"),
            Otherlanguagesholder = Section("Others", "ID_LANGEDITOR_OTHERS"),
            othersHeading = list.Find("OthersHeading")!,
        });
        back.OnClick.AddFixed(editor.Closepopup);
        return editor.Hidden();
    }
}
