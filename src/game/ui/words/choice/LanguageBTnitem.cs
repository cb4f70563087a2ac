/// <summary>One language on the first-run screen.</summary>
public sealed class LanguageBTnitem : Component
{
    public Button langdefbtn = null!;
    public Label languagetxt = null!;
    public UITextLocalize languagetxtloc = null!;
    public Image defaultimage = null!;
    public Node tickmark = null!;

    public Button GetdefaultBTN => langdefbtn;

    /// <summary>
    /// Makes one button without a parent, to be used through a Template; its text and look come
    /// later through AssignText and DefaultImage.
    /// </summary>
    public static Node Build()
    {
        var ground = new Node("Language").Add(new Shape { Radius = Picture.Round }).Edged();
        var node = ground.Node;
        var name = node.Words("Name", "", TextStyle.Button.Sized(50)).Stretch(left: 76, right: 76);
        return node.Add(new LanguageBTnitem
        {
            langdefbtn = node.Pressable(),
            languagetxt = name.Node.Get<Label>()!,
            languagetxtloc = name,
            defaultimage = ground,
            tickmark = node.Icon("Tick", "check", 44, Palette.Mint).Place(Anchor.Right, -30).Node,
        }).Node;
    }

    /// <summary>
    /// Takes the language apart from the key, so the label can show a name in a language other than
    /// the present one.
    /// </summary>
    public void AssignText(string key, string language) => languagetxtloc.UpdateParticualText(key, language);

    /// <summary>
    /// Changes this button alone; the caller has to clear the one chosen before.
    /// </summary>
    public void DefaultImage(Color color, Sprite? picture, bool selected) =>
        (defaultimage.Color, defaultimage.Sprite, tickmark.Active) = (color, picture, selected);
}
