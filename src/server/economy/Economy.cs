/*
 * Loads the economy from the content folder and holds it in memory. The constructor reads the song
 * catalogue and the rule files, derives a few figures from them and lets Check compare the files
 * with each other last, so that a contradiction throws before the object can be used. After that
 * the members look things up in what was read; Configuration parses its kept text again for each
 * caller, and SizeOf asks the disk. A rule file changed later counts only once another Economy is
 * built.
 */
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillon.Server;

/// <summary>The songs and the rules of content/economy, read once and checked against each other.</summary>
sealed partial class Economy
{
    readonly string folder;
    /// <summary>
    /// The raw text, still with its "{host}" marks, since each caller may name another host.
    /// </summary>
    readonly string configuration;
    readonly int textsVersion;
    readonly Dictionary<string, Song> songsById;

    /// <summary>
    /// The order matters: Configuration needs the songs, the strongest booster and the version of
    /// the texts, and Check needs the rules complete.
    /// </summary>
    public Economy(string contentFolder)
    {
        folder = contentFolder;
        (Categories, Songs) = Read<Catalogue>("songs/catalogue.json");
        // Throws if two songs share an id, so an id leads to one song at most.
        songsById = Songs.ToDictionary(song => song.Id);
        Globals = Read<Dictionary<string, string>>("economy/globals.jsonc");
        Scoring = Read<ScoringRules>("economy/scoring.jsonc");
        Players = Read<PlayerRules>("economy/players.jsonc");
        Store = Read<StoreRules>("economy/store.jsonc");
        Journey = Read<LevelRule[]>("economy/journey.jsonc");
        Rewards = Read<RewardRules>("economy/rewards.jsonc");
        // Needs at least one powerup, for the maximum of an empty list throws.
        StrongestBooster = Store.Powerups.Max(powerup => powerup.Type.ScoreFactor(powerup.Strength));
        (Events, Tournament) = Read<EventRules>("economy/events.jsonc");
        Messages = Read<MessageRules>("economy/messages.jsonc");
        Discovery = Read<DiscoveryRules>("economy/discovery.jsonc");
        configuration = File.ReadAllText(Path.Combine(folder, "economy/configuration.jsonc"));
        // This list may be missing and then counts as empty, while a missing rule file throws.
        string ads = Path.Combine(folder, "ads/list.json");
        OwnAds = File.Exists(ads) ? Json.Read<List<LocalAd>>(File.ReadAllText(ads)) : [];
        textsVersion = VersionOfTheTexts();
        // Only figures are taken from this copy, so it needs no host.
        var values = Configuration("");
        RoundMultiplier = values.roundMultiplier;
        ImportedMaxScore = RunLimits.ScoreOfOwn(values.customSongMaxDuration, values.customScoreFactorPerSec);
        ImportedGems = RunLimits.GemsOfOwn(values.customSongMaxDuration, values.customCollectableFactorPerMin);
        Check();
    }

    public string[] Categories { get; }
    public Song[] Songs { get; }
    public Dictionary<string, string> Globals { get; }
    public ScoringRules Scoring { get; }
    public PlayerRules Players { get; }
    public StoreRules Store { get; }
    public LevelRule[] Journey { get; }
    public RewardRules Rewards { get; }
    public EventRule[] Events { get; }
    public TournamentRule Tournament { get; }
    public MessageRules Messages { get; }
    public DiscoveryRules Discovery { get; }

    /// <summary>The ads for the game itself, with addresses on this server.</summary>
    public List<LocalAd> OwnAds { get; }

    /// <summary>The share of a song's maximum score that each further endless round adds to it.</summary>
    public float RoundMultiplier { get; }

    /// <summary>What a round of a song from the player's device can bring, if it is the longest that a game accepts.</summary>
    public int ImportedMaxScore { get; }

    public int ImportedGems { get; }

    public IEnumerable<ProductRule> Products => Store.Shelves.SelectMany(shelf => shelf.Products);

    public IEnumerable<Song> BeginnerSongs => Songs.Where(song => song.Beginner);

    /// <summary>As the game knows them. A run offers the first booster that the player has, which should be his best.</summary>
    public List<Powerup> Powerups =>
    [
        .. from rule in Store.Powerups
           orderby rule.Type.ScoreFactor(rule.Strength) descending
           select new Powerup
           {
               id = rule.Id, name = rule.Name, tier = rule.Tier, type = $"{rule.Type}", count = rule.Strength,
               availableSecs = rule.Seconds,
           },
    ];

    /// <summary>
    /// The names that goods in the rule files may use besides the keys of songs and balls. Check
    /// refuses others.
    /// </summary>
    public IEnumerable<string> BalanceKeys =>
        [Goods.Gems, Goods.Coins, Goods.Stars, Goods.Slots, .. Store.Powerups.Select(powerup => powerup.Key)];

