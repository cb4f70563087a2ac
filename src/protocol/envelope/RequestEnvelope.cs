namespace Lyr.Net.Transactions;

/// <summary>A request as the network layer sees it, whatever its operation.</summary>
public interface IBaseRequestDefination
{
    string UserId { get; set; }
    int PacketType { get; }
    int PacketCounterId { get; set; }
    int BuildVersion { get; set; }
    List<string> variableNames { get; }
    DateTime TimeStamp { get; set; }
    bool IsOffline { get; set; }
    bool WaitForResponse { get; set; }
}

/// <summary>The members that every request carries. The network layer fills them in.</summary>
public abstract class BaseRequestDefination<T> : IBaseRequestDefination
{
    public string userId = "";
    public int packetType;

    /// <summary>
    /// The request's own number, which it keeps when it is sent again: the server answers a number that it knows with
    /// its first answer. 0 is not checked.
    /// </summary>
    public int packetCounterId;

    public int buildVersion;

    /// <summary>When it was sent, in Unix milliseconds of the server's clock.</summary>
    public long timeStamp;

    /// <summary>Made without a connection and sent later from the queue.</summary>
    public bool isOffline;

    /// <summary>Only the server's own answer will do: no stored one stands in when it is slow or cannot be reached.</summary>
    public bool waitForResponse;

    public string UserId { get => userId; set => userId = value; }
    public int BuildVersion { get => buildVersion; set => buildVersion = value; }
    public bool IsOffline { get => isOffline; set => isOffline = value; }
    public bool WaitForResponse { get => waitForResponse; set => waitForResponse = value; }
    public List<string> variableNames => [];
    public string className => GetType().Name;

    public DateTime TimeStamp
    {
        get => DateTimeOffset.FromUnixTimeMilliseconds(timeStamp).UtcDateTime;
        set => timeStamp = new DateTimeOffset(value.ToUniversalTime()).ToUnixTimeMilliseconds();
    }

    int IBaseRequestDefination.PacketType => packetType;
    int IBaseRequestDefination.PacketCounterId { get => packetCounterId; set => packetCounterId = value; }
}
