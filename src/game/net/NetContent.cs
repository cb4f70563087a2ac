/*
 * Registers the network layer's settings as factories under the names they are loaded by, and its
 * panels and APIManager as templates under their paths. It must run before AppNetController loads
 * NetConfig by its type name.
 */
using Lyr.Net.Transactions;
using Quillon;

namespace Lyr.Net;

/// <summary>The settings and templates of the network layer.</summary>
public static class NetContent
{
    /// <param name="configUrl">The one address that the game knows when it starts.</param>
    public static void Register(string configUrl)
    {
        Content.Register(nameof(NetConfig), () => new NetConfig { configURL = configUrl });
        // The connection test starts with the configuration's address; AppNetController.Apply sets
        // a runtime link once the server has answered.
        Content.Register(
            SavingSystemConfigSO.SAVING_SYSTEM_CONFIG_TAG, () => new SavingSystemConfigSO { connectionTesterLink = configUrl });
        Content.Register(
            TransactionHolder.AssetName, () => new TransactionHolder { transactionsObjects = TransactionTable.Build() });
        Content.Register(nameof(FetcherHolder), () => new FetcherHolder());
        Content.Register(OfflineDataConfig.AssetName, () => new OfflineDataConfig());
        Content.RegisterTemplate(SyncingPanel.TemplatePath, SyncingPanel.Build);
        Content.RegisterTemplate(OfflineModeIconPopup.TemplatePath, OfflineModeIconPopup.Build);
        Content.RegisterTemplate(APIManager.TemplatePath, APIManager.Build);
    }
}
