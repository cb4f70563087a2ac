using System.Net.Http.Headers;
using System.Text;

namespace Kite;

/// <summary>
/// One HTTP or "file://" request: <c>yield return request.Send()</c>. It runs beside the main thread, and everything
/// but its progress changes only between frames.
/// </summary>
public class WebRequest(string method, string url) : IWaitable, IDisposable
{
    public const string TimedOut = "Request timeout";

    static readonly Lazy<HttpClient> Client = new(() => new HttpClient(new SocketsHttpHandler
    {
        Proxy = new ProxyBeyondLoopback(),
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(20),
    })
    { Timeout = System.Threading.Timeout.InfiniteTimeSpan });

    readonly CancellationTokenSource abort = new();
    Dictionary<string, string> answerHeaders = [];
    long loaded, expected;
    bool sent;

    /// <summary>Raised on the main thread when the request has ended, however it did.</summary>
    public event Action<WebRequest>? Finished;

    /// <summary>Lets tests cut or delay the connection: it is called off the main thread with the real way of sending.</summary>
    public static Func<WebRequest, Func<Task>, Task>? Interceptor { get; set; }

    public string Method => method;

    public string Url => url;

    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);

    public HttpContent? Body { get; set; }

    /// <summary>Seconds of the system's clock for the whole request; 0 waits for ever.</summary>
    public float Timeout { get; set; }

    /// <summary>Seconds until the answer has to begin, however long the rest may take; 0 waits for ever.</summary>
    public float Patience { get; set; }

    /// <summary>A longer answer is a failure: some never end, and would fill the memory.</summary>
    public long MostBytes { get; set; } = 1 << 30;

    public WebResult Result { get; private set; }

    public bool IsDone => Result != WebResult.InProgress;

    public bool Succeeded => Result == WebResult.Success;

    /// <summary>The HTTP status, or 0 without an answer.</summary>
    public int Status { get; private set; }

    /// <summary>Why it failed; <see cref="TimedOut"/> after a time-out.</summary>
    public string? Error { get; private set; }

    public byte[] Bytes { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');

    public long BytesLoaded => Volatile.Read(ref loaded);

    /// <summary>The share of the answer that has come, as far as its length is known.</summary>
    public float Progress => Succeeded ? 1 : expected > 0 ? Math.Min(1, (float)BytesLoaded / expected) : 0;

    public static WebRequest Get(string url, float timeout = 0) => new("GET", url) { Timeout = timeout };

    public static WebRequest Post(string url, HttpContent body, float timeout = 0) =>
        new("POST", url) { Body = body, Timeout = timeout };

    public static HttpContent TextBody(string text, string mediaType = "application/json") =>
        new StringContent(text, Encoding.UTF8, mediaType);

    public static HttpContent FormBody(IEnumerable<KeyValuePair<string, string>> fields) => new FormUrlEncodedContent(fields);

    public static HttpContent FileBody(string field, string fileName, byte[] bytes,
        string mediaType = "application/octet-stream") =>
        new MultipartFormDataContent
        {
            { new ByteArrayContent(bytes) { Headers = { ContentType = new MediaTypeHeaderValue(mediaType) } }, field, fileName },
        };

    public string? AnswerHeader(string name) => answerHeaders.GetValueOrDefault(name);

    public WebRequest Send()
    {
        if (sent) throw new InvalidOperationException($"{method} {url} was sent before.");
        sent = true;
        Background.Run(Exchange, task => Finish(task.Result));
        return this;
    }

    public void Abort()
    {
        if (IsDone) return;
        abort.Cancel();
        Finish(Unreached("Request aborted"));
    }

    public void Dispose() => Abort();

    /// <summary>Called off the main thread with a good answer; throws when the bytes are not what they should be.</summary>
    protected virtual void Decode(byte[] bytes) { }

    void Finish(Answer answer)
    {
        if (IsDone) return;
        (Result, Status, Error, Bytes, answerHeaders) =
            (answer.Result, answer.Status, answer.Error, answer.Bytes, answer.Headers);
        Finished?.Invoke(this);
    }

    async Task<Answer> Exchange()
    {
        var answer = new Answer();
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(abort.Token);
        if (Timeout > 0) limit.CancelAfter(TimeSpan.FromSeconds(Timeout));
        try
        {
            Func<Task> fetch = () => Fetch(answer, limit.Token);
            await (Interceptor?.Invoke(this, fetch) ?? fetch()).WaitAsync(limit.Token);
        }
        catch (Exception error)
        {
            string reason = limit.IsCancellationRequested || error is OperationCanceledException ? TimedOut : error.Message;
            return Unreached(reason);
        }

        // Nothing here asks for one: a hotel's login or a proxy's regret has come in place of whoever was asked.
        bool isPage = answer.Headers.GetValueOrDefault("Content-Type")?.StartsWith("text/html") == true;
        if (isPage) return Unreached("A web page has answered");
        return answer.Status >= 400 ? answer.Failed(WebResult.ProtocolError, $"HTTP {answer.Status}") : Decoded(answer);
    }

    static Answer Unreached(string reason) => new() { Result = WebResult.ConnectionError, Error = reason };

    Answer Decoded(Answer answer)
    {
        try
        {
            Decode(answer.Bytes);
            return answer;
        }
        catch (Exception error)
        {
            return answer.Failed(WebResult.DataError, error.Message);
        }
    }

    async Task Fetch(Answer answer, CancellationToken cancel)
    {
        var address = new Uri(url);
        if (address.IsFile)
        {
            answer.Status = File.Exists(address.LocalPath) ? 200 : 404;
            if (answer.Status == 200) answer.Bytes = await File.ReadAllBytesAsync(address.LocalPath, cancel);
            loaded = answer.Bytes.Length;
            return;
        }

        using var request = new HttpRequestMessage(new HttpMethod(method), address) { Content = Body };
        foreach (var (name, value) in Headers)
        {
            if (request.Headers.TryAddWithoutValidation(name, value) || Body is null) continue;
            Body.Headers.Remove(name);
            Body.Headers.TryAddWithoutValidation(name, value);
        }

        using var silence = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        if (Patience > 0) silence.CancelAfter(TimeSpan.FromSeconds(Patience));
        using var response = await Client.Value.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, silence.Token);
        answer.Status = (int)response.StatusCode;
        foreach (var (name, values) in response.Headers.NonValidated.Concat(response.Content.Headers.NonValidated))
            answer.Headers[name] = values.ToString();
        expected = response.Content.Headers.ContentLength ?? 0;
        answer.Bytes = await ReadAll(await response.Content.ReadAsStreamAsync(cancel), cancel);
    }

    async Task<byte[]> ReadAll(Stream stream, CancellationToken cancel)
    {
        // The announced length is only a hint: a server may claim anything.
        using var all = new MemoryStream((int)Math.Min(expected, 16 << 20));
        byte[] piece = new byte[32 << 10];
        for (int read; (read = await stream.ReadAsync(piece, cancel)) > 0;)
        {
            if (all.Length + read > MostBytes) throw new InvalidDataException($"The answer is longer than {MostBytes} bytes.");
            all.Write(piece, 0, read);
            Volatile.Write(ref loaded, all.Length);
        }
        return all.ToArray();
    }

    sealed class Answer
    {
        public WebResult Result = WebResult.Success;
        public int Status;
        public string? Error;
        public byte[] Bytes = [];
        public readonly Dictionary<string, string> Headers = new(StringComparer.OrdinalIgnoreCase);

        public Answer Failed(WebResult result, string error)
        {
            (Result, Error) = (result, error);
            return this;
        }
    }
}
