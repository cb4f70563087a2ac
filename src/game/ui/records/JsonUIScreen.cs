using Lyr.Events;

namespace Lyr.Engine.UI;

/// <summary>Shows a record for each element of the data that it names, and again whenever that data changes.</summary>
public sealed class JsonUIScreen : Component
{
    public string jsonDataNodeName = "";

    /// <summary>Copied for each element; keep it hidden.</summary>
    public JsonUIRecordTemplate? displayRecordTemplate;

    readonly List<JsonUIRecordTemplate?> objectsPool = [];

    /// <summary>The records were filled before the clock knew the time, and what depends on it is wrong.</summary>
    bool lacksTime;

    public void FillRecords()
    {
        lacksTime = !TimeUtils.Instance.isTimeReceived;
        Utils.EventSync(new PrepareUIDisplayRecords(jsonDataNodeName, JsonUIDataType.Array, displayRecordTemplate, objectsPool));
    }

    // It goes on listening while it is hidden, so that it is up to date when it comes back.
    protected override void OnEnabled() => Utils.EM.AddListener<OnJsonDataPacketRecived>(OnDataReceived);

    protected override void OnStep()
    {
        if (lacksTime && TimeUtils.Instance.isTimeReceived) FillRecords();
    }

    protected override void OnDestroyed() => Utils.EM.RemoveListener<OnJsonDataPacketRecived>(OnDataReceived);

    void OnDataReceived(OnJsonDataPacketRecived notice)
    {
        Log.Print($"{notice.jsonDataNodeName} : {jsonDataNodeName}");
        if (notice.jsonDataNodeName == jsonDataNodeName) FillRecords();
    }
}
