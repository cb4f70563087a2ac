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

    // One request and one callback for each operation: a newer one takes the place of the older.
    readonly Dictionary<GamePacketType, RequestDetails> activeRequests = [];
    readonly Dictionary<GamePacketType, Action<IBaseResponseDefination?>?> responseCallbacks = [];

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

    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<SceneHandlerCompleteEvent>(OnSceneReady, on);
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
    }

    void OnAPIRequestListener(APIRequestEvent message)
    {
        var (request, callback) = message;
        var type = (GamePacketType)request.PacketType;
        if (TransactionHolder.Get(type.ToString()) is null) return;

        // Features use a record more than once, so each call is numbered anew. Sending it again keeps the number.
        request.PacketCounterId = ++lastRequestNumber;
        activeRequests[type] = new RequestDetails(request, callback);
        CallAPi(request, callback);
    }

    void CallAPi(IBaseRequestDefination request, Action<IBaseResponseDefination?>? callback)
    {
        if (!MaySend()) return;
        if (IsStartingUp)
        {
            waitingForNode.Add(new RequestDetails(request, callback));
            return;
        }

        var type = (GamePacketType)request.PacketType;
        if (Getuserid != "") request.UserId = Getuserid;
        if (!NetworkUtils.IsConnected && !NetworkUtils.OfflineReady)
        {
            FailedPopupOffline();
            return;
        }

        request.TimeStamp = NetworkUtils.Getglobaltime;
        request.BuildVersion = config.clientVersion;
        request.IsOffline = false;
        responseCallbacks[type] = callback;

        string json = request is LoginRequest login ? InitializeDeviceData(login) : Json.Write(request);
        NetLog.Print($"packetType  {type} :: ", json);
        HttpPost(AddressOf(type), type.ToString(), json, (key, body, error) =>
        {
            if (!IsOvertaken(request) && !IsOfAFormerPlayer(request)) OnResponse(key, body, error);
        });
    }

    /// <summary>
    /// As a rule an older request's answer suits a newer one too, but not that of another report or another song.
    /// </summary>
    bool IsOvertaken(IBaseRequestDefination request) => request is UpdateScoreRequest or VelmoraSongUrlRequest
        && activeRequests.GetValueOrDefault((GamePacketType)request.PacketType)?.request != request;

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
        if (isUnderMaintenance || Constants.ForceUpdate) return false;
        if (!CheckIfOfflineTimeOut()) return true;

        Log.Print("Offline Time Out", LogFilter.GameEvent);
        return false;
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
