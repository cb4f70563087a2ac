namespace Quillon;

/// <summary>The song card of the song lists, the store, the journey and live events. It shows nothing yet.</summary>
public sealed partial class UniversalSongcard : Component
{
    public enum Cardtype
    {
        lobbybottomcard, songcollectionOwnedsongcard, songcollectionAvailablesongcard, songcollectionLockedsongcard,
        Tutorialsongcard, songcollectionNewLockedsongcard, songcollectionNewUnLockedsongcard, eventSongCard,
        eventStoreSongCard, eventBottomSongCard, Journetysongcard, songStoreItemcard,
    }

    /// <summary>Run by the lobby once the song that a card has chosen can be played.</summary>
    public static Action? Onsongupdated;

    /// <summary>The play that waiting rewards have held back.</summary>
    public static Action? OnPlayClicked;

    /// <summary>Keeps the card that was filled last from making its song the lobby's.</summary>
    public static Action? Cancelbuttonfunctionality;

    /// <summary>Hears that a preview starts or ends.</summary>
    public static Action<bool, SongDetails>? Onsongselect;

    /// <summary>The song as the catalogue has it, when the card was filled from there.</summary>
    public SongItem? Cachesongitem => null;

    /// <summary>The offer on the card is over.</summary>
    public bool SongExpired => false;

    /// <param name="songposter">None to have the cover fetched; the callback hears it.</param>
    public void Initializesongcard(
        SongDetails currentsong, Cardtype currentcardtype, ImageResolutionType imageSizeType, string eventId = "",
        Texture? songposter = null, Action<Texture?>? callback = null, SongItem? songItem = null)
    { }

    public void SetCurrentscale(float value) { }

    /// <summary>The colour of the song's difficulty.</summary>
    public Color ModColor() => Color.White;

    /// <summary>Shows the prices anew, after an ad has lowered them.</summary>
    public void UpdatePrice() { }

    /// <summary>Makes the song the lobby's, or plays it.</summary>
    public void Assignmainsong() { }

    /// <summary>Starts the preview.</summary>
    public void SetingPreviewSong(bool toggleTutorialHighlighter) { }
}
