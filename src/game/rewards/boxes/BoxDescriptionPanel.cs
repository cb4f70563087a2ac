/*
 * The sheet is built once, empty, and refilled for each box that is shown. Its heading, card
 * count, bar and song rows all come from the box passed in, so nothing of the previous box may be
 * left behind.
 */
using Quillon.UI;

namespace Quillon;

/// <summary>A sheet with the songs of which a full box gives one.</summary>
public sealed class BoxDescriptionPanel : Component
{
    const float Height = 1300;

    SelfClosingDialog sheet = null!;
    UITextLocalize CardsText = null!;
    Bar CardsFillImg = null!;
    ScrollView list = null!;

    public static BoxDescriptionPanel AddTo(Node screen)
    {
        var sheet = SelfClosingDialog.OnSheet(screen, "BoxSongs", "", Height);
        var list = sheet.Card.ScrollList("Songs").Stretch(top: 280);
        sheet.FitTo(list);
        return sheet.Node.Add(new BoxDescriptionPanel
        {
            sheet = sheet,
            CardsText = sheet.Card.Words("Cards", "", TextStyle.Body.Left).Band(Anchor.Top, -150, 60, Places.Margin),
            CardsFillImg = sheet.Card.Bar("Bar").Band(Anchor.Top, -224, 24, Places.Margin),
            list = list,
        });
    }

    public void Show(BoxDetails box)
    {
        // At least 1, so that a box without a required count does not divide by zero. With 3 cards
        // of 4 the bar stands at 0.75.
        int needed = Math.Max(1, box.requriredFillCount);
        sheet.Head!.Title.Show(BoxGenrebutton.NameOf(box.name));
        CardsText.Show("ID_BOXES_CARDS", box.presentFillCount, needed);
        CardsFillImg.Value = (float)box.presentFillCount / needed;
        foreach (var old in list.Content!.Children) old.DestroyNow();
        sheet.Open();
        // A box without a song list still opens, with its count and bar above an empty list.
        foreach (var song in box.songsInBox ?? [])
            SongSelectionButton.AddTo(list.Content).AssignData(song, playable: false, isNew: false);
        list.VerticalPosition = 1;
    }
}
