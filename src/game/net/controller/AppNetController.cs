using System.Collections;
using Lyr;
using Lyr.Data;
using Lyr.Data.Encryption;
using Lyr.Engine;
using Lyr.GameEvents;
using Lyr.Net;
using Lyr.Net.Interceptor;
using Lyr.Net.Transactions;

namespace Quillon;

/// <summary>Every operation of the server passes through here: it fills the envelope, sends, and hands the answer over.</summary>
public sealed partial class AppNetController : EngineNetController<GamePacketType>
{
    /// <summary>Request texts for failure reports. None are kept, so reports name no player.</summary>
    static readonly Dictionary<GamePacketType, string> requestCaches = [];

    /// <summary>All that have no answer yet, the oldest first.</summary>
    readonly List<RequestDetails> activeRequests = [];

    // From a random start, because one account may play on two devices and a reset forgets every stored counter.
    int lastRequestNumber = Random.Shared.Next(int.MaxValue / 2);

    protected override IEncryptionSystem apiEncryptionSystem
    {
        get
        {
            Constants.isApiEntryptionEnabled = true;
            return new APIEncryption(() => TokenGenerator.KeysAround(NetworkUtils.Getglobaltime));
        }
    }

    /// <summary>Sends in a later frame. Features use <see cref="Constants"/>' CallApi, which sends at once.</summary>
    public static void CallApi(IBaseRequestDefination request, Action<IBaseResponseDefination?>? callback) =>
        Utils.EventSync(new APIRequestEvent(request, callback));

    public static string GetRequestCache(int packetType) => requestCaches.GetValueOrDefault((GamePacketType)packetType, "");

    public static void RemoveRequestCache(int packetType) => requestCaches.Remove((GamePacketType)packetType);