    public int FlawlessScore(Song song) => (int)RunLimits.ScoreWithoutBooster(song.MaxScore, StrongestBooster);

    /// <summary>
    /// A dictionary throws on a null key, so a missing id is looked up as an empty one. An id that
    /// no song has gives null.
    /// </summary>
    public Song? FindSong(string? id) => songsById.GetValueOrDefault(id ?? "");

    /// <summary>The journey level that unlocks the song; 0 if it needs none.</summary>
    public int LevelOf(Song song) => Array.FindIndex(Journey, level => level.Unlocks.Contains(song.Id)) + 1;

    /// <summary>The highest medal that the sum of scores reaches, or the empty text.</summary>
    public string Medal(Song song, long total) =>
        Ladder.Medal(Scoring.Medals[song.Difficulty], total).Key ?? "";

    /// <summary>The bytes of a content file; 0 when it is missing.</summary>
    public int SizeOf(string path) => ContentFiles.Find(folder, path)?.Length.Capped() ?? 0;

    /// <summary>
    /// Puts the host into the kept text, parses it and then overwrites the members that follow from
    /// the other content files, whatever the text says of them.
    /// </summary>
    public ServerConfig Configuration(string host)
    {
        var values = Json.Read<ServerConfig>(configuration.Replace("{host}", host));
        values.packetType = (int)Packet.ServerConfig;
        values.maxBoosterMultiplier = StrongestBooster;
        values.eventTypesAllowedInOffline = [.. Enum.GetNames<EventKind>()];
        // A game fetches a track anew for every run if the song's stamp is later than this one.
        values.currentBuildUploadedTS = Songs.Max(song => song.AudioStamp);
        values.locFileVersion = textsVersion;
        return values;
    }

    /// <summary>Negative, which makes a game fetch the text table whenever it last fetched another one.</summary>
    int VersionOfTheTexts()
    {
        string table = Path.Combine(folder, "texts/LocalizationDataLocal.csv");
        // The first four bytes of the table's hash, read as a number whose sign bit is then set: 1
        // becomes -2147483647. An edited table thus gets another version without anybody having to
        // count it up. Without a table the version is 0.
        return File.Exists(table) ? BitConverter.ToInt32(SHA256.HashData(File.ReadAllBytes(table))) | int.MinValue : 0;
    }

    int StrongestBooster { get; }

    /// <summary>
    /// RuleFormat makes the reading strict: an unknown member, a missing one that has no default,
    /// or a null member where none is allowed throws. Unknown members pass only in the song
    /// catalogue, whose records skip them.
    /// </summary>
    T Read<T>(string name)
    {
        try
        {
            return (T)JsonSerializer.Deserialize(File.ReadAllBytes(Path.Combine(folder, name)), typeof(T), RuleFormat.Default)!;
        }
        catch (JsonException error)
        {
            throw new InvalidDataException($"{name}, line {error.LineNumber + 1}: {error.Message}", error);
        }
    }

