using Lyr;
using ProductReward;

namespace Quillon;

// The values that are records of other subsystems, and small look-ups over them.
public static partial class Constants
{
    // From the server's configuration
    public static SkillData? SkillModifierData;
    public static ImageDownloadableResolutions? imageDownloadableResolutionsConst;
    public static WaveFXData? waveFXData;
    public static AdsInfo? adsInfo;

    public static readonly List<Color> songModeColors =
        [new(0.345f, 0.925f, 0.3f), new(0.658f, 0.898f, 0.984f), new(0.992f, 0.796f, 0.176f)];

    /// <summary>Follows the session cache's current song.</summary>
    public static Color currentSongColor = new(0.129f, 0.478f, 0.698f);

    /// <summary>The song whose play button was pressed last.</summary>
    public static SongDetails? currentCachedSong;

    public static SongDetails? currentPreviewSong, currentTappedSong;
    public static SongItem? OpenStoreSongWhenCollectionLoaded;
    public static List<SongItem> allsongsItems = [];
    public static MainMenuScreenType switchToScreenWhenMainMenuLoaded = MainMenuScreenType.MainMenuPanel;

    /// <summary>The rewards of a social sign-in, until the lobby has shown them.</summary>
    public static List<RewardData>? SocialLoginProductRewardList
    {
        get;
        set => field = field is null && value is not null ? [.. value] : value;
    }

    /// <summary>From 1 for bronze to 4 for platinum; 0 for no medal.</summary>
    public static int GetMasteryMedal(string? name) => Array.IndexOf(["Bronze", "Silver", "Gold", "Platinum"], name) + 1;

    /// <summary>The highest medal that a score has reached, or the next one. Without a name there is none.</summary>
    /// <param name="config">For each difficulty the medals, from the lowest up.</param>
    public static KeyValuePair<string, int> GetMedalInfoByScore(
        Dictionary<string, Dictionary<string, int>>? config, int score, string? difficulty, bool findNext)
    {
        var medals = config?.GetValueOrDefault(difficulty ?? "") ?? [];
        return findNext ? Ladder.NextMedal(medals, score) : Ladder.Medal(medals, score);
    }

    /// <summary>The speed steps of the endless rounds. Songs of the type "NORMAL" get faster as hard ones do.</summary>
    public static float[] GetTrackSpeedValueBasedOnSongType(string? type) => type?.ToUpperInvariant() switch
    {
        "EASY" => easy_Endless_trackSpeed,
        "MEDIUM" => medium_Endless_trackSpeed,
        _ => hard_Endless_trackSpeed,
    };

    /// <summary>A song goes on in endless rounds once it has been finished, unless the player has switched that off.</summary>
    public static bool IsEndless(SongDetails? song) =>
        song is { tutorialSong: false } and ({ totalTimePlayed: >= 1 } or { starsEarned: >= RunLimits.Stars }) && IsEndlessModeActive;

    public static bool IsEventAvailableInOffline(string? type) =>
        eventTypesAllowedInOffline.Contains(type, StringComparer.OrdinalIgnoreCase);

    public static List<RewardData>? GetProductRewardsFromProductDictionary(RewardData? reward) =>
        reward is null ? null : [reward];

    public static string AlphaNumericEncode(string text) => AlphaNumericConverter.Encode(text);

    public static string AlphaNumericDecode(string text) => AlphaNumericConverter.Decode(text);

    /// <summary>Makes the song the current one, outside any venue.</summary>
    public static void ChangeMainSong(SongDetails? song)
    {
        SaveManager.instance?.isVenueModePlayed = false;
        Utils.EventAsync(new AppEvents.SetCurrentSongEvent(song));
    }
}
