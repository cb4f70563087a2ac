/*
 * Turns JSON into rows of controls on a screen. PrepareRecords checks its input and hands it to
 * FillRecords, which matches each element with a record of the pool and copies the template where
 * one is lacking. Fill then offers each plain value to the record's labels, images, timers and
 * conditions by key, and calls FillRecords again for lists within the record. When a timer
 * completes, the conditions on the start date and time are judged once more.
 */
using Lyr.Data;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Lyr.Engine.UI;

/// <summary>Makes and fills the records that show JSON data.</summary>
public sealed class JsonUIRecordsUpdater
{
    /// <summary>
    /// A missing template or pool is logged as an error. A missing pair is only printed, since
    /// JsonUIDataContainer.GetJsonData has already logged an error for it.
    /// </summary>
    public void PrepareRecords(JsonUIDataPair? pair, string name, JsonUIDataType type, JsonUIRecordTemplate? template,
        List<JsonUIRecordTemplate?>? objectsPool)
    {
        if (template == null || objectsPool is null)
        {
            Log.Error("DisplayRecordsHandler - Either recordTemplate or objectsPool is null !! "
                + $"Cant Fill records  for given jsonDataNode: {name}");
        }
        else if (pair is null)
        {
            Log.Print(
                $"DisplayRecordsHandler - JsonDataPair is null !! Cant Fill records for given jsonDataNode: {name}");
        }
        else FillRecords(pair.jsonDataNode, type, template, objectsPool);
    }

    /// <summary>
    /// Shows a record for each element of an array, or for one object. Records of the pool are used again, and those that are
    /// left over are hidden. The type is what the caller expects; the data's own shape decides.
    /// </summary>
    public void FillRecords(JToken? node, JsonUIDataType type, JsonUIRecordTemplate template,
        List<JsonUIRecordTemplate?> objectsPool)
    {
        if (node is null)
        {
            Log.Error("DisplayRecordsHandler - Display Data List is null !! Cant Fill records !!");
            return;
        }
        // An array gives one record per element, and anything else counts as a single element.
        // With three objects and a pool of five, records 0 to 2 are filled and 3 and 4 hidden; an
        // empty array hides the whole pool.
        JToken[] elements = node is JArray array ? [.. array] : [node];
        for (int i = 0; i < elements.Length; i++)
        {
            while (objectsPool.Count <= i) objectsPool.Add(null);
            // An element that is no object, such as a number or null, hides the record in its
            // slot. The slot itself stays, so that element i keeps belonging to pool entry i.
            if (elements[i] is not JObject element)
            {
                objectsPool[i].OrNull()?.Node.Active = false;
                continue;
            }
            // The slot is empty if it was just added or has so far met no object. The copy goes
            // under the template's own parent, beside the other rows.
            if (objectsPool[i] == null)
                objectsPool[i] = template.Node.Copy(template.Node.Parent).InChildren<JsonUIRecordTemplate>();
            objectsPool[i]!.Node.Active = true;
            Fill(objectsPool[i]!, element);
        }
        foreach (var surplus in objectsPool.Skip(elements.Length)) surplus.OrNull()?.Node.Active = false;
    }

    /// <summary>The picture of that name in the folder, or else the folder's default.</summary>
    public static Sprite? GetSprite(string folder, string name)
    {
        return Request(name) ?? Request("default");

        Sprite? Request(string picture)
        {
            Sprite? answer = null;
            // The answer counts only if the callback has run by the time EventAsync returns;
            // otherwise it is null and GetSprite goes on to the default, which may be null too.
            Utils.EventAsync(new LoadSpriteEvent(null, folder + picture, sprite => answer = sprite));
            return answer;
        }
    }

    void Fill(JsonUIRecordTemplate record, JObject element)
    {
        foreach (var (key, value) in element)
        {
            // Objects and arrays go to the sub-lists whose template has this key as its
            // jsonTagName: "items" with two objects fills two rows there. Each sub-list brings its
            // own pool, and without a match the value is passed over.
            if (value is JValue plain) Show(record, key, TextOf(plain));
            else
                foreach (var list in record.displaySubPrefabs)
                    if (list.displayRecordTemplate is { } template && template.jsonTagName == key)
                        FillRecords(value, JsonUIDataType.Class, template, list.objectsPool);
        }
        // Comes after the loop, so that the timers have been offered all plain values, whatever
        // the order of the keys.
        foreach (var timer in record.timerTextStruct) timer.SetTarget(onTimerCompletedCallback, record.Node);
    }

    static void Show(JsonUIRecordTemplate record, string key, string value)
    {
        foreach (var label in record.textComponents)
            if (label.Node.Name == key) label.Text = value;
        foreach (var (folder, images) in record.imageComponentsStructs)
            foreach (var image in images)
                if (image.Node.Name == key) image.Sprite = GetSprite(folder, value);
        foreach (var timer in record.timerTextStruct) timer.Take(key, value);
        Judge(record, key, value);
    }

    static void Judge(JsonUIRecordTemplate record, string key, string value)
    {
        foreach (var condition in record.recordBehaviours.behaviourConditionStruct) condition.IsJsonKeyMatches(key, value);
    }

    /// <summary>
    /// Strings lose their JSON quotes and null becomes empty text. Other values keep their JSON
    /// form, so a boolean reads "true" and not "True".
    /// </summary>
    static string TextOf(JValue value) => value.Type switch
    {
        JTokenType.String => (string)value!,
        JTokenType.Null => "",
        _ => value.ToString(Formatting.None),
    };

    // What begins or ends at this moment changes its look now.
    static void onTimerCompletedCallback(Node? record)
    {
        // The record may be gone by the time its timer completes; then there is nothing to judge.
        if (record.OrNull()?.InChildren<JsonUIRecordTemplate>() is not { } template) return;
        var now = UIBehaviourConditionStruct.Now;
        // Passes the present moment off as the record's start values. Going through Judge and not
        // Show leaves the labels with the dates from the data.
        Judge(template, "startDate", now.ToString(UIBehaviourConditionStruct.DatePattern));
        Judge(template, "startTime", now.ToString(UIBehaviourConditionStruct.TimePattern));
    }
}
