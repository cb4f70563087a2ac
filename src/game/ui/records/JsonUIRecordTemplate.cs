namespace Lyr.Engine.UI;

/// <summary>
/// A row of controls that gets its values from JSON: a control shows the value of the key that its node is named after.
/// </summary>
public sealed class JsonUIRecordTemplate : Component
{
    /// <summary>For a list within a record: the key that holds its elements.</summary>
    public string jsonTagName = "";

    public List<Label> textComponents = [];
    public List<TimerTextStruct> timerTextStruct = [];
    public List<ImageComponentsStruct> imageComponentsStructs = [];
    public List<DisplaySubRecord> displaySubPrefabs = [];
    public UIRecordBehaviour recordBehaviours = new();
}

/// <summary>Images that show the picture which is named by a value.</summary>
/// <param name="folderPath">Comes before the value. Its picture "default" stands in for missing ones.</param>
public sealed record ImageComponentsStruct(string folderPath, List<Image> imageComponents);

/// <summary>A list within a record.</summary>
public sealed class DisplaySubRecord
{
    public JsonUIRecordTemplate? displayRecordTemplate;
    public List<JsonUIRecordTemplate?> objectsPool = [];
}
