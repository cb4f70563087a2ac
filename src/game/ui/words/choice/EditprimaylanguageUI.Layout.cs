using Lyr.UI;

namespace Quillon;

public sealed partial class EditprimaylanguageUI
{
    /// <summary>Adds the editor to a screen, hidden until <see cref="Open"/> is called.</summary>
    public static EditprimaylanguageUI Build(Node parent)
    {
        var screen = parent.AddChild("LanguageEditor").Stretch();
        screen.Backdrop();
        screen.Words("Title", "ID_LANGEDITOR_TITLE", TextStyle.Title.Left).Place(Anchor.TopLeft, Places.Margin, -44, 860, 104);
        var primary = screen.Text("Primary", "", TextStyle.Name.Left.In(Palette.Mint)).Band(Anchor.Top, -148, 64, Places.Margin);
        var list = screen.ScrollList("List").Stretch(top: 230).Content!;
        Node Section(string name, string heading)
        {
            list.Words($"{name}Heading", heading, TextStyle.Body.Left).Node.Prefer(height: 84);
            return list.Column(name, 20).Node;
        }

        var editor = screen.Add(new EditprimaylanguageUI
        {
            buttonprefab = new Template(Languagebuttonscript.Build),
            activelanguagetitle = primary,
            Selectedlanguageholder = Section("Selected", "ID_LANGEDITOR_YOURS"),
            Otherlanguagesholder = Section("Others", "ID_LANGEDITOR_OTHERS"),
        });
        var close = screen.RoundButton("CloseEditor", "x").Place(Anchor.TopRight, -Places.Margin, -52);
        UIUtil.AddButtonListener(close, _ => editor.Closepopup());
        return editor.Hidden();
    }
}
