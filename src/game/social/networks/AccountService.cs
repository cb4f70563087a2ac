using PluginEvents.Base;
using Quillon;

namespace PluginManager.Social;

/// <summary>
/// One of the two account services. The game's server stands in for both: it keeps the accounts, and the player chooses one in a
/// sheet over the game. The choice is remembered until the player signs out, even when all settings are wiped.
/// </summary>
sealed class AccountService(SocialNetworks network, string name)
{
    const float Patience = 10;

    /// <summary>The account with which the player is signed in.</summary>
    public UserSocialDetails? Details { get => field ??= Describe(Secrets.Get(Memory)); private set; }

    public bool IsSignedIn => Details is not null;

    /// <summary>As the player knows it.</summary>
    public string Title => LocalizationManager.Instance.GetMultiLangText($"ID_SIGNIN_{name}") ?? name;

    string Memory => $"Account-{name}";

    string Address => AddressOf($"/accounts/{name}");

    /// <summary>Others see the address, and logs have it, so it does not tell the id.</summary>
    public static string PictureOf(string id) =>
        AddressOf($"/accounts/{TokenGenerator.ConvertStringTOHash(id)[..16].ToUpperInvariant()}.png");

    /// <summary>The answer comes in a later frame: whether the player is signed in now.</summary>
    /// <param name="isSilent">Without a question, which works only for a remembered account.</param>
    /// <param name="callback">May be missing.</param>
    public void SignIn(bool isSilent, Action<bool>? callback)
    {
        if (IsSignedIn || isSilent) Background.Post(Answer);
        else AccountChooser.Open(this, account =>
        {
            if (account is not null) Secrets.Set(Memory, Json.Write(account));
            Answer();
        });

        void Answer()
        {
            if (IsSignedIn) Lyr.Utils.EventAsync(new OnUserDetailsReset(network, isLoggedIn_Alert: true));
            callback?.Invoke(IsSignedIn);
        }
    }

    public void SignOut()
    {
        Secrets.Delete(Memory);
        Details = null;
        Lyr.Utils.EventAsync(new OnUserDetailsReset(network, isLoggedIn_Alert: false));
    }

    /// <summary>All accounts at this service; null when it does not answer.</summary>
    public void FetchAccounts(Action<List<NetworkAccount>?> callback) => Ask(WebRequest.Get(Address, Patience), callback);

    /// <summary>Makes a new account; null when the service refuses or does not answer.</summary>
    public void OpenAccount(string owner, Action<NetworkAccount?> callback) =>
        Ask(WebRequest.Post(Address, WebRequest.FormBody([new("name", owner)]), Patience), callback);

    /// <summary>What all accounts have reached; null when the service does not answer.</summary>
    public void FetchRecords(Action<List<NetworkRecord>?> callback) =>
        Ask(WebRequest.Get($"{Address}/records", Patience), callback);

    /// <summary>Keeps what the signed-in player has reached. Without one there is nobody to keep it for.</summary>
    public void Report(NetworkRecordKind kind, string name, long value)
    {
        if (Details is not { SocialID: { } id }) return;
        var record = new NetworkRecord { kind = kind, name = name, value = value, owner = new() { id = id } };
        WebRequest.Post($"{Address}/records", WebRequest.TextBody(Json.Write(record)), Patience).Send();
    }

    /// <summary>Does the work for a player who is signed in, after a question if need be; the callback hears of none.</summary>
    public void WhenSignedIn(Action work, Action? refused = null)
    {
        if (IsSignedIn) Background.Post(work);
        else SignIn(isSilent: false, isIn => (isIn ? work : refused)?.Invoke());
    }

    UserSocialDetails? Describe(string? remembered) => !Json.TryRead(remembered, out NetworkAccount? account) ? null : new()
    {
        socialDetailsNetwork = network,
        SocialID = account.id,
        UserName = account.name,
        UserEmail = account.email,
        UserImageUrl = PictureOf(account.id),
    };

    static string AddressOf(string path) => new Uri(new Uri(AppNetController.config.configURL), path).AbsoluteUri;

    static void Ask<T>(WebRequest request, Action<T?> callback) where T : class
    {
        request.Finished += answered =>
            callback(answered.Succeeded && Json.TryRead(answered.Text, out T? answer) ? answer : null);
        request.Send();
    }
}
