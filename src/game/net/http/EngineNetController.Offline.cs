using System.Diagnostics.CodeAnalysis;
using Lyr.Net.Interceptor;
using Lyr.Net.Transactions;
using Quillon;

namespace Lyr.Net;

// Answering without the server.
public abstract partial class EngineNetController<T>
{
    RequestInterceptor? requestInterceptor;
    ResponseInterceptor? responseInterceptor;

    /// <summary>Those whose callers wait until the queue has been sent, by the request's number.</summary>
    readonly Dictionary<int, Call> openCalls = [];

    public override void Release() => responseInterceptor?.ForceSave();

    public int GetSavedRequestCount() => requestInterceptor?.Count ?? 0;

    public string? GetSavedResponse(string transactionId, string? url, string? request)
    {
        CreateInterceptor();
        return responseInterceptor.GetTransactionResponse(transactionId, url, request);
    }

    /// <summary>While several GETs are running the file waits for the last of them.</summary>
    public void SaveResponse(string transactionId, string response, string? url, string? request)
    {
        CreateInterceptor();
        responseInterceptor.SaveResponse(transactionId, response, url, request, write: activeRequestCount < 2);
    }

    /// <summary>Opens the queue and the history, and from then on replays the queue whenever the connection returns.</summary>
    [MemberNotNull(nameof(requestInterceptor), nameof(responseInterceptor))]
    protected void CreateInterceptor()
    {
        if (requestInterceptor is not null && responseInterceptor is not null) return;
        requestInterceptor = new RequestInterceptor();
        responseInterceptor = new ResponseInterceptor();
        NetworkUtils.NetworkConnectionStatus += NetworkConnectionStatus;
        NetworkUtils.Resumed += NetworkConnectionStatus;
        NetworkConnectionStatus();
    }

    /// <summary>Queues the request if its operation allows it, and answers at once.</summary>
    /// <param name="wasSent">
    /// The answer was lost on its way. For all that is known here, it was that to a purchase, or to the link of an account.
    /// </param>
    /// <param name="refusal">What the server has said, if it could do nothing. Only a better answer stands in for it.</param>
    void HttpPostOffline(Call call, bool wasSent = false, string? error = "", string? refusal = null)
    {
        if (wasSent && NetworkUtils.OfflineReady
            && call is { IsCompleted: false, IsImportant: true, Transaction.IsQueueable: false })
        {
            // Only the server knows what it has done. The queue asks it again, by the request's number.
            int number = RequestInterceptor.NumberOf(call.Data!) ?? 0;
            if (!openCalls.ContainsKey(number)) SaveRequest(call);
            openCalls[number] = call;
            APIManager.instance?.EnableLoadingRequestUI(false);
            return;
        }
        if (call.Transaction.IsQueueable) SaveRequest(call);
        if (call.IsCompleted) return;

        var answer = SavedRecord(call) ?? ResponseOperator.Refusal();
        if (wasSent && answer.Status != ResponseStatus.Success && !call.Transaction.IsQueueable)
        {
            // A refusal would have the player pay twice. Asked again, the server knows the request by its number.
            hasLostAnswer = true;
            call.Complete("", error);
            return;
        }
        if (refusal is not null)
        {
            if (answer.Status != ResponseStatus.Success)
            {
                call.Complete(refusal, "");
                return;
            }
            SavingNotices.TellOfServer(TroubleIn(refusal));
        }
        answer.PacketType = (int)call.Transaction.PacketType;
        answer.IsOffline = true;
        call.Complete(Json.Write(answer), "");
    }

    void SaveRequest(Call call)
    {
        if (!NetworkUtils.OfflineReady || call.IsQueued) return;
        call.IsQueued = true;
        CreateInterceptor();
        if (call.Transaction.IsStackable) requestInterceptor.GetAndRemoveRequest(call.Id, call.Data!);
        requestInterceptor.EnqueueRequest(call.Url, call.Id, call.Data!, isPost: true);
    }

    IBaseResponseDefination? SavedRecord(Call call) => call.WaitsForServer ? null :
        Json.TryRead(GetSavedResponse(call.Id, call.Url, call.Data), call.Transaction.ResponseType) as IBaseResponseDefination;
}
