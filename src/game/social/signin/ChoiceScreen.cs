using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>A question to a new player, with a button for each answer. The answer travels with every sign-in.</summary>
public abstract class ChoiceScreen : BaseScreenUI<IntroScreenType>
{
    protected const string NotAsked = "none";

    const float RowHeight = 172;

    /// <summary>Each answer's button, its caption, and what is stored for it. The last one is to say nothing.</summary>
    protected abstract (string Button, string Caption, string Value)[] Answers { get; }

    protected abstract string Question { get; }

    public override void Build()
    {
        int rows = (Answers.Length + 1) / 2;
        Node.Box("Dusk", Palette.Night.WithAlpha(0.35f), 0).FillsWindow = true;
        var panel = Node.RisingSheet("Panel", 260 + rows * RowHeight);
        panel.Words("Question", Question, TextStyle.Heading).Band(Anchor.Top, -64, 90, 80);
        foreach (var (index, answer) in Answers.Index())
        {
            var candy = index == Answers.Length - 1 ? Candy.Dull with { Ink = Palette.Text } : Candy.Violet;
            panel.CandyButton(answer.Button, candy, answer.Caption, null, TextStyle.Button.Sized(46))
                .Place(Anchor.Top, index % 2 == 0 ? -235 : 235, -190 - index / 2 * RowHeight, 450, 144);
        }
    }

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        if (Answers.FirstOrDefault(answer => answer.Button == button.Node.Name).Value is not { } value) return;
        Store(value);
        SwitchNextScreen();
    }

    public override void OnBackKeyPressed() => Constants.AskToLeave();

    protected abstract void Store(string answer);

    protected abstract void SwitchNextScreen();
}
