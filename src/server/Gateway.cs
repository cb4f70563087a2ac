using System.Diagnostics;

namespace Quillon.Server;

/// <summary>Takes a request's body to its operation and back. Every body gets an answer; refusals go into its status.</summary>
sealed class Gateway(ServerOptions options, Economy economy, Database database, Uploads uploads)
{
    static readonly TimeSpan AdPollTime = TimeSpan.FromMilliseconds(25);

    public async Task<string> Answer(string body, string host)
    {
        string answer = ServerCipher.TryOpenRequest(body, Now, out string? json) && Json.TryRead(json, out Envelope? envelope)
            ? await Answer(envelope, json, host)
            : Json.Write(Refuse(new Envelope(), new Refusal("The request cannot be read.", ResponseStatus.InvalidFormat)));
        return ServerCipher.SealAnswer(answer, Now);
    }

    /// <summary>
    /// Signs a player in, loads a menu and takes it all back. Code that runs for the first time is several times slower,
    /// and this way that happens while the game, which reads and writes the same records, is still showing its logo.
    /// </summary>
    public void Rehearse() => database.Pretend(() =>
    {
        IBaseRequestDefination[] requests =
        [
            new LoginRequest(), new GlobalConfigRequest(), new SongCollectionMetaRequest(), new SongsTabRequest(),
            new UserSongsProgressRequest(), new UserProfileRequest(), new SongsPriceDetailsRequest(), new LobbySongsRequest(),
            new StoreRequest(), new DecoImagesRequest(), new SongMasteryMedalConfigRequest(),
        ];
        string player = "";
        foreach (var request in requests)
        {
            (request.UserId, request.BuildVersion) = (player, int.MaxValue);
            string json = Json.Write(request);
            var operation = Operation.All[(Packet)request.PacketType];
            var call = NewCall(Json.Read<Envelope>(json), "");
            var (answer, _) = Run(operation, call, Json.Read(json, operation.RequestType));
            ServerCipher.SealAnswer(Json.Write(Json.Copy(answer)), Now);
            player = call.Loaded?.Id ?? player;
        }
    });

    /// <summary>So that the first player does not wait until the residents have played.</summary>
    public void WakeResidents() => database.Transaction(() =>
    {
        Residents.CatchUp(NewCall(new Envelope(), ""));
        return true;
    });

    DateTime Now => options.Clock.GetUtcNow().UtcDateTime;

    async Task<string> Answer(Envelope envelope, string json, string host)
    {
        if (Operation.All.GetValueOrDefault((Packet)envelope.packetType) is not { } operation
            || (operation.RequestType == typeof(Envelope) ? envelope : Json.TryRead(json, operation.RequestType))
                is not { } request)
            return Json.Write(Refuse(
                envelope, new Refusal("There is no such operation in this form.", ResponseStatus.InvalidFormat)));

        string? key = operation.Changes ? KeyOf(envelope, request) : null;
        try
        {
            return await RunPatiently(envelope, key, () => Run(operation, NewCall(envelope, host), request));
        }
        catch (Exception fault)
        {
            // Nothing has changed and nothing is remembered, so the game may try again.
            options.OnFault(fault);
            return Json.Write(Refuse(envelope, fault switch
            {
                StorageTrouble trouble when new Uri(host).IsLoopback => trouble,
                StorageTrouble trouble => new Refusal(SavingTrouble.Elsewhere, trouble.Status),
                _ => new Refusal(KnownRefusals.Fault, ResponseStatus.TimeOut),
            }));
        }
    }

    async Task<string> RunPatiently(Envelope envelope, string? key, Func<(IBaseResponseDefination Answer, string Player)> run)
    {
        long start = Stopwatch.GetTimestamp();
        while (true)
        {
            try
            {
                return Once(key, run);
            }
            catch (AdNotReported) when (Stopwatch.GetElapsedTime(start) < options.AdReportPatience)
            {
                await Task.Delay(AdPollTime);
            }
            catch (Refusal refusal) when (refusal is not StorageTrouble)
            {
                return Once(key, () => (Refuse(envelope, refusal), envelope.userId));
            }
        }
    }

    string Once(string? key, Func<(IBaseResponseDefination Answer, string Player)> run)
    {
        // A long answer is put into words after its turn at the database, so that nobody waits for that.
        if (key == null) return Json.Write(database.Transaction(run).Answer);

        // The effect and the memory of it are one transaction: a server that dies keeps both or neither.
        return database.Transaction(() =>
        {
            if (database.FirstAnswer(key) is { } first) return first;

            var (answer, player) = run();
            string json = Json.Write(answer);
            database.KeepAnswer(key, player, json);
            return json;
        });
    }

    Call NewCall(Envelope envelope, string host) => new(envelope, host, options, economy, database, uploads);

    (IBaseResponseDefination Answer, string Player) Run(Operation operation, Call call, object request)
    {
        var answer = operation.Run(call, request);
        if (operation.Changes && call.Loaded != null) database.Save(call.Loaded);

        answer.PacketType = call.Request.packetType;
        return (answer, call.Loaded?.Id ?? "");
    }

    /// <summary>
    /// What makes a request the same as an earlier one. A newcomer has no id yet and is known by device and name.
    /// </summary>
    static string? KeyOf(Envelope envelope, object request)
    {
        if (envelope.packetCounterId == 0) return null;

        string newcomer = request is LoginRequest login && string.IsNullOrEmpty(envelope.userId)
            ? $"{login.userDeviceInfo?.dvId}/{login.userName}"
            : "";
        string sender = TokenGenerator.ConvertStringTOHash($"{envelope.userId}/{newcomer}");
        return $"{envelope.packetType}/{envelope.packetCounterId}/{sender}";
    }

    static EmptyResponse Refuse(Envelope envelope, Refusal refusal) =>
        new() { packetType = envelope.packetType, status = refusal.Status, message = refusal.Message };
}
