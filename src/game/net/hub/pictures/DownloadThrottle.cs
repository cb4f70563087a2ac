using System.Collections;

namespace Quillon;

/// <summary>Holds a download back while many are going, but never for long.</summary>
sealed class DownloadThrottle
{
    const int maxRequest = 5;
    const float maxWaitDuration = 2;

    readonly List<WebRequest> running = [];

    /// <summary>Sends the request when its turn has come, and waits for its end.</summary>
    public IEnumerator Send(WebRequest request)
    {
        for (float waited = 0; running.Count >= maxRequest && waited < maxWaitDuration; waited += Time.Delta) yield return null;

        // Not after the wait below: a routine ends with the screen that runs it, and the place would stay taken.
        running.Add(request);
        request.Finished += finished => running.Remove(finished);
        yield return request.Send();
    }
}
