/*
 * Gives the screens of each scene the integer ids by which UIController and UIStateMachine look
 * them up. The three scenes count separately, so an id means something only within its scene: 3 is
 * NameEntry in the intro, VenueScreen in the menu and TileMissOutPanel in the game.
 */
namespace Lyr;

/// <summary>The screens of the intro scene.</summary>
public enum IntroScreenType
{
    TermsNConditions,
    GenerationSelection,
    GenderSelection,
    NameEntry,
    IntroFx,
    Primarylanguageselection,
    WelcomeScreen,
}

/// <summary>The screens of the menu scene.</summary>
public enum MainMenuScreenType
{
    MainMenuPanel = 0,
    MusicLibrary = 1,
    Leaderboard = 2,
    VenueScreen = 3,
    HubPanel = 4,
    ScreenControlPanel = 5,
    OptionsPanel = 6,
    SongSelectionPanel = 7,
    LoadingPanel = 8,
    BoxesPanel = 9,
    BoxDescriptionPanel = 10,
    ProfileUI = 11,
    JourneyScreen = 12,
    WishlistPanel = 13,
    CardCasePanel = 14,
    /// <summary>
    /// The menu's ids are written out and have gaps, so a new entry needs an unused number.
    /// </summary>
    SongLeaderboardPanel = 18,
    MLSpecialSongBox = 19,
    WishlistRewardPanel = 20,
    SongCollectionPanel = 21,
    SongUnlocked = 22,
    Tutorial = 25,
    EditProfilePanel = 27,
    Store = 28,
    DiscoveryPanel = 31,
    DailyMission = 32,
    Achievements = 33,
    FreeGifts = 34,
    BallSelection = 35,
    OwnMusic = 36,
}

/// <summary>The screens of the game scene.</summary>
public enum GameScreenType
{
    Tutorial,
    GameHUD,
    PausePanel,
    TileMissOutPanel,
    ResultsUIPanel,
    NoTilePressUI,
    InGameBallSelection,
}
