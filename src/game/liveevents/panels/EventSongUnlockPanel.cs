using Lyr.LiveEvents;
using Quillon;
using Quillon.UI;

/// <summary>Shows the player the song that a race has given him. He may know it already: it came when the race began.</summary>
public static class EventSongUnlockPanel
{
    public static bool IsNews(string eventId, string song) => !Prefs.Has(eventId + song);

    /// <summary>The player has seen that it is his.</summary>
    public static void Remember(string eventId, string song) => Prefs.SetText(eventId + song, "");

    public static SelfClosingDialog AddTo(Node parent, SongDetails song, EventWidget widget)
    {
        var dialog = SelfClosingDialog.OnCard(parent, "SongUnlocked");
        var card = dialog.Card;
        card.Medallion("Medallion", "music-notes", widget.Candy).OnTheRim();
        card.Words("Caption", "ID_EVENTS_SONGUNLOCK", TextStyle.Heading.In(Palette.Gold));
        var cover = card.AddChild("Cover").Prefer(height: 440);
        cover.Art("Art", 80).Place(Anchor.Centre, 0, 0, 440, 440)
            .FetchCover(song, ImageResolutionType.LobbyMainCardArt, isWanted: () => true);
        card.Words("SongName", "", TextStyle.Heading).ShowTitleOf(song);
        card.Words("Difficulty", SongFace.DifficultyWord(song), TextStyle.Name.In(SongFace.DifficultyColor(song)));
        card.PrimaryButton("Ok", "ID_BUTTON_OK").Sized(-1, 160).Reacts(-1, dialog.Close);
        return dialog;
    }
}
