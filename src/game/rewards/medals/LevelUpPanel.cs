using Quillon;
using Quillon.UI;

/// <summary>Congratulates the player on a new level.</summary>
public sealed class LevelUpPanel : Component
{
    Label levelText = null!;
    UITextLocalize infoText = null!, songsText = null!, newText = null!;
    RawImage cover = null!;
    Price price = null!;
    SongItem? song;

    public SelfClosingDialog Dialog { get; private set; } = null!;

    public static LevelUpPanel AddTo(Node menu) => Template.Build(() =>
    {
        var dialog = SelfClosingDialog.OnCard(menu, "LevelUpPanel");
        dialog.Node.Rays("Rays").Place(Anchor.Centre, 0, 260).Node.SiblingIndex = 1;
        var medallion = dialog.Card.Medallion("Medallion", "star", Candy.Gold).OnTheRim();
        medallion.Icon!.Node.Active = false;
        var panel = new LevelUpPanel
        {
            Dialog = dialog,
            levelText = medallion.Rim.Node.Text("Level", "", TextStyle.Score.Sized(130).In(Palette.DarkText) with { Shadow = null }),
            infoText = dialog.Card.Words("Info", "", TextStyle.Heading.Sized(54).Wrapped).Sized(-1, 156),
            cover = dialog.Card.Art("Cover", 52).Sized(240, 240),
            songsText = dialog.Card.Words("Songs", "", TextStyle.Name.In(Palette.Gold).Wrapped),
            newText = dialog.Card.Words("New", "", TextStyle.Name.In(Palette.Gold).Wrapped),
            price = dialog.Card.PriceButton("Get", Candy.Violet, "diamond", "", textSize: 52).Sized(-1, 142),
        };
        panel.price.Button!.OnClick.Add(panel.OpenOffer);
        dialog.Card.PrimaryButton("Okay", "ID_BUTTON_OK").Sized(-1, 168).OnClick.Add(dialog.Close);
        return dialog.Node.Add(panel);
    });

    /// <param name="level">The new level.</param>
    /// <param name="infoMessage">Empty for the usual congratulation.</param>
    public void SetLevelUpPanel(int level, string? infoMessage)
    {
        levelText.Text = $"{level}";
        if (string.IsNullOrEmpty(infoMessage)) infoText.Show("ID_LEVELUPPOP_CONGRATS", level);
        else infoText.Show(infoMessage);

        var step = UserStates.Read<JourneyState>().journeyList.Find(each => each.venueId == level);
        song = step?.songs is [{ songId: { } id }, ..] ? SongSelectionUIScreen.GetSongBySongID(id) : null;
        cover.Node.Active = song is not null;
        price.Node.Active = song is not null;
        if (song is not null)
        {
            cover.FetchCover(song, ImageResolutionType.SongCollectionAlbumArt, isWanted: () => true);
            price.ShowOffer(song);
        }

        // The level only opens its songs, and they have their price.
        string[] titles = [.. (step?.songs ?? []).Select(TitleOf)];
        songsText.Node.Active = titles.Length > 0;
        songsText.Show("ID_LEVELUPPOP_SONGS", string.Join(", ", titles));

        string gift = step?.features ?? "";
        newText.Node.Active = gift != "";
        newText.Show("ID_LEVELUPPOP_NEW", LocalizationManager.Instance.GetMultiLangText(gift) ?? gift);
    }

    void OpenOffer()
    {
        Dialog.Close();
        SongSale.LeadTo(song!);
    }

    static string TitleOf(JourneySongsDetails song) =>
        SongTitles.Shown(new SongDetails { songId = song.songId, songName = song.name });
}
