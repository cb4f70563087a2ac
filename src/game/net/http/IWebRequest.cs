namespace Lyr.Net;

/// <summary>The end of a request. The key is the one that it was sent with; the error is empty or null after a success.</summary>
public delegate void Completion(string key, string? body, string? error);

/// <summary>The end of a download.</summary>
public delegate void DownloadCompletion(string key, byte[]? body, string? error);

/// <summary>The transport: each operation starts one request and returns at once.</summary>
public interface IWebRequest
{
    void Get(string url, string key, Completion completion, Action<float>? progress);

    void Post(string url, string key, string data, Completion completion, Action<float>? progress);

    /// <summary>A PUT.</summary>
    void Update(string url, string key, string data, Completion completion, Action<float>? progress);

    void Delete(string url, string key, Completion completion, Action<float>? progress);

    void Download(string url, string key, string? data, DownloadCompletion completion, Action<float, string>? progress);
}
