/// <summary>One question, with its answers to choose from and, where it asks for words, a line to write on.</summary>
public sealed class FeedBackItem : Component
{
    const int LongestComment = 300;
    const int Columns = 3;
    /// <summary>
    /// Upright, a line of chips takes 3 × 286 + 2 × 22 = 902 units; in a wide window Build replaces
    /// ChipWidth with a share of the plate's own width.
    /// </summary>
    const float ChipWidth = 286, ChipHeight = 92, Gap = 22, Side = 44;

    public string question = "", questionid = "";

    /// <summary>The place of the chosen answer, counted from 0; empty while there is none.</summary>
    public string answerindex = "";

    public List<string> optionlist = [];
    public List<FeedbackMcqBtn> optionbtn = [];
    public UITextLocalize questtxt = null!;
    public TextInput inputfield = null!;
    public Node mcqs = null!;

    /// <summary>The player has chosen or written something.</summary>
    public event Action? Changed;

    public bool IsAnswered => CheckForOptions() || CheckInputField();

    /// <summary>
    /// Makes the plate with its parts, then lets SetInfo fill them from the section. SetInfo needs
    /// questtxt, mcqs and inputfield, so it comes after the initialiser.
    /// </summary>
    public static FeedBackItem Build(Node parent, FeedBackSection section)
    {
        var plate = parent.Plate(section.questionid ?? "").Node;
        plate.Add(new ColumnLayout { Padding = new Insets(Side, 36, Side, 40), Spacing = 28 });
        plate.Add<FitToContent>();
        var item = new FeedBackItem
        {
            questtxt = plate.Words("Question", "", TextStyle.Name.Left.Wrapped),
            mcqs = plate.AddChild("Answers"),
            inputfield = plate.Field("Comment", "ID_FEEDBACK_WORDS", LongestComment, "pencil-simple").Sized(-1, 120),
        };
        var answers = item.mcqs.Add(new GridLayout
        {
            Columns = Columns,
            CellSize = new Vector2(ChipWidth, ChipHeight),
            Spacing = new Vector2(Gap),
            Alignment = Anchor.TopLeft,
        });
        // The plate's width is only known once it is arranged, so the wide cell size is worked out
        // here again each time. Side is taken off twice because the plate's padding uses it left
        // and right.
        item.mcqs.Arranged(() => answers.CellSize = answers.CellSize with
        {
            X = Page.IsWide ? Tiles.WidthOf(Columns, plate.Rect.Width - 2 * Side, Gap) : ChipWidth,
        });
        item.inputfield.OnValueChanged.Add(_ => item.Changed?.Invoke());
        item.SetInfo(section);
        return plate.Add(item);
    }

    /// <summary>
    /// Missing texts become empty and a missing list becomes an empty one, which hides the chips.
    /// The buttons are added to those already in optionbtn, so this counts on one call per item, as
    /// Build makes it.
    /// </summary>
    public void SetInfo(FeedBackSection section)
    {
        (question, questionid, optionlist) = (section.question ?? "", section.questionid ?? "", section.options ?? []);
        questtxt.Show(question);
        mcqs.Active = optionlist.Count > 0;
        inputfield.Node.Active = section.commentsuggest;
        // A button's place in optionbtn has to equal its option's index, since OptionBtnClick
        // compares the two. The index is a fresh variable in each round, so each handler keeps its
        // own.
        foreach (var (index, option) in optionlist.Index())
        {
            var button = FeedbackMcqBtn.Build(mcqs);
            button.Setbtntext(option);
            button.mcqbtn.OnClick.Add(() => OptionBtnClick(index));
            optionbtn.Add(button);
        }
    }

    /// <summary>The chosen answer is the one that cannot be pressed again.</summary>
    public void OptionBtnClick(int index)
    {
        foreach (var (i, button) in optionbtn.Index()) button.Choose(i == index);
        answerindex = $"{index}";
        Changed?.Invoke();
    }

    /// <summary>
    /// The choice is read from the buttons and not from answerindex: Choose turns off the chosen
    /// one. A chip disabled for another reason would count as an answer too.
    /// </summary>
    public bool CheckForOptions() => optionbtn.Exists(button => !button.mcqbtn.Interactable);

    public bool CheckInputField() => !string.IsNullOrWhiteSpace(inputfield.Text);

    public string GetSuggestion() => inputfield.Text;

    public string GetAnswetid() => questionid;
}
