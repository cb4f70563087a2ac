using System.Globalization;
using Lyr.Engine;

namespace Lyr;

public enum UIBehaviourCondition
{
    None,
    Equals,
    GreaterThan,
    LessThan,
    Date_Equals = 10,
    Date_GreaterThan,
    Date_LessThan,
    Date_Equals_CurrentDate,
    TimeRemaining_Range = 20,
    TimeRemaining_Greater,
    TimeRemaining_Lessthan,
    NoCheckRequired = 90,
    CustomLogic = 100,
}

/// <summary>What a record's data changes about its looks.</summary>
public sealed class UIRecordBehaviour
{
    public List<UIBehaviourConditionStruct> behaviourConditionStruct = [];
}

/// <summary>A question to a record's data, and what the answer switches.</summary>
public sealed class UIBehaviourConditionStruct
{
    /// <summary>How the data writes a day, and a time of day in UTC.</summary>
    public const string DatePattern = "yyyy-MM-dd", TimePattern = "HH:mm 'GMT'";

    /// <summary>The keys that the condition needs, separated by commas. Two are a date and a time.</summary>
    public string jsonKey = "";

    public UIBehaviourCondition condition;

    /// <summary>What the value is compared with: a number, a date or "currentdate", minutes, or the name of a predicate.</summary>
    public string inspectorVal = "";

    public List<UIRecordBehaviourObjects> recordBehaviourObjects = [];

    string[]? jsonKeys;
    string[] jsonVals = [];
    int valuesRequired;

    /// <summary>
    /// The predicates of <see cref="UIBehaviourCondition.CustomLogic"/>, as "Type.Operation". Data can only name what is here.
    /// </summary>
    public static Dictionary<string, Func<string, bool>> Predicates { get; } = [];

    /// <summary>The server's time.</summary>
    internal static DateTime Now
    {
        get
        {
            DateTime now = default;
            Utils.EventAsync(new GetCurrentTimeEvent(time => now = time));
            return now;
        }
    }

    /// <summary>Takes the value if the condition needs it, and decides once all are there. Without keys it always does.</summary>
    public void IsJsonKeyMatches(string key, string value)
    {
        if (jsonKeys is null)
        {
            jsonKeys = jsonKey.Split(',', StringSplitOptions.RemoveEmptyEntries);
            jsonVals = new string[jsonKeys.Length];
            valuesRequired = jsonKeys.Length;
        }
        if (Array.IndexOf(jsonKeys, key) is >= 0 and var place)
        {
            jsonVals[place] = value;
            valuesRequired--;
        }
        if (valuesRequired > 0) return;
        SetConditionValue();
        valuesRequired = jsonKeys.Length;
    }

    void SetConditionValue()
    {
        if (condition == UIBehaviourCondition.None) return;
        string value = jsonVals is [var only] ? only : "";
        if (Decide(value) is not { } passed) return;
        foreach (var behaviour in recordBehaviourObjects) behaviour.ValidateBehaviour(passed, value);
    }

    /// <summary>Null if there is no such predicate.</summary>
    bool? Decide(string value) => condition switch
    {
        UIBehaviourCondition.Equals => value == inspectorVal,
        UIBehaviourCondition.GreaterThan => Compare(value) > 0,
        UIBehaviourCondition.LessThan => Compare(value) < 0,
        UIBehaviourCondition.Date_Equals => RecordDate(value) == Reference(),
        UIBehaviourCondition.Date_GreaterThan => RecordDate(value) > Reference(),
        UIBehaviourCondition.Date_LessThan => RecordDate(value) < Reference(),
        UIBehaviourCondition.Date_Equals_CurrentDate => RecordDate(value).Date == Reference().Date,
        UIBehaviourCondition.TimeRemaining_Range => inspectorVal.Split(',') is [var least, var most]
            && MinutesLeft(value) > Minutes(least) && MinutesLeft(value) < Minutes(most),
        UIBehaviourCondition.TimeRemaining_Greater => MinutesLeft(value) > Minutes(inspectorVal),
        UIBehaviourCondition.TimeRemaining_Lessthan => MinutesLeft(value) <= Minutes(inspectorVal),
        UIBehaviourCondition.NoCheckRequired => true,
        UIBehaviourCondition.CustomLogic => CustomLogic(value),
        _ => false,
    };

    // Values are 16 bits wide: a larger one is no number, and neither greater nor less than anything.
    long? Compare(string value) =>
        short.TryParse(value, CultureInfo.InvariantCulture, out short number)
            && int.TryParse(inspectorVal, CultureInfo.InvariantCulture, out int limit) ? (long)number - limit : null;

    DateTime RecordDate(string value) => jsonVals.Length > 1
        ? Utils.ParseDateTime(jsonVals[0], jsonVals[1], DatePattern, TimePattern) : ReadDate(value);

    DateTime Reference() =>
        inspectorVal.Equals("currentdate", StringComparison.OrdinalIgnoreCase) ? Now : ReadDate(inspectorVal);

    double MinutesLeft(string value) => (RecordDate(value) - Now).TotalMinutes;

    bool? CustomLogic(string value)
    {
        if (Predicates.TryGetValue(inspectorVal, out var predicate)) return predicate(value);
        Log.Error($"{nameof(UIBehaviourConditionStruct)} - Given type: {inspectorVal}, not found !!");
        return null;
    }

    static double Minutes(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int minutes) ? minutes : double.NaN;

    static DateTime ReadDate(string text)
    {
        const DateTimeStyles Universal = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        if (!DateTime.TryParse(text, CultureInfo.InvariantCulture, Universal, out var date))
            Log.Error($"{nameof(UIBehaviourConditionStruct)} - Error in DateTime parse of string: {text}");
        return date;
    }
}
