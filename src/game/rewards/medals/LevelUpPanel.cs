using Quillon;
using Quillon.UI;

/// <summary>Congratulates the player on a new level.</summary>
public sealed class LevelUpPanel : Component
{
    Label levelText = null!;
    UITextLocalize infoText = null!, newText = null!;
    NewSongUnlockedUI newSong = null!;

    public SelfClosingDialog Dialog { get; private set; } = null!;

    public static LevelUpPanel AddTo(Node menu) => Template.Build(() =>
    {
        var dialog = SelfClosingDialog.OnCard(menu, "LevelUpPanel");
        dialog.Node.Rays("Rays").Place(Anchor.Centre, 0, 260).Node.SiblingIndex = 1;
        var medallion = dialog.Card.Medallion("Medallion", "star", Candy.Gold).OnTheRim();
        medallion.Icon!.Node.Active = false;
        var panel = dialog.Node.Add(new LevelUpPanel
        {
            Dialog = dialog,
            levelText = medallion.Rim.Node.Text("Level", "", TextStyle.Score.Sized(130).In(Palette.DarkText) with { Shadow = null }),
            infoText = dialog.Card.Words("Info", "", TextStyle.Heading.Sized(54).Wrapped).Sized(-1, 156),
            newText = dialog.Card.Words("New", "", TextStyle.Name.In(Palette.Gold).Wrapped),
            newSong = NewSongUnlockedUI.AddTo(dialog),
        });
        dialog.Card.PrimaryButton("Okay", "ID_BUTTON_OK").Sized(-1, 168).OnClick.Add(dialog.Close);
        return panel;
    });

    /// <param name="level">The new level.</param>
    /// <param name="infoMessage">Empty for the usual congratulation.</param>
    public void SetLevelUpPanel(int level, string? infoMessage)
    {
        levelText.Text = $"{level}";
        if (string.IsNullOrEmpty(infoMessage)) infoText.Show("ID_LEVELUPPOP_CONGRATS", level);
        else infoText.Show(infoMessage);

        var step = UserStates.Read<JourneyState>().journeyList.Find(each => each.venueId == level);

        // The level only opens its songs, and they have their price.
        newSong.Getdetails(step?.songs ?? []);

        string gift = step?.features ?? "";
        newText.Node.Active = gift != "";
        newText.Show("ID_LEVELUPPOP_NEW", LocalizationManager.Instance.GetMultiLangText(gift) ?? gift);
    }
}
