using Lyr;
using Lyr.GameEvents;
using ProductReward;
using Quillon;
using Quillon.UI;

/// <summary>Congratulates the player on a new level.</summary>
public sealed class LevelUpPanel : Component
{
    Label levelText = null!;
    UITextLocalize infoText = null!, newText = null!, useText = null!;
    RowLayout gifts = null!, medal = null!;
    NewSongUnlockedUI newSong = null!;
    List<(RewardProductInfo Gift, Node Picture)> given = [];

    public SelfClosingDialog Dialog { get; private set; } = null!;

    /// <summary>What the player has got for reaching the level.</summary>
    public static IEnumerable<RewardProductInfo> GiftsOf(int level) => JourneyState.GiftsOf(StepOf(level));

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
            medal = dialog.Card.Row("Medal", 24).Sized(-1, 96),
            newText = dialog.Card.Words("New", "", TextStyle.Name.In(Palette.Gold).Wrapped),
            useText = dialog.Card.Words("Use", "", TextStyle.Body),
            newSong = NewSongUnlockedUI.AddTo(dialog.Card),
        });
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

        foreach (var gift in GiftsOf(level)) given.Add((gift, gifts.Node.Gift(gift, 120).Node));
        gifts.Node.Active = gifts.Node.ChildCount > 0;
        ShowMedal();

        var step = StepOf(level);
        newSong.Getdetails(JourneyState.SongsToGet(step));

        string news = step?.features ?? "";
        newText.Node.Active = news != "";
        newText.Show("ID_LEVELUPPOP_NEW", LocalizationManager.Instance.GetMultiLangText(news) ?? news);

        // What a shelf of the store sells is explained there by a row of its own.
        string use = $"{news}_DES";
        useText.Node.Active = LocalizationManager.Instance.GetMultiLangText(use) is not null;
        useText.Show(use);
    }

    protected override void OnEnabled() => Utils.EM.AddListener<UIScreenEvent>(GiveWay);

    protected override void OnDisabled() => Utils.EM.RemoveListener<UIScreenEvent>(GiveWay);

    /// <summary>The new song may take more gems or slots than the player has, and the store sells them.</summary>
    void GiveWay(UIScreenEvent message)
    {
        if (message.screenID == (int)MainMenuScreenType.Store) Dialog.Close();
    }

    /// <summary>
    /// The same run has often brought a medal too. One congratulation tells of both: a second one would come only after the next
    /// song.
    /// </summary>
    void ShowMedal()
    {
        var news = MedalModel.News();
        medal.Node.Active = news is not null;
        if (news is not var (song, _)) return;
        medal.Node.Icon("Icon", "medal", 96, SongMasteryConfig.ColorOf(song.achievedMedal) ?? Palette.Gold);
        medal.Node.Words("Name", $"ID_MEDAL_{song.achievedMedal!.ToUpperInvariant()}", TextStyle.Name);
        medal.Node.Words("Song", "", TextStyle.Body).ShowTitleOf(song);
        MedalModel.Remember(song);
    }

    static JourneyDetails? StepOf(int level) => UserStates.Read<JourneyState>().journeyList.Find(each => each.venueId == level);

    /// <summary>The balances have held it since the run, and count it now.</summary>
    void HandOver()
    {
        foreach (var (gift, picture) in given) ProductRewardPopup.Send(gift, picture);
        BalanceCounter.CountAll();
    }
}
