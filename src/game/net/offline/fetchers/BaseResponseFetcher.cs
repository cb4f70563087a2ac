namespace Lyr.Net.Interceptor;

/// <summary>Decides what the history keeps of an operation's answers, and which of them suits a new request.</summary>
public interface IResponseFetcher
{
    string? GetResponse(string transactionId, string? request, string? url);

    void SaveResponse(string response, string transactionId, string? request, string? url);
}

/// <summary>A fetcher's public fields are its stored form.</summary>
public abstract class BaseResponseFetcher : IResponseFetcher
{
    public abstract string? GetResponse(string transactionId, string? request, string? url);

    public abstract void SaveResponse(string response, string transactionId, string? request, string? url);
}

/// <summary>Keeps the last answer.</summary>
public class RecentFetcher : BaseResponseFetcher
{
    public string? Data;

    public override string? GetResponse(string transactionId, string? request, string? url) => Data;

    public override void SaveResponse(string response, string transactionId, string? request, string? url) => Data = response;
}
