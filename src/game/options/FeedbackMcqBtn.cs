/// <summary>An answer to choose: white once it is chosen.</summary>
public sealed class FeedbackMcqBtn : Component
{
    public Button mcqbtn = null!;
    public UITextLocalize mcqbtntext = null!;

    Shape ground = null!;

    public static FeedbackMcqBtn Build(Node parent)
    {
        var ground = parent.Box("Answer", Color.White, Picture.Round);
        var answer = new FeedbackMcqBtn
        {
            ground = ground,
            mcqbtn = ground.Node.Pressable(),
            mcqbtntext = ground.Node.Words("Text", "", TextStyle.Name.Sized(36)).Stretch(left: 24, right: 24),
        };
        // Choose works on all three fields, so it can only run once the initialiser has set them.
        answer.Choose(false);
        return ground.Node.Add(answer);
    }

    public void Setbtntext(string text) => mcqbtntext.Show(text);

    /// <summary>
    /// Interactable is also the record of the choice: FeedBackItem.CheckForOptions looks for a
    /// button that is off. The text changes colour together with the ground, to stay readable on
    /// full white as on the faint tenth.
    /// </summary>
    public void Choose(bool chosen)
    {
        mcqbtn.Interactable = !chosen;
        ground.Color = Color.White.WithAlpha(chosen ? 1 : 0.1f);
        mcqbtntext.Node.Get<Label>()!.Color = chosen ? Palette.Dusk : Palette.SoftText;
    }
}
