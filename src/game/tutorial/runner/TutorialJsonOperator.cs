/*
 * Parses a JSON table in GetSequence, orders its rows in SortRows and folds them in FillData into
 * steps that hold actions and listeners. The folding is a single pass that compares a row only
 * with what came just before it, so it depends on that order. The helpers report bad content by
 * throwing, and GetSequence turns those exceptions into a log line and null. The map of kinds also
 * limits which type names TutorialLoader accepts in a saved sequence.
 */
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Quillon;

namespace Lyr.Engine;

/// <summary>Turns a tutorial's table, a JSON array of rows, into its steps.</summary>
public sealed partial class TutorialJsonOperator : SingleTon<TutorialJsonOperator>
{
    /// <summary>What a row can make, by the name that it gives.</summary>
    internal static readonly Dictionary<string, Type> ActionListnerMap = new[]
    {
        typeof(ApplyTextAction), typeof(EnableTargetAction), typeof(HighlightAction), typeof(HighlightChildAction),
        typeof(MessageAction), typeof(PauseAction), typeof(PlaceObjectAction), typeof(SwitchSceneAction),
        typeof(SwitchUIScreenAction), typeof(ButtonClickListener), typeof(EndActionListener), typeof(KeyCodeListener),
        typeof(SceneChangedListener), typeof(SwipeListener), typeof(TapListener), typeof(Target3DClickListener),
        typeof(TimerListener), typeof(UITargetClickListener), typeof(WaitForEventEndListener),
        typeof(ButtonChildClickListener), typeof(TargetScrollAction),
    }.ToDictionary(kind => kind.Name);

    /// <summary>The tutorial that begins last in the table; none when the table is empty or wrong anywhere.</summary>
    public TutorialSequence? GetSequence(string? text)
    {
        if (!text.HasValue()) return null;
        try
        {
            return FillData(SortRows(Json.Read<List<TutorialObject>>(text)));
        }
        catch (Exception error) when (error is JsonException or FormatException or ArgumentException or OverflowException)
        {
            Log.Error($"A tutorial's table cannot be read: {error.Message}");
            return null;
        }
    }

    protected override void OnWake() => Node.KeepAcrossScenes();

    /// <summary>The entry step first, then step by step as texts; within a step, kind by kind.</summary>
    static IEnumerable<TutorialObject> SortRows(List<TutorialObject> rows)
    {
        string entry = rows.Find(row => TutorialManager.StringToBool(row.IsFirstStep))?.Step
            ?? throw new FormatException("no row is marked as the first step.");
        // Ordinal order puts step "10" before "2"; the runner needs only the first step in its
        // place and finds later ones by id. Sorting by kind brings a step's rows of one kind
        // together, and the stable sort keeps their table order.
        return rows.OrderBy(row => row.Step != entry).ThenBy(row => row.Step, StringComparer.Ordinal)
            .ThenBy(row => row.ActionListenerType, StringComparer.Ordinal);
    }

    static TutorialSequence FillData(IEnumerable<TutorialObject> rows)
    {
        Dictionary<string, TutorialSequence> begun = [];
        string tutorial = "";
        TutorialState? state = null;
        TutorialAction? current = null;
        foreach (var row in rows)
        {
            if (row.TutorialID == "") throw new FormatException("a row belongs to no tutorial.");
            if (row.TutorialID != tutorial)
            {
                tutorial = row.TutorialID;
                // Rows are not sorted by tutorial, so one that resumes after another makes Add
                // throw, which rejects the table. The skip setting comes from the tutorial's first
                // sorted row.
                begun.Add(tutorial, new() { enableSkipButton = TutorialManager.StringToBool(row.EnableSkipButton) });
                state = null;
            }
            if (state is null || row.Step != state.stateId)
            {
                // The exit is that of the step's first sorted row: with ApplyTextAction and
                // TapListener, the former's ExitStep counts.
                state = new() { stateId = row.Step, exitStateId = row.ExitStep };
                begun[tutorial].states.Add(state);
                current = null;
            }
            // Neighbouring rows of one kind share a single object, which Fill receives once per
            // row.
            if (row.ActionListenerType != current?.name) AddTo(state, current = Make(row.ActionListenerType), row.ExitStep);
            current!.Fill(row, BreakIntoAttributes(row.Attributes));
        }
        return begun[tutorial];
    }

    static TutorialAction Make(string kind)
    {
        if (!ActionListnerMap.TryGetValue(kind, out var type)) throw new FormatException($"there is no kind \"{kind}\".");
        var made = (TutorialAction)Activator.CreateInstance(type)!;
        made.name = kind;
        return made;
    }

    static void AddTo(TutorialState state, TutorialAction made, string exit)
    {
        if (made is EndActionListener listener)
        {
            state.listeners.Add(listener);
            // Only the first row of a listener's kind gets here, so the exits of its further rows
            // have no effect.
            if (exit != state.exitStateId) listener.overrideStateId = exit;
        }
        else
        {
            state.actions.Add((BaseAction)made);
        }
    }

    /// <summary>Cuts "key:value,key:value"; later values may hold commas in brackets.</summary>
    static Dictionary<string, string> BreakIntoAttributes(string text)
    {
        Dictionary<string, string> attributes = [];
        if (text == "") return attributes;
        foreach (string pair in Separator().Split(text))
        {
            if (pair.Split(':') is not [var key, var value, ..]) throw new FormatException($"\"{pair}\" is no attribute.");
            // Keys that differ only in case collide here, and the ArgumentException rejects the
            // table.
            attributes.Add(key.ToLowerInvariant(), value);
        }
        return attributes;
    }

    /// <summary>
    /// A comma in brackets is spared only when another comma comes before the brackets:
    /// "a:1,b:(2,3)" gives "a:1" and "b:(2,3)", but "b:(2,3)" alone is cut into "b:(2" and "3)".
    /// </summary>
    [GeneratedRegex(@"(?<!,[^(]+\([^)]+),")]
    private static partial Regex Separator();
}
