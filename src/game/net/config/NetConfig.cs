using Quillon;

/// <summary>Where the game finds its server. It starts out knowing only the configuration's address.</summary>
public sealed class NetConfig
{
    public enum Datamodel
    {
        /// <summary>No server and no encryption: a few canned answers.</summary>
        Local,

        Global,
    }

    public string configURL = "";
    public Datamodel Datamode = Datamodel.Global;
    public int clientVersion = 110;
    public string token = SharedSettings.Current.token;

    /// <summary>The node in use; empty until the configuration has come.</summary>
    public string baseUrl = "";

    /// <summary>All nodes, in the configuration's order.</summary>
    public List<string> _baseUrl = [];

    /// <summary>Where visits and installs are reported; empty for the node in use.</summary>
    public string analyticsURL = "";

    /// <summary>Where potential issues are reported; empty for the node in use.</summary>
    public string potentialURL = "";
}
