/// <summary>
/// A key and a value: what a record has no member for travels in a list of these. The constants are the keys that one side writes
/// and the other reads.
/// </summary>
public sealed class Attributes
{
    /// <summary>A digit for each guided tour. The game reports it, and each sign-in brings it back.</summary>
    public const string TutorialProgress = "TutorialProgress";

    // What a request says besides
    public const string LobbyVisits = "LOBBY_VISIT_COUNT", Minimized = "GAMEPLAY_MINIMIZED", Rounds = "numberOfRounds";

    /// <summary>The game's own number for a run. Whatever tells of the run says it, its opening too.</summary>
    public const string Run = "run";

    /// <summary>What a gift is claimed for: the time that has passed, or a video.</summary>
    public const string ForTime = "TIMER", ForVideo = "WATCHAD";

    public const string ForDailyDiamonds = "DAILYDIAMONDS";

    /// <summary>The price that the player has agreed to.</summary>
    public const string AgreedPrice = "price";

    /// <summary>Where gems are spent. Those for a <see cref="Continue"/> have bought it at once; others pay for a claim.</summary>
    public const string Scene = "scene", Continue = "GamePlayContinue";

    // What a sign-in says besides
    public const string CardType = "CARD_TYPE", SlotsFromLevel = "SongSlotUnlockLevel", GiftsFromLevel = "LobbyRewardUnlockLevel";

    /// <summary>A player's record had to go back to a copy: the copy's time in Unix milliseconds.</summary>
    public const string RestoredFrom = "SAVE_FROM";

    /// <summary>How many gems the day brings, for nothing and once more for each video.</summary>
    public const string DailyGems = "DailyDiamonds";

    /// <summary>
    /// The ids of rewards, parted by commas, that had been taken before, perhaps on another machine. Nothing was given for them now.
    /// </summary>
    public const string TakenBefore = "TAKEN_BEFORE";

    /// <summary>How many songs of the player's own are on the machine that asks.</summary>
    public const string OwnSongs = "OWN_SONGS";

    // How many places a board shows
    public const string GlobalPlaces = "GlobalLeaderBoardLimit", SongPlaces = "SongMasteryLeaderBoardLimit";
    public const string EventPlaces = "EventLeaderBoardLimit";

    // What a song or a product is like
    public const string Difficulty = "difficulty_value", Song = "songId", Event = "eventId", Color = "color";

    /// <summary>How long a power-up lasts.</summary>
    public const string Seconds = "seconds";

    public string? key;
    public string? value;

    public Attributes() { }

    public Attributes(string? key, string? value) => (this.key, this.value) = (key, value);
}
