using System.Diagnostics.CodeAnalysis;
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

    /// <summary>
    /// The same, for a screen that only shows the answer: one that comes when the screen has been destroyed is dropped. What has
    /// to be kept or given back in any case asks without a screen.
    /// </summary>
    public static void CallApi<TAnswer>(this Component asker, IBaseRequestDefination request, Action<TAnswer?> callback)
        where TAnswer : class, IBaseResponseDefination => CallApi<TAnswer>(request, answer =>
        {
            if (asker != null) callback(answer);
        });

    extension([NotNullWhen(true)] IBaseResponseDefination? answer)
    {
        /// <summary>There is an answer, and it is no refusal.</summary>
        public bool Succeeded => answer is { HasResponseSucceeded: true };

        /// <summary>
        /// The same, from the server itself. Without a connection, answers come from memory. What is stored is newer: it knows
        /// what was played and collected since.
        /// </summary>
        public bool SucceededOnline => answer is { HasResponseSucceeded: true, IsOffline: false };
    }
}
