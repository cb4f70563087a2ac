/*
 * Answers each HTTP request, from the check of the visitor to the last byte of the body.
 * ProcessRequestAsync turns away whatever Visitors does not take for a game, then hands GET and
 * HEAD to Get and POST to Post. Get tries fixed addresses, then account lists, then files, and
 * last the drawn pictures, while Post matches the whole path and passes the body to the gateway,
 * the uploads or the account services. Errors in reading a body become a status here, and other
 * faults are reported and thrown on.
 */
using System.Text;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Quillon.Server;

/// <summary>What the server offers under each address.</summary>
sealed class Routes(ServerOptions options, string content, Economy economy, Database database, Uploads uploads, Gateway gateway)
    : IHttpApplication<HttpContext>
{
    /// <summary>
    /// 1,048,576 bytes, applied by ReadText only. Forms and uploads do not pass through it.
    /// </summary>
    const int LargestOperation = 1 << 20;

    readonly AccountServices accounts = new(database);

    public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    public void DisposeContext(HttpContext context, Exception? exception) { }

    public async Task ProcessRequestAsync(HttpContext context)
    {
        var (request, response) = (context.Request, context.Response);
        // "/config/" thus equals "/config", and a bare "/" becomes the empty path that Get answers
        // with the About text.
        string path = request.Path.Value?.TrimEnd('/') ?? "";
        string host = $"http://{request.Host}";
        // The first catch also gets BadHttpRequestException, which is an IOException and brings
        // its own status, such as 413 for a body too long; the rest become 400. Once the response
        // has started, its status can no longer change.
        try
        {
            if (!Visitors.IsGame(context)) response.StatusCode = StatusCodes.Status403Forbidden;
            else if (HttpMethods.IsPost(request.Method)) await Post(context, path, host);
            else if (HttpMethods.IsGet(request.Method) || HttpMethods.IsHead(request.Method))
                await Get(response, path, host, request.Query["language"]);
            else response.StatusCode = StatusCodes.Status405MethodNotAllowed;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or OperationCanceledException)
        {
            // A body that is too long, malformed or cut off, or a game that has gone.
            if (!response.HasStarted)
                response.StatusCode = (error as BadHttpRequestException)?.StatusCode ?? StatusCodes.Status400BadRequest;
        }
        catch (Exception fault)
        {
            options.OnFault(fault);
            throw;
        }
    }

    Task Get(HttpResponse response, string path, string host, string? language)
    {
        var now = options.Clock.GetUtcNow();
        // The first three cases answer at once. The others only put a file's path in place of the
        // address and go on to the search below.
        switch (path)
        {
            case "/config":
                var configuration = economy.Configuration(host);
                options.Configure?.Invoke(configuration);
                return Send(response, Json.Write(configuration), "application/json");
            case "/fetchTime":
                return Send(response, ServerCipher.SealTime(now));
            case "/seconds":
                return Send(response, $"{now.ToUnixTimeSeconds()}");
            case "" or "/about":
                path = "/texts/About.txt";
                break;
            case "/Games/Quillon/Ads/versionControl_v5.json":
                path = "/economy/ads.json";
                break;
        }

        // The path starts with a slash, so the first piece is empty. Where nothing is known the
        // search goes on, which is how an address like /accounts/ID.png reaches Pictures.
        if (path.Split('/') is ["", "accounts", var service, .. var rest])
        {
            object? known = rest is [] ? accounts.AccountsAt(service) : rest is ["records"] ? accounts.RecordsAt(service) : null;
            if (known is not null) return Send(response, Json.Write(known), "application/json");
        }
        // Only picture addresses look into the data folder. A log's address is sought in the
        // content folder instead.
        string folder = path.StartsWith(Uploads.PicturePath) ? options.DataFolder : content;
        if ((ContentFiles.FindTranslated(folder, path, language) ?? ContentFiles.Find(folder, path)) is { } file)
        {
            response.ContentType = ContentFiles.TypeOf(file.Name);
            response.ContentLength = file.Length;
            return SendFile(response, file);
        }
        // The first drawer that does not return null wins, so the order decides if two know the
        // same address.
        byte[]? picture = Pictures.Artist(path) ?? Drawings.Draw(path, content) ?? EventPictures.Draw(path, content);
        return picture is null ? NotFound(response) : Send(response, picture, "image/png");
    }

    async Task Post(HttpContext context, string path, string host)
    {
        // A pattern fixes the number of pieces too, so a path with one piece more ends in the
        // default case.
        switch (path.Split('/'))
        {
            case ["", "processRequest"]:
                await Send(context.Response, await gateway.Answer(await ReadText(context), host));
                break;
            case ["", "AWSFileUpload", "Quillon", "uploadimage", "token", var player]:
                await Upload(context, host, player, uploads.KeepPicture);
                break;
            case ["", "AWSFileUpload", "Ostravi", "uploadLogFile", var player]:
                await Upload(context, host, player, uploads.KeepLog);
                break;
            case ["", "accounts", var service] when context.Request.HasFormContentType:
                string? name = (await context.Request.ReadFormAsync())["name"];
                // The name may be null here, and no account means 404 rather than an empty answer.
                if (accounts.Open(service, name) is not { } account) goto default;
                await Send(context.Response, Json.Write(account), "application/json");
                break;
            case ["", "accounts", var service, "records"]:
                // Keep runs only if the text could be read. Either failure is answered with false
                // and status 200.
                bool isKept = Json.TryRead(await ReadText(context), out NetworkRecord? record) && accounts.Keep(service, record);
                await Send(context.Response, Json.Write(isKept), "application/json");
                break;
            default:
                await NotFound(context.Response);
                break;
        }
    }

    static async Task<string> ReadText(HttpContext context)
    {
        // Must come before the first read, as the limit is fixed once reading has begun.
        context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = LargestOperation;
        using var reader = new StreamReader(context.Request.Body);
        return await reader.ReadToEndAsync();
    }

    async Task Upload(HttpContext context, string host, string playerId, Func<HttpRequest, Card, Task<string?>> keep)
    {
        // The transaction covers only the lookup, so it is not held open while a slow upload comes
        // in.
        var player = database.Transaction(() => database.CardOf(playerId));
        string? path = player == null ? null : await keep(context.Request, player);
        // Games learn of a failure from status 1 in the answer, as the HTTP status stays 200.
        var answer = path == null ? new GetDpResponse { status = 1 } : new GetDpResponse { URl = host + path };
        await Send(context.Response, Json.Write(answer), "application/json");
    }

    static Task Send(HttpResponse response, string text, string type = "text/plain; charset=utf-8") =>
        Send(response, Encoding.UTF8.GetBytes(text), type);

    static async Task Send(HttpResponse response, byte[] body, string type)
    {
        // Headers go out with the first write, so they are set before it. The length counts bytes,
        // not characters: "é" is two.
        response.ContentType = type;
        response.ContentLength = body.Length;
        await response.Body.WriteAsync(body);
    }

    static async Task SendFile(HttpResponse response, FileInfo file)
    {
        await using var stream = file.OpenRead();
        await stream.CopyToAsync(response.Body);
    }

    static Task NotFound(HttpResponse response)
    {
        response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }
}
