using System.Text.RegularExpressions;
using Quillon;
using Quillon.AppEvents;

/// <summary>
/// The player's profile and balances as the server last gave them, with local changes that it has yet to confirm.
/// </summary>
public sealed partial class UserProfileState : UserBaseState
{
    const int PowerUpKinds = 8;

    public string? mostPlayedGenre, userName, gender, location, age, timeStamp, profileUrl;
    public int longestStreak, bestScoreGenre, bestScore, totalScore, globalRank, totalSongs, level;
    public int uniquePlayedSongs, playedCount, perfect, perfectPlus, missedTiles, great;

    /// <summary>The level on the journey, which is what the game shows as the player's level.</summary>
    public int userVenue;

    public float averageScore;
    public bool hasSocialImage;
    public List<SongDetails>? likedSongs, mostPlayedSongs;
    public Dictionary<string, int>? userMedals = [];
    public Dictionary<int, int>? starSongsCount = [];
    public Dictionary<CurrencyType, int>? userEconomy = [];
    public Dictionary<int, int>? userPowerUps = [];

    /// <summary>Every balance and progress counter. Without this map they all read 0 and cannot be set.</summary>
    public Dictionary<string, long>? userBalance = [];

    public Dictionary<string, string>? userNonAccumulatedProduct;

    public int Diamonds
    {
        get => (int)GetUserProgress(Constants.diamondString);
        set => userBalance?[Constants.diamondString] = value;
    }

    public long Coins { get => GetUserProgress(Constants.coinString); set => userBalance?[Constants.coinString] = value; }

    public int Stars { get => (int)GetUserProgress(Constants.starString); set => userBalance?[Constants.starString] = value; }

    public int SongSlot { get => (int)GetUserProgress(Goods.Slots); set => userBalance?[Goods.Slots] = value; }

    /// <summary>How many of each power-up, 1 to 8, the player has.</summary>
    public Dictionary<int, int>? PowerUps
    {
        get
        {
            if (userBalance is null) return null;
            userPowerUps ??= [];
            for (int kind = 1; kind <= PowerUpKinds; kind++) userPowerUps[kind] = (int)GetUserProgress(Constants.powerUp + kind);
            return userPowerUps;
        }
    }

    /// <summary>The balls that the server knows the player to have, also from another device. It lists them as in "2001,2003".</summary>
    public HashSet<string> GetListedBalls() => [.. NoId().Split(userNonAccumulatedProduct?.GetValueOrDefault(Goods.Ball) ?? "")];

    /// <summary>What the player has of it now: counters show it, and prices are held against it.</summary>
    public static int BalanceOf(EconomyType kind) =>
        (int)Math.Min(UserStates.Read<UserProfileState>().GetUserProgress($"{kind}"), int.MaxValue);

    /// <summary>Books a price that the server has taken. The line may go before it sends the balances.</summary>
    public static void Spend(EconomyType kind, int price) => UserStates.Change<UserProfileState>(
        profile => profile.userBalance?[$"{kind}"] = profile.GetUserProgress($"{kind}") - price);

    public long GetUserProgress(string? key) => string.IsNullOrEmpty(key) ? 0 : userBalance?.GetValueOrDefault(key) ?? 0;

    /// <summary>Asks the server how the player stands. The callback also hears of a failure.</summary>
    public static void Fetch(Action<UserDetails?>? then = null) => Constants.CallApi<UserDetails>(new UserProfileRequest(), answer =>
    {
        if (answer.Succeeded) Store(answer);
        then?.Invoke(answer);
    });

    /// <summary>Whatever shows something of it hears of the change.</summary>
    public static void Store(UserDetails answer)
    {
        UserStates.Change<UserProfileState>(profile => profile.OnUserProfileResponse(answer));
        Utils.EventAsync(new SetUserDetailsEvent(answer));
    }

    /// <summary>
    /// Takes over an answer of the server, sharing its maps and lists. One that was made offline changes nothing.
    /// </summary>
    public void OnUserProfileResponse(UserDetails? details)
    {
        if (details is null or { isOffline: true }) return;

        (userName, gender, location, age) = (details.userName, details.gender, details.location, details.age);
        if (details.profileUrl != "") profileUrl = details.profileUrl;
        hasSocialImage = details.hasSocialImage;

        (level, userVenue, globalRank) = (details.level, details.userVenue, details.globalRank);
        (bestScore, averageScore, totalScore) = (details.bestScore, details.averageScore, details.totalScore);
        (bestScoreGenre, mostPlayedGenre, longestStreak) =
            (details.bestScoreGenre, details.mostPlayedGenre, details.longestStreak);
        (totalSongs, uniquePlayedSongs, playedCount) = (details.totalSongs, details.uniquePlayedSongs, details.playedCount);
        (perfectPlus, perfect, great, missedTiles) = (details.perfectPlus, details.perfect, details.great, details.missedTiles);
        (likedSongs, mostPlayedSongs) = (details.likedSongs, details.mostPlayedSongs);
        (userMedals, starSongsCount) = (details.userMedals, details.starSongsCount);
        (userEconomy, userBalance) = (details.userEconomy, details.userBalance);
        userNonAccumulatedProduct = details.userNonAccumulatedProduct;
        Constants.SlotCount = SongSlot;
    }

    /// <summary>Takes over a change that was just sent, without waiting for the answer. Empty values count too.</summary>
    public void OnUpdateUserDetailsRequest(UpdateUserDetailsRequest request)
    {
        (userName, age, location, gender) = (request.name, request.age, request.location, request.gender);
        (profileUrl, hasSocialImage) = (request.imageUrl, request.isSocialLoginImage);
    }

    [GeneratedRegex("[^0-9]+")]
    private static partial Regex NoId();
}

public sealed class UserProfileStateHandler : BaseStateHandler<UserProfileState>;
