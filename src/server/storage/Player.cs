using System.Text.Json.Serialization;
using Lyr.LiveEvents;

namespace Quillon.Server;

/// <summary>
/// All that one player owns and has done. It is stored as one JSON document, so these names are a file format. Its times are
/// those of things that have happened: what is still to come is worked out from them (<see cref="PastTimeConverter"/>).
/// </summary>
sealed class Player
{
    public string Id { get; set; } = "";
    public Profile Profile { get; set; } = new();
    public Dictionary<string, long> Balances { get; set; } = [];
    public Dictionary<string, SongProgress> Songs { get; set; } = [];
    public Dictionary<string, string> ImportedSongs { get; set; } = [];
    public HashSet<int> Balls { get; set; } = [];

    /// <summary>The number of journey levels reached, whose rewards have been paid.</summary>
    public int Level { get; set; }

    public HashSet<int> CollectedBoxes { get; set; } = [];
    public int LobbyVisits { get; set; }
    public HashSet<int> SeenNotifications { get; set; } = [];
    public Landings Landings { get; set; } = new();
    public RunState Run { get; set; } = new();
    public Payments Payments { get; set; } = new();

    /// <summary>When each gift was last taken for free.</summary>
    public Dictionary<string, DateTimeOffset> GiftsTaken { get; set; } = [];

    /// <summary>What is limited by the day, and how often it happened on <see cref="CountedDay"/>.</summary>
    public Dictionary<string, int> DayCounts { get; set; } = [];

    public int CountedDay { get; set; }

    /// <summary>The song of the day on <see cref="OfferDay"/>; empty if there was none.</summary>
    public string OfferedSong { get; set; } = "";

    public int OfferDay { get; set; }

    public int SurpriseAds { get; set; }
    public List<Case> Cases { get; set; } = [];
    public int CasesDealt { get; set; }
    public Dictionary<string, int> Cards { get; set; } = [];
    public Dictionary<string, EventState> Events { get; set; } = [];

    /// <summary>What ended events still owe the player, until he takes it.</summary>
    public Goods Leftovers { get; set; } = [];

    /// <summary>How often such leftovers were taken: each time they are another message.</summary>
    public int LeftoversTaken { get; set; }
    public TournamentEntry? Tournament { get; set; }

    /// <summary>Residents who have asked the player to be their friend, and when the last one did.</summary>
    public List<string> ApproachedBy { get; set; } = [];

    public DateTimeOffset LastApproach { get; set; }

    /// <summary>What other players did before this, the player was told.</summary>
    public DateTimeOffset ToldOfFriends { get; set; }

    public long Balance(string key) => Balances.GetValueOrDefault(key);

    public bool Owns(string songId) => Songs.GetValueOrDefault(songId)?.Owned == true;

    public SongProgress Song(string songId) => Songs.GetOrAdd(songId);
}

/// <summary>What a player has chosen. Addresses on this server are kept without its host, which may change.</summary>
sealed class Profile
{
    public string Name { get; set; } = "";
    public string Age { get; set; } = "";
    public string Gender { get; set; } = "";
    public string Location { get; set; } = "";
    public string Picture { get; set; } = "";
    public bool HasSocialPicture { get; set; }
    public bool WasLinked { get; set; }
    public string Border { get; set; } = "";
    public string Banner { get; set; } = "";
    public string Background { get; set; } = "";
    public string GameLanguage { get; set; } = "";
    public string PrimaryLanguage { get; set; } = "";
    public List<string> PreferredLanguages { get; set; } = [];
    public string TutorialProgress { get; set; } = "";
}

sealed class SongProgress
{
    public bool Owned { get; set; }
    public bool Liked { get; set; }
    public bool Wished { get; set; }

    /// <summary>Songs wished for before this was kept come last.</summary>
    public DateTimeOffset WishedAt { get; set; }

    public int Plays { get; set; }
    public int CompletePlays { get; set; }
    public int Stars { get; set; }
    public int Best { get; set; }
    public long Total { get; set; }

    /// <summary>The day on which the song became the player's. Events offer what he had before they began.</summary>
    public int OwnedDay { get; set; }
}

sealed class Landings
{
    public long Perfect { get; set; }
    public long Great { get; set; }
    public long Good { get; set; }
    public long Missed { get; set; }
    public int LongestStreak { get; set; }
}

/// <summary>What is known of the player's runs.</summary>
sealed class RunState
{
    public int Finished { get; set; }

    /// <summary>The latest uses of power-ups, as "id:time": a run's reports may name one use twice.</summary>
    public List<string> PowerupUses { get; set; } = [];

    /// <summary>The latest runs, in the order in which they were first told of. There may be one on each of two machines.</summary>
    public List<PlayedRun> Latest { get; set; } = [];
}

/// <summary>A run, of which several requests tell.</summary>
sealed class PlayedRun
{
    /// <summary>The game's own number for it; 0 from games that give none.</summary>
    public int Id { get; set; }

    /// <summary>Events and tournaments count a run that began in time, however late it ends.</summary>
    public DateTimeOffset Began { get; set; }

    public string Song { get; set; } = "";

    /// <summary>What it has achieved; nothing before its result has come.</summary>
    public Dictionary<Accumulators, int> Statistics { get; set; } = [];

    [JsonIgnore]
    public bool IsFinished => Statistics.Count > 0;

    /// <summary>The tasks of events that it has counted for, as "event/task".</summary>
    public HashSet<string> CountedFor { get; set; } = [];
}

/// <summary>What was paid in one request for goods that another will claim.</summary>
sealed class Payments
{
    public Dictionary<int, int> AdsByProduct { get; set; } = [];

    /// <summary>An ad was reported that names no product. These do not pile up: each is for the claim that follows it.</summary>
    public bool HasLooseAd { get; set; }

    public long Gems { get; set; }
}

sealed class Case
{
    public int Id { get; set; }
    public int Coins { get; set; }
    public DateTimeOffset? FullSince { get; set; }
    public UnlockMode? UnlockedBy { get; set; }
}

sealed class EventState
{
    public bool Seen { get; set; }
    public bool EndSeen { get; set; }
    public bool HasPass { get; set; }
    public bool PrizeTaken { get; set; }
    public Dictionary<int, int> Progress { get; set; } = [];

    /// <summary>The ids of the songs that the tasks were given, one each; empty where all players have the same.</summary>
    public List<string> Songs { get; set; } = [];

    public Dictionary<string, long> SongTotals { get; set; } = [];
    public HashSet<int> Claimed { get; set; } = [];
}

sealed class TournamentEntry
{
    public int Id { get; set; }
    public Dictionary<string, int> Best { get; set; } = [];
    public int? Prize { get; set; }
}