    /// <summary>
    /// What a run counts for events and missions is booked with the answer to its report, and nobody will hear that any more. So
    /// the run ends like one without a connection.
    /// </summary>
    public override void Release()
    {
        NetworkUtils.IsConnected = false;
        activeRequests.FindAll(waiting => waiting.request is UpdateScoreRequest { isCompleted: true }).ForEach(CallAPi);
        base.Release();
    }

    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<SceneHandlerCompleteEvent>(OnSceneReady, on);
        bus.Listen<UIManagerScreenChanged>(OnScreenChanged, on);
        bus.Listen<APIRequestEvent>(OnAPIRequestListener, on);
        bus.Listen<APIGetRequestEvent>(OnAPIGetRequest, on);
        bus.Listen<GetProjectSpecificData>(OnGetProjectSpecificData, on);
        bus.Listen<StoreClientVersion>(OnStoreClientVersionReceived, on);
        bus.Listen<SaveResponseEvent>(OnSaveResponse, on);
        bus.Listen<ForgetPlayerHandle>(OnForgetPlayer, on);
    }

    protected override IWebRequest CreateWebRequest() =>
        config.Datamode == NetConfig.Datamodel.Global ? new EngineWebRequest() : new OfflineWebRequest();

    protected override string AddressForReplay(RequestInfo request) =>
        config.baseUrl == "" ? request.url : AddressOf(TransactionHolder.Known(request.transactionID).PacketType);

    void OnSaveResponse(SaveResponseEvent save) => SaveResponse(save.transactionID, save.response, save.url, save.data);

    /// <summary>What the former player has asked for would otherwise be sent again in the new one's name.</summary>
    void OnForgetPlayer(ForgetPlayerHandle _)
    {
        Utils.EventAsync(new CancelInvokeActionEvent(RetryKey));
        APIManager.instance?.EnableLoadingRequestUI(false);
        activeRequests.Clear();
        isLossTold = false;
    }

    void OnAPIRequestListener(APIRequestEvent message)
    {
        var (request, callback) = message;
        var type = (GamePacketType)request.PacketType;
        if (TransactionHolder.Get(type.ToString()) is null) return;

        // Features use a record more than once, so each call is numbered anew. Sending it again keeps the number.
        request.PacketCounterId = IsNewcomer(request) ? NumberOfNewcomer() : ++lastRequestNumber;
        var details = new RequestDetails(request, callback);

        // The loader and the screen of the first songs both ask, and the later of the two hears every answer.
        if (type == GamePacketType.TutorialSongs) activeRequests.RemoveAll(earlier => earlier.Type == type);
        activeRequests.Add(details);
        CallAPi(details);
    }

    void CallAPi(RequestDetails details)
    {
        if (!MaySend()) return;
        if (IsStartingUp)
        {
            waitingForNode.Add(details);
            return;
        }

        var (request, type) = (details.request, details.Type);

        // A sign-in says itself who comes: that may be another account, or a new one.
        if (Getuserid != "" && request is not LoginRequest) request.UserId = Getuserid;
        if (!NetworkUtils.IsConnected && !NetworkUtils.OfflineReady)
        {
            FailedPopupOffline();
            return;
        }

        request.TimeStamp = NetworkUtils.Getglobaltime;
        request.BuildVersion = config.clientVersion;
        request.IsOffline = false;
        request.PacketCounterId = details.number;

        string json = request is LoginRequest login ? InitializeDeviceData(login) : Json.Write(request);
        NetLog.Print($"packetType  {type} :: ", json);
        int send = ++details.sends;
        HttpPost(AddressOf(type), type.ToString(), json, (_, body, error) => Take(details, send, body, error));
    }

    void Take(RequestDetails details, int send, string? body, string? error)
    {
        if (IsForLater(details))
        {
            Run(TakeLater());
            return;
        }

        // A send that was given up while a later one is on its way is nothing to tell the player of, and of two answers the
        // second is none any more. Only of the first songs all answers are heard, by the last who has asked.
        bool isOutdated = string.IsNullOrEmpty(body) && send < details.sends
            || !activeRequests.Contains(details) && details.Type != GamePacketType.TutorialSongs;
        if (!isOutdated && !IsOfAFormerPlayer(details.request)) OnResponse(details, body, error);

        IEnumerator TakeLater()
        {
            yield return Wait.Until(() => !IsForLater(details));
            Take(details, send, body, error);
        }
    }

    /// <summary>
    /// A sign-in may bring another player. Whoever has begun a run since he asked for it plays that, and sees its results, as who
    /// he was.
    /// </summary>
    static bool IsForLater(RequestDetails details) => details.request is LoginRequest && Constants.isGamePlayBtnClicked
        && (GameManager.Instance.OrNull() is not { } run || run != details.run);

    static bool IsOfAFormerPlayer(IBaseRequestDefination request) =>
        request is not LoginRequest && request.UserId != "" && request.UserId != Getuserid;

    bool MaySend()
    {
        if (config.baseUrl == "")
        {
            Log.Print("Base URL Empty");
            DownloadConfig(config.configURL);
            return false;
        }
        CheckIfOfflineTimeOut();
        return !isUnderMaintenance && !Constants.ForceUpdate;
    }

    static string AddressOf(GamePacketType type) => type switch
    {
        GamePacketType.UserSession or GamePacketType.UserInstalls when config.analyticsURL != "" => config.analyticsURL,
        GamePacketType.PotentialIssues when config.potentialURL != "" => config.potentialURL,
        _ => config.baseUrl,
    };

    void OnAPIGetRequest(APIGetRequestEvent message)
    {
        if (isUnderMaintenance || TransactionHolder.Get(message.transactionID) is not { } transaction) return;

        NetLog.Print($"packetType  {message.transactionID} :: ", message.URL);
        HttpGet(message.URL, message.transactionID, (id, body, _) =>
        {
            NetLog.Print($"Response {id} === ", body);
            message.response?.Invoke(Json.TryRead(body, transaction.ResponseType) as IBaseResponseDefination);
        });
    }
}
