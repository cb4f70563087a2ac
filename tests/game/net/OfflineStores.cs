using Lyr.Net;
using Lyr.Net.Interceptor;

namespace Quillon.Tests.Net;

/// <summary>Runs a test in a process of its own with the operations registered and an empty history.</summary>
static class OfflineStores
{
    public static ResponseInterceptor History => ResponseInterceptor.instance!;

    public static Opened Open()
    {
        var folder = new TempFolder();
        Device.DataFolder = folder.Path;
        NetContent.Register("");
        TransactionHolder.Initialize();
        _ = new ResponseInterceptor();
        return new Opened(folder);
    }

    public sealed class Opened(TempFolder folder) : IDisposable
    {
        public string Path => folder.Path;

        public void Dispose()
        {
            History.ForceSave();
            folder.Dispose();
        }
    }

    /// <summary>What the game would be answered without a connection.</summary>
    public static T? Offline<T>(Lyr.Net.Transactions.IBaseRequestDefination request) where T : class =>
        Json.TryRead(
            History.GetTransactionResponse($"{(GamePacketType)request.PacketType}", "", Json.Write(request)), typeof(T)) as T;
}
