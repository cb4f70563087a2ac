namespace Quillon.Server;

/// <summary>One request being answered: who asks, when, and all that an operation may look at.</summary>
sealed class Call(Envelope request, string host, ServerOptions options, Economy economy, Database database, Uploads uploads)
{
    /// <summary>Older reports come from a clock that is wrong.</summary>
    static readonly TimeSpan LongestOffline = TimeSpan.FromDays(30);

    public Envelope Request => request;
    public ServerOptions Options => options;
    public Economy Economy => economy;
    public Database Database => database;
    public Uploads Uploads => uploads;
    public DateTimeOffset Now { get; } = options.Clock.GetUtcNow();

    /// <summary>When the player did what this tells of. What was done without a connection is told later.</summary>
    public DateTimeOffset Done =>
        request.timeStamp < Now.ToUnixTimeMilliseconds() && request.timeStamp > (Now - LongestOffline).ToUnixTimeMilliseconds()
            ? DateTimeOffset.FromUnixTimeMilliseconds(request.timeStamp)
            : Now;

    public int Today => DayOf(Now);

    /// <summary>The player, if the operation has asked for one.</summary>
    public Player? Loaded { get; set; }

    /// <summary>Operations that never ask for it need no sign-in.</summary>
    public Player Player => Loaded ??= string.IsNullOrEmpty(request.userId)
        ? throw new Refusal("Sign in first.", ResponseStatus.UnAuthorized)
        : database.LoadPlayer(request.userId)
            ?? throw new Refusal(database.WasDeleted(request.userId) ? KnownRefusals.DeletedPlayer : KnownRefusals.LostPlayer);

    /// <summary>The events that run now.</summary>
    public List<LiveEvent> Events => field ??= [.. LiveEvent.At(this, Now)];

    public Card Card => database.CardOf(Player.Id)!;

    public int SongsToGet => economy.Songs.Count(song => !Player.Owns(song.Id));

    /// <summary>Whole UTC days since 1970.</summary>
    public static int DayOf(DateTimeOffset time) => (time - DateTimeOffset.UnixEpoch).Days;

    public static DateTimeOffset StartOf(int day) => DateTimeOffset.UnixEpoch.AddDays(day);

    public Song Song(string? id) => economy.FindSong(id) ?? throw new Refusal("There is no such song.");

    /// <summary>The request's attribute; empty when it has no value, null when it is missing.</summary>
    public string? Attribute(string key) =>
        request.attributes?.Find(each => each?.key == key) is { } found ? found.value ?? "" : null;

    /// <summary>Makes an address of a path on this server, and leaves other addresses as they are.</summary>
    public string Url(string path) => path.StartsWith('/') ? host + path : path;

    /// <summary>The reverse of <see cref="Url"/>. A loopback address means this server too, perhaps on an earlier port.</summary>
    public string PathOf(Uri url) =>
        url.IsLoopback || url.GetLeftPart(UriPartial.Authority) == host ? url.PathAndQuery : url.AbsoluteUri;

    public int TimesToday(string what) => Player.CountedDay == Today ? Player.DayCounts.GetValueOrDefault(what) : 0;

    public void CountToday(string what)
    {
        if (Player.CountedDay != Today) (Player.CountedDay, Player.DayCounts) = (Today, []);
        Player.DayCounts[what] = TimesToday(what) + 1;
    }
}
