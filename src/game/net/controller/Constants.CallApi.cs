using Lyr.Net.Transactions;

namespace Quillon;

public static partial class Constants
{
    /// <summary>
    /// The one road to the server. The callback hears the answer to this request and to no other. It may run before this
    /// returns (offline), later, or never. A visit report that repeats the last is dropped.
    /// </summary>
    public static void CallApi(IBaseRequestDefination request, Action<IBaseResponseDefination?>? callback = null)
    {
        string? screen = (request as UserSessionRequest)?.screen;
        if (screen is not null && screen == prereqtype)
        {
            callback?.Invoke(null);
            return;
        }
        Utils.EventAsync(new APIRequestEvent(request, callback));
        prereqtype = screen ?? "";
    }

    /// <summary>The same, for a caller that names the record that it expects.</summary>
    public static void CallApi<TAnswer>(IBaseRequestDefination request, Action<TAnswer?> callback)
        where TAnswer : class, IBaseResponseDefination => CallApi(request, answer => callback(answer as TAnswer));
}
