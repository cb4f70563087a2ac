public sealed partial class GameLanguageUISelection
{
    /// <summary>A grid of two columns for language buttons; eight of them take 840 × 636.</summary>
    public static Node Grid(Node parent, string name) => parent.AddChild(name).Place(Anchor.Centre, 0, 0, 840, 636)
        .Add(new GridLayout { Columns = 2, CellSize = new Vector2(406, 138), Spacing = new Vector2(28, 28) }).Node;

    /// <summary>Gives a grid another size, and its buttons too.</summary>
    public static void Fill(Node grid, Vector2 size)
    {
        var layout = grid.Get<GridLayout>()!;
        grid.Rect.Size = size;
        layout.CellSize = (size + layout.Spacing) / new Vector2(2, 4) - layout.Spacing;
    }

    /// <summary>Shows each language's first letter beside its name, for which a portrait page has no room.</summary>
    public void ShowLetters(bool shown)
    {
        foreach (var button in icons.Count > 0 ? icons : [firstelement])
        {
            button.Child(LetterChild).Active = shown;
            button.Child(LabelChild).Stretch(left: shown ? 172 : 76, right: 76);
        }
    }

    /// <summary>Adds the grid of all eight languages to a screen.</summary>
    public static GameLanguageUISelection Build(Node parent)
    {
        var grid = Grid(parent, "Languages");
        var button = grid.AddChild("0").Pressable().Node;
        var chosen = button.Box("Chosen", Color.White, Picture.Round).Edged(5, Palette.Mint).Stretch(1, 1, 1, 1);
        chosen.Fill = Candy.Violet.Face;
        chosen.Node.Icon("Tick", "check", 44, Palette.Mint).Place(Anchor.Right, -30);
        button.Box("Cover", Palette.Panel, Picture.Round).Edged();
        button.Words("Name", "", TextStyle.Button.Sized(50)).Stretch(left: 76, right: 76);
        var disc = button.Box("Letter", Color.White, Picture.Round).Edged(4, Color.White.WithAlpha(0.3f)).Place(Anchor.Left, 24, 0, 124, 124);
        disc.Node.Text("Text", "", TextStyle.Heading);
        return grid.Add(new GameLanguageUISelection { firstelement = button, languagelist = [.. Enum.GetNames<Languages>()] });
    }
}
