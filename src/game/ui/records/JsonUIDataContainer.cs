using Lyr.Events;
using Newtonsoft.Json.Linq;

namespace Lyr.Engine.UI;

public enum JsonUIDataType { Class, Array }

/// <summary>A piece of data under the name by which screens ask for it.</summary>
public sealed class JsonUIDataPair(string name, JToken node)
{
    public string jsonDataNodeName = name;
    public JToken jsonDataNode = node;
}

/// <summary>
/// Keeps JSON data for screens that draw it without code of their own: each <see cref="JsonUIScreen"/> names the data that it
/// shows. Make one where the data arrives, and keep it as long as its screens.
/// </summary>
public sealed class JsonUIDataContainer
{
    const string JsonDataNodePrefix = "JsonDataType_";

    readonly List<JsonUIDataPair> jsonDataPairs = [];
    readonly JsonUIRecordsUpdater displayRecordsUpdater = new();

    public JsonUIDataContainer()
    {
        Utils.EM.AddListener<GetJsonDataOfPacketType>(OnGetJsonDataOfPacketType);
        Utils.EM.AddListener<PrepareUIDisplayRecords>(OnPrepareUIDisplayRecords);
    }

    /// <summary>
    /// Stores each member of the text's object under its name. Only the last is announced, so send what belongs to several
    /// screens in several texts.
    /// </summary>
    public void AddJsonData(string text)
    {
        if (Quillon.Json.Tree(text) is not { } root)
        {
            Log.Error("No JSON object to show records of.");
            return;
        }
        string last = "";
        foreach (var (name, node) in root)
        {
            if (jsonDataPairs.Find(known => known.jsonDataNodeName == name) is { } pair) pair.jsonDataNode = node!;
            else jsonDataPairs.Add(new(name, node!));
            last = name;
        }
        Utils.EventSync(new OnJsonDataPacketRecived(last.Replace(JsonDataNodePrefix, "")));
    }

    public JsonUIDataPair? GetJsonData(string name)
    {
        var pair = jsonDataPairs.Find(known => known.jsonDataNodeName == name);
        if (pair is null) Log.Error($"JsonDataPairsManager - GetJsonData, no data exists for given jsonDataType: {name}");
        return pair;
    }

    void OnGetJsonDataOfPacketType(GetJsonDataOfPacketType request) => request.callback(GetJsonData(request.jsonDataNodeName));

    void OnPrepareUIDisplayRecords(PrepareUIDisplayRecords request) => displayRecordsUpdater.PrepareRecords(
        GetJsonData(request.jsonDataNodeName), request.jsonDataNodeName, request.jsonDataType, request.template,
        request.objectsPool);
}
