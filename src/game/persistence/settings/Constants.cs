using Lyr.LiveEvents;

namespace Quillon;

/// <summary>
/// The settings store: values that every subsystem reads at the moment of use, and the routines that all screens share.
/// This file holds the fixed names; the others are named after what they hold.
/// </summary>
public static partial class Constants
{
    // Scene layers
    public const string tileLayer = "Tile";
    public const string noFogLayer = "NoFog";
    public const string collectableLayer = "Collectable";
    public const string selectorLayer = "Selector";

    // Keys of the profile's balances; the power-up's number follows its key
    public const string diamondString = Goods.Gems;
    public const string coinString = Goods.Coins;
    public const string powerUp = Goods.Powerup + "_";
    public const string starString = Goods.Stars;

    // Live events
    public const string dailyEventType = "DailyEvent";
    public const string weeklyEventType = "WeeklyEvent";
    public const string freeRewardTag = nameof(QuotedRewards.free);
    public const string dailyEventElementType = "stars";
    public const string defaultEventsKey = "Events";

    // Filter groups of the discovery screen, and tabs of the song collection
    public const string artistButtonName = MenuGroup.Artists;
    public const string genreButtonName = MenuGroup.Genres;
    public const string languageButtonName = MenuGroup.Languages;
    public const string albumButtonName = MenuGroup.Albums;
    public const string recentButtonName = MenuGroup.Recent;
    public const string popularButtonName = "Popular";
    public const string MySongs = SongTab.Mine;
    public const string AllSongs = SongTab.Others;

    // The ball selection's button
    public const string INUSE = "In Use";
    public const string USE = "USE";
    public const string PURCHASE = "PURCHASE";

    // Attribute keys and markers in the server's answers
    public const string DIFFICULTY_ATTRIBUTE_KEY = Attributes.Difficulty;
    public const string DIFFICULTY_TAG_MARKER = "@tag";
    public const string LoginTypeChanged = "LoginTypeChanged";
    public const string TutorialProgressKey = Attributes.TutorialProgress;
    public const string songMasteryLeaderBoardLimitKey = Attributes.SongPlaces;
    public const string globalLeaderBoardLimitKey = Attributes.GlobalPlaces;
    public const string eventLeaderBoardLimitKey = Attributes.EventPlaces;
    public const string DEEPLINK_NOTIFICATION = "DEEPLINK_NOTIFICATION";
    public const string defaultResKey = "R_256X256";

    /// <summary>A failed answer with this in its message means that the account was deleted.</summary>
    public const string invalidMsg = KnownRefusals.DeletedPlayer;

    /// <summary>The kind of ad in the continue offer.</summary>
    public const string adType = "FullScreen";

    /// <summary>A tile's colour when its track names none.</summary>
    public const string defaultColor = "#F94CB5";

    public const string avatarPath = "uiprefabs/ProfileUI/Avatar";

    public static readonly List<string> supportedImages = [".jpg", ".jpeg", ".png"];

    public static class AchievementsConstants
    {
        public const string PlaySong = "ac_3";
    }
}
