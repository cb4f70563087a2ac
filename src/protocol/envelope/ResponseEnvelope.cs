using Newtonsoft.Json;

namespace Lyr.Net.Transactions;

/// <summary>How an operation went.</summary>
public enum ResponseStatus
{
    Success,
    Failed,
    TimeOut,
    InvalidFormat,
    UnAuthorized,
    NotSupportedVersion,
}

/// <summary>An answer as the network layer sees it, whatever its operation.</summary>
public interface IBaseResponseDefination
{
    ResponseStatus Status { get; }
    int PacketType { get; set; }
    string? Message { get; }
    bool HasResponseSucceeded { get; }
    bool IsCached { get; set; }
    bool IsOffline { get; set; }
}

/// <summary>The members that every answer carries.</summary>
public abstract class BaseResponseDefination<T> : IBaseResponseDefination
{
    public ResponseStatus status;
    public int packetType;
    public int packetCounterId;

    /// <summary>The server's explanation, mostly of a refusal.</summary>
    public string? message;

    /// <summary>An earlier answer, taken from the history.</summary>
    public bool isCached;

    /// <summary>Made without the server.</summary>
    public bool isOffline;

    [JsonProperty] public virtual ResponseStatus Status => status;
    [JsonProperty] public virtual int PacketType { get => packetType; set => packetType = value; }
    [JsonProperty] public virtual string? Message => message;
    [JsonProperty] public virtual bool HasResponseSucceeded => status == ResponseStatus.Success;
    [JsonProperty] public virtual bool IsCached { get => isCached; set => isCached = value; }
    public virtual bool IsOffline { get => isOffline; set => isOffline = value; }
}
