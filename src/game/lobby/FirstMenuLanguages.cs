/*
 * Builds the language dialog, hidden at first, and ends it in one way for both the button and the
 * back key: the selection's Report runs, then the dialog closes.
 */
using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>The menu's dialog for the game's language.</summary>
public sealed class FirstMenuLanguages : Component, IBackKeyTarget
{
    GameLanguageUISelection languages = null!;
    Button done = null!;

    public static Node AddTo(Node screen)
    {
        var dialog = screen.AddChild("LanguageDialog").Stretch().Add<FirstMenuLanguages>().Hidden();
        dialog.Node.Add(new Animator { Chart = Dialogs.Motion });
        var card = dialog.Node.Dialog();
        card.Get<ColumnLayout>()!.Padding = new Insets(40, 156, 40, 60);
        card.Medallion("Medallion", "translate", Candy.Sky).OnTheRim();
        card.Words("Title", "ID_LANGUAGE", TextStyle.Title);
        dialog.languages = GameLanguageUISelection.Build(card);
        // Even without height this is a child of the column, so the layout's spacing counts twice
        // above the button.
        card.AddChild("Gap").Prefer(height: 0);
        dialog.done = card.PrimaryButton("CloseLanguages", "ID_DONE", "check");
        return dialog.Node;
    }

    /// <summary>
    /// The button's listener comes here too, so a step added here holds for both.
    /// </summary>
    public void OnBackKeyPressed()
    {
        languages.Report();
        Node.Close();
    }

    protected override void OnWake() => UIUtil.AddButtonListener(done, _ => OnBackKeyPressed());
}
