/*
 * Builds one row of the language editor and switches it between its states. Init fills in the
 * names and ties the add and remove buttons to the editor, which then picks the state:
 * Enableaddbehaviour for a language not chosen, or Enableremovebehaviour followed by
 * Checkisprimary for a chosen one. Taps go back to the editor with the row's node, whose name it
 * reads as the language.
 */
using Quillon;

/// <summary>One language in the profile's editor: to be added, to be removed or made primary, or the primary itself.</summary>
public sealed class Languagebuttonscript : Component
{
    public Label Languagetext = null!;
    public Label localtext = null!;

    /// <summary>The hint that a tap makes the language primary.</summary>
    public Label setprimarytext = null!;

    public Node Tickmarkobj = null!;
    public Button currentbutton = null!;
    public Button Addbutton = null!;
    public Button Removebutton = null!;
    public EditprimaylanguageUI editprimaylanguage = null!;

    public Node Addbuttonobj => Addbutton.Node;

    public Node Removebuttonobj => Removebutton.Node;

    public static Node Build()
    {
        var row = new Node("Language").Place(Anchor.Centre, 0, 0, 1000, 148);
        row.Plate("Ground");
        // Add and Remove take the same place, so no more than one of them may be active.
        Button Action(string name, Candy candy, string icon) =>
            row.CandyButton(name, candy, null, icon, TextStyle.Name).Place(Anchor.Right, -28, -4, 132, 100);
        var names = row.Column("Names", 2, Anchor.Left).Stretch(left: 48, right: 640).Node;
        return row.Add(new Languagebuttonscript
        {
            currentbutton = row.Pressable(),
            Languagetext = names.Words("Name", "", TextStyle.Name.Left).Node.Get<Label>()!,
            localtext = names.Words("OwnName", "", TextStyle.Small.Left).Node.Get<Label>()!,
            setprimarytext = row.Words("Hint", "ID_LANGEDITOR_SETPRIMARY", TextStyle.Small.Right.Wrapped.In(Palette.FaintText))
                .Stretch(380, 20, 190, 20).Node.Get<Label>()!,
            Tickmarkobj = row.Icon("Tick", "check-circle", 76, Palette.Mint).Place(Anchor.Right, -56).Node,
            Addbutton = Action("Add", Candy.Violet, "plus"),
            Removebutton = Action("Remove", Candy.Red, "minus"),
        }).Node;
    }

    /// <summary>
    /// To be called once per row, since another call would add the click handlers a second time.
    /// </summary>
    public void Init(string language, EditprimaylanguageUI editor)
    {
        editprimaylanguage = editor;
        LanguageNames.ShowTranslated(Languagetext, language);
        LanguageNames.ShowOwnName(localtext, language);
        // The own name is left out when it is empty or would only repeat the first line, as for
        // the player's present language.
        localtext.Node.Active = localtext.Text != "" && localtext.Text != Languagetext.Text;
        setprimarytext.Node.Active = Tickmarkobj.Active = false;
        Addbutton.OnClick.Add(() => editor.Addlanguage(Node));
        Removebutton.OnClick.Add(() => editor.Removelanguage(Node));
    }

    public void Checkisprimary(bool primary, bool canBePrimary)
    {
        Tickmarkobj.Active = primary;
        // The primary can't be removed, so the editor keeps at least this one; another must become
        // primary first.
        if (primary) Addbuttonobj.Active = Removebuttonobj.Active = false;
        OfferPrimary(!primary && canBePrimary);
    }

    public void Enableaddbehaviour()
    {
        (Addbuttonobj.Active, Removebuttonobj.Active) = (true, false);
        OfferPrimary(false);
    }

    public void Enableremovebehaviour()
    {
        (Addbuttonobj.Active, Removebuttonobj.Active) = (false, true);
        OfferPrimary(true);
    }

    public void DisableButton() => Addbuttonobj.Active = false;

    void OfferPrimary(bool offered)
    {
        setprimarytext.Node.Active = currentbutton.Interactable = offered;
        // Cleared on each change of state, so one tap asks once however often the row was redrawn.
        currentbutton.OnClick.RemoveAll();
        if (offered) currentbutton.OnClick.Add(() => editprimaylanguage.Setasprimarylanguage(Node));
    }
}
