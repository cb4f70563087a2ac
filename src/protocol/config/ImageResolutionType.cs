namespace Quillon;

/// <summary>The places that show album art; the names are the keys of the resolution table.</summary>
public enum ImageResolutionType
{
    None,
    notificationPopupAlbumArt,
    BragItems,
    CardUnlockUIScreenAlbumArt,
    JourneySongAlbumArt,
    TutorialClipsSongArt,
    SongCoverSongArt,
    SongMasteryLeaderboardSongArt,
    SongCollectionAlbumArt,
    TutprialSongCardArt,
    DefaultCardArt,
    FeatureSongAlbumArt,
    GameHUDScreenSongArt,
    LobbyBottomCardsArt,
    PlayerProfileSongArt,
    SongSelectionButtonArt,
    unlockedSongArt,
    LobbyMainCardArt,
    Actual,
    BlurBGArt,
}
