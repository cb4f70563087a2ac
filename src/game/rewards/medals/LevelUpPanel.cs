using ProductReward;
using Quillon;
using Quillon.UI;

/// <summary>Congratulates the player on a new level.</summary>
public sealed class LevelUpPanel : Component
{
    Label levelText = null!;
    UITextLocalize infoText = null!, newText = null!, useText = null!;
    RowLayout gifts = null!;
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
            gifts = dialog.Card.Row("Gifts", 48).Sized(-1, 132),
            newText = dialog.Card.Words("New", "", TextStyle.Name.In(Palette.Gold).Wrapped),
            useText = dialog.Card.Words("Use", "", TextStyle.Body),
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

        foreach (var gift in (step?.rewardDataList ?? []).Select(each => each.rewardProductInfo).OfType<RewardProductInfo>())
        {
            var line = gifts.Node.Row("Gift", 22).Node;
            var picture = line.AddChild("Picture").Add(new RawImage { Fit = PictureFit.Inside }).Sized(120, 120);
            gift.ShowPicture(picture, isWanted: () => true);
            line.Text("Amount", $"+{gift.ShownQuantity()}", TextStyle.Score.Sized(104));
        }
        gifts.Node.Active = gifts.Node.ChildCount > 0;

        // The level only opens its songs, and they have their price. One may have been the song of the day before.
        var catalogue = UserStates.Read<SongsCollectionState>();
        newSong.Getdetails([.. (step?.songs ?? []).Where(song => !catalogue.IsOwned(song.songId!))]);

        string news = step?.features ?? "";
        newText.Node.Active = news != "";
        newText.Show("ID_LEVELUPPOP_NEW", LocalizationManager.Instance.GetMultiLangText(news) ?? news);

        // What a shelf of the store sells is explained there by a row of its own.
        string use = $"{news}_DES";
        useText.Node.Active = LocalizationManager.Instance.GetMultiLangText(use) is not null;
        useText.Show(use);
    }
}