    /// <summary>
    /// Throws at the first rule that the files break. Other members lean on this: Medal, for one,
    /// looks up a song's difficulty without asking whether there are medals for it.
    /// </summary>
    void Check()
    {
        var groups = Events.SelectMany(rule => rule.AllGroups).ToList();
        var balls = Store.Shelves.Where(shelf => shelf.Type == ProductType.BALL).SelectMany(shelf => shelf.Products)
            .Select(ball => (Key: Goods.Key(Goods.Ball, ball.Id), ball.Gives)).ToList();
        // Nulls stand for steps without a gift, and OfType drops them below. A new member of the
        // rules that gives goods has to be added here, or its names go unchecked.
        IEnumerable<Goods?> goods =
        [
            Players.Welcome, Players.LinkReward, Rewards.Gift.Gives, Rewards.DailyDiamonds.Gives,
            .. Products.Select(product => product.Gives),
            .. Journey.SelectMany(level => level.Boxes.Select(box => box.Gives).Append(level.Gives)),
            .. groups.Select(group => group.Gives),
            .. groups.SelectMany(group => group.Tasks).SelectMany(task => new[] { task.Gives, task.WithPass }),
            .. Events.SelectMany(rule => rule.Places ?? []).Select(place => place.Gives),
            .. Messages.Notifications.Select(notification => notification.Gives),
        ];
        // Goods and the surprise track hold whole keys, but journey and discovery hold bare song
        // ids. These become keys here, so that one comparison does for both.
        IEnumerable<string> named =
        [
            .. goods.OfType<Goods>().SelectMany(each => each.Keys), .. Rewards.Surprise.Track,
            .. Journey.SelectMany(level => level.Unlocks)
                .Concat(Discovery.Albums.Concat(Discovery.Languages).SelectMany(group => group.Value))
                .Select(id => Goods.Key(Goods.Song, id)),
        ];
        IEnumerable<string> known = [.. BalanceKeys, .. Songs.Select(song => song.Key), .. balls.Select(ball => ball.Key)];
        if (named.Except(known).FirstOrDefault() is { } unknown)
            throw new InvalidDataException($"The economy names \"{unknown}\", which does not exist.");

        IEnumerable<Price?> prices =
        [
            .. Products.SelectMany(product => new[] { product.Price, product.Sale }), .. Store.SongPrices.Values,
            .. Messages.Notifications.Select(notification => notification.Price),
        ];
        if (prices.OfType<Price>().SelectMany(price => price.Keys).Except([Price.Gems, Price.Coins, Price.Ads]).FirstOrDefault() is { } money)
            throw new InvalidDataException($"Nobody can pay in \"{money}\".");

        if (Products.FirstOrDefault(product => product.Gives.Count > 1 && !product.Price.ContainsKey(Price.Gems)) is { } bundle)
            throw new InvalidDataException($"The bundle {bundle.Id} costs no gems.");

        // Products and event passes share one range of ids. An event without a pass adds none.
        var ids = Products.Select(product => product.Id).Concat(Events.Select(rule => rule.Pass?.Id).OfType<int>());
        // With the ids 7, 8 and 7 the pair for 7 has the count 2, and 7 is reported. Without a
        // double, FirstOrDefault gives an empty pair with the count 0, which the pattern turns
        // down.
        if (ids.CountBy(id => id).FirstOrDefault(id => id.Value > 1) is { Value: > 1 } twice)
            throw new InvalidDataException($"Two products have the id {twice.Key}.");

        // To the game a ball and its product are the same.
        if (balls.FirstOrDefault(ball => !ball.Gives.Keys.SequenceEqual([ball.Key])) is { Key: { } ballKey })
            throw new InvalidDataException($"The product of the ball \"{ballKey}\" gives something else.");

        // Their buttons and their flight into the balance know nothing else.
        GiftRule[] free = [Rewards.Gift, Rewards.DailyDiamonds];
        if (Array.Find(free, gift => !gift.Gives.Keys.SequenceEqual([Goods.Gems])) is { } other)
            throw new InvalidDataException($"A free gift gives \"{string.Join(", ", other.Gives.Keys)}\", and can only give gems.");

        var counted = groups.SelectMany(group => group.Tasks).Select(task => task.Counts);
        // Statistics.Of gets blank input because only its keys matter here: the counters that it
        // can fill.
        if (counted.Except(Statistics.Of(new(), 0, 0).Keys).ToList() is [var unproven, ..])
            throw new InvalidDataException($"An event counts {unproven}, which no report of a run bears out: see Statistics.Of.");

        // Only events that want a song for each task are held to this. An occasion's own groups go
        // before the event's; with 4 beginner songs, 4 groups pass and 5 are refused.
        var days = Events.Where(rule => rule.Type.Traits().Songs == TaskSongs.OneForEachTask)
            .SelectMany(rule => rule.Occasions, (rule, occasion) => occasion.Groups ?? rule.Groups!);
        if (days.Any(sections => sections.Length > BeginnerSongs.Count()))
            throw new InvalidDataException("A day has more sections than a newcomer has songs.");

        var difficulties = Scoring.Medals.Keys.Intersect(Store.SongPrices.Keys);
        if (Songs.Select(song => song.Difficulty).Except(difficulties).FirstOrDefault() is { } odd)
            throw new InvalidDataException($"There are no medals or no prices for the difficulty {odd}.");
    }

    [JsonSourceGenerationOptions(
        PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, ReadCommentHandling = JsonCommentHandling.Skip,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow, RespectRequiredConstructorParameters = true,
        RespectNullableAnnotations = true, UseStringEnumConverter = true)]
    [JsonSerializable(typeof(Catalogue))]
    [JsonSerializable(typeof(Dictionary<string, string>))]
    [JsonSerializable(typeof(ScoringRules))]
    [JsonSerializable(typeof(PlayerRules))]
    [JsonSerializable(typeof(StoreRules))]
    [JsonSerializable(typeof(LevelRule[]))]
    [JsonSerializable(typeof(RewardRules))]
    [JsonSerializable(typeof(EventRules))]
    [JsonSerializable(typeof(MessageRules))]
    [JsonSerializable(typeof(DiscoveryRules))]
    sealed partial class RuleFormat : JsonSerializerContext;
}
