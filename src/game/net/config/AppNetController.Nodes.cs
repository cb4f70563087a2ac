using System.Collections;
using Lyr;
using Lyr.GameEvents;

namespace Quillon;

// Choosing the node: the first that tells the time, in an order that is random for each device and then kept.
public sealed partial class AppNetController
{
    const string NodeOrderKey = "NodeOderExecution";

    /// <summary>The order has one digit for each node.</summary>
    const int MostNodes = 10;

    /// <summary>Requests made during the test. The node in use may be a silent one until it ends.</summary>
    readonly List<RequestDetails> waitingForNode = [];

    /// <summary>Where in the order the node stands that is being tested or used.</summary>
    int NodeIncrementcount = -1;

    string nodeOrder = "";
    IEnumerator? nodeTest;

    protected override bool IsStartingUp => nodeTest is not null || !IsRemoteUrlFetched;

    static string TimeAddressOf(string node) => node.Replace("/processRequest", "/fetchTime");

    string NodeAt(int position) => config._baseUrl[nodeOrder[position] - '0'];

    void ConfigureNodeExecution(List<string> nodes)
    {
        config._baseUrl = [.. nodes.Take(MostNodes)];
        Constants.NumberOfNodes = config._baseUrl.Count;

        char[] digits = "0123456789"[..Constants.NumberOfNodes].ToCharArray();
        nodeOrder = Prefs.GetText(NodeOrderKey);
        if (!nodeOrder.Order().SequenceEqual(digits))
        {
            Utils.Shuffle(digits);
            Prefs.SetText(NodeOrderKey, nodeOrder = new string(digits));
        }
        Log.Print($"Order is @#@ --- {nodeOrder}", LogFilter.Network);

        if (nodeTest is not null) Utils.EventAsync(new StopCoroutineEvent(nodeTest));
        Run(nodeTest = Node_PingTest());
    }

    IEnumerator Node_PingTest()
    {
        for (int position = 0; position < nodeOrder.Length; position++)
        {
            NodeIncrementcount = position;
            var ping = NetworkUtils.AskTheTime(TimeAddressOf(NodeAt(position)) + "/");
            yield return ping;
            if (ping.Succeeded)
            {
                config.baseUrl = NodeAt(position);
                Log.Print($"Connecting to Server Node : {config.baseUrl} ---> {nodeOrder[position]}", LogFilter.Network);
                EndNodeTest(() => NetworkUtils.GetGlobalTime_SuccessResponse(ping));
                yield break;
            }
            Log.Print($"Error {ping.Error}", LogFilter.Network);
        }
        EndNodeTest(NetworkUtils.GetGlobalTime_ErrorResponse);
    }

    void EndNodeTest(Action setClock)
    {
        nodeTest = null;
        RequestDetails[] waiting = [.. waitingForNode];
        waitingForNode.Clear();
        setClock();
        foreach (var details in waiting) CallAPi(details);
    }
}
