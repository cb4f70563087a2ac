using System.Collections;
using Lyr.GameEvents;
using Lyr.Net;

namespace Lyr.Engine;

/// <summary>The transport over HTTP. How each request went tells whether there is a connection.</summary>
public sealed class EngineWebRequest : IWebRequest
{
    /// <summary>Longer than the wait for a stand-in answer; a connection that died unnoticed must end some time.</summary>
    const int SendTimeout = 100;

    /// <summary>Seconds after which a server that has said nothing counts as gone: the player is waiting.</summary>
    const int Patience = 15;

    static readonly Wait ProgressPause = Wait.Seconds(0.03f);

    /// <summary>Seconds for a GET.</summary>
    public int timeOut = 30;

    public void Get(string url, string key, Completion completion, Action<float>? progress)
    {
        progress?.Invoke(0);
        Start(new WebRequest("GET", url) { Timeout = timeOut, Patience = Patience }, request =>
        {
            NetworkUtils.IsConnected = request.Succeeded;
            completion(key, request.Text, request.Error);
        });
    }

    public void Post(string url, string key, string data, Completion completion, Action<float>? progress) =>
        Send("POST", url, key, data, completion);

    public void Update(string url, string key, string data, Completion completion, Action<float>? progress) =>
        Send("PUT", url, key, data, completion);

    public void Delete(string url, string key, Completion completion, Action<float>? progress) =>
        Send("DELETE", url, key, "", completion);

    public void Download(string url, string key, string? data, DownloadCompletion completion, Action<float, string>? progress)
    {
        Utils.EventAsync(new StartCoroutineEvent(Follow(WebRequest.Get(url))));

        IEnumerator Follow(WebRequest request)
        {
            progress?.Invoke(0, key);
            request.Send();
            while (!request.IsDone)
            {
                yield return ProgressPause;
                progress?.Invoke(request.IsDone ? 1 : request.Progress, key);
            }
            completion(key, request.Bytes, request.Error);
        }
    }

    static void Send(string method, string url, string key, string data, Completion completion) =>
        Start(new(method, url) { Body = WebRequest.TextBody(data), Timeout = SendTimeout, Patience = Patience }, request =>
        {
            NetworkUtils.Instance.CheckInternetConnection(request.Succeeded);
            completion(key, request.Succeeded ? request.Text : null, request.Error);
        });

    static void Start(WebRequest request, Action<WebRequest> finished)
    {
        request.Finished += finished;
        request.Send();
    }
}
