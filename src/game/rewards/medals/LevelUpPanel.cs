/*
 * Shows the player what a new level brings: its number on a medallion, a line of text, the gifts,
 * and the features and songs that have opened. AddTo builds the empty dialog, SetLevelUpPanel
 * fills it, and closing it hands the gifts over. It has to be filled before the level is saved as
 * shown, because NewLevels compares against the saved one.
 */
using Lyr;
using Lyr.GameEvents;
using ProductReward;
using Quillon;
using Quillon.UI;

/// <summary>Congratulates the player on a new level.</summary>
public sealed class LevelUpPanel : Component
{
    Label levelText = null!;
    UITextLocalize infoText = null!;
    RowLayout gifts = null!;
    ColumnLayout news = null!;
    /// <summary>
    /// Pairs each gift with the node that pictures it, so that HandOver can say where on the panel
    /// it comes from.
    /// </summary>
    readonly List<(RewardProductInfo Gift, Node Picture)> given = [];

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
            news = dialog.Card.Column("News", 12),
        });
        // Tied to closing and not to the button, so the gifts are also handed over when GiveWay
        // closes the dialog. It is subscribed before the manager's handler and so runs first,
        // while the pictures have not yet been marked for destruction.
        dialog.Closed += panel.HandOver;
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

        // Covers the levels above the last one shown, up to this one: with 3 saved and 5 reached,
        // the entries for 4 and 5.
        var levels = LevelUpPanelManager.Instance.NewLevels(level);
        // The list is only added to, so a second call on the same panel would hand the first gifts
        // over twice.
        foreach (var gift in JourneyState.GiftsOf(levels)) given.Add((gift, gifts.Node.Gift(gift, 120).Node));
        gifts.Node.Active = given.Count > 0;

        foreach (string feature in levels.Select(each => each.features).Where(feature => feature != "")) Introduce(feature);

        // What an event gives away can be had at any level, and is no news. Their covers are not shown: one took them for the prize.
        int songs = JourneyState.SongsToGet(levels).Count(song => song.productInfo is { } product && !Sale.IsFree(product));
        if (songs > 0) news.Node.Words("NewSongs", JourneyState.SongsText(songs), TextStyle.Name.In(Palette.Gold), songs);
        // Has to come after the features and the song line, since it counts what they have added;
        // with nothing to tell, the column is hidden.
        news.Node.Active = news.Node.ChildCount > 0;
    }

    protected override void OnEnabled() => Utils.EM.AddListener<UIScreenEvent>(GiveWay);

    protected override void OnDisabled() => Utils.EM.RemoveListener<UIScreenEvent>(GiveWay);

    /// <summary>A link leads elsewhere.</summary>
    void GiveWay(UIScreenEvent message) => Dialog.Close();

    void Introduce(string feature)
    {
        news.Node.Words("New", "ID_LEVELUPPOP_NEW", TextStyle.Name.In(Palette.Gold).Wrapped,
            LocalizationManager.Instance.GetMultiLangText(feature) ?? feature);

        // What a shelf of the store sells is explained there by a row of its own.
        string use = $"{feature}_DES";
        // The key is the feature's own with _DES added, and the line is left out when the table
        // has no text for it.
        if (LocalizationManager.Instance.GetMultiLangText(use) is not null) news.Node.Words("Use", use, TextStyle.Body);
    }

    void HandOver()
    {
        foreach (var (gift, picture) in given) ProductRewardPopup.Send(gift, picture);
    }
}
