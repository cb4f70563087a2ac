/*
 * Checks how tables of tutorial rows become steps, which tables are refused, and how a tutorial
 * survives being saved. Table turns short strings into the JSON that TutorialJsonOperator reads,
 * and TutorialLoader is tried with a file of its own. A refusal shows as a null result together
 * with a logged error, which each test takes before it goes on.
 */
using Lyr;
using Lyr.Engine;

namespace Quillon.Tests;

public class TableTests
{
    /// <summary>Rows as "tutorial/step/kind/exit"; a star marks the first step.</summary>
    static string Table(params string[] rows) => Json.Write(rows.Select(row =>
    {
        string[] cells = row.Split('/');
        return new TutorialObject
        {
            TutorialID = cells[0],
            IsFirstStep = cells[1].EndsWith('*') ? "true" : "",
            Step = cells[1].TrimEnd('*'),
            ActionListenerType = cells[2],
            ExitStep = cells.ElementAtOrDefault(3) ?? "",
            Attributes = cells.ElementAtOrDefault(4) ?? "",
            TargetID = "A",
            Title = "3",
        };
    }));

    [Fact]
    public void A_table_becomes_steps() => Isolated.Run(() => BareGame.Play(() =>
    {
        var reader = TutorialJsonOperator.Instance;
        var steps = reader.GetSequence(Table("T/10/PauseAction", "T/1/PauseAction", "T/2*/PauseAction"))!.states;
        // The marked step leads although its row is the last, and 1 comes before 10 although its
        // row comes later.
        Assert.Equal(["2", "1", "10"], steps.Select(step => step.stateId));

        steps = reader.GetSequence(Table(
            "T/3*/TimerListener/9", "T/3/HighlightAction/5", "T/3/HighlightAction", "T/3/ButtonClickListener/5"))!.states;
        // Both highlight rows of the step are merged into one action with two targets.
        Assert.Equal(2, Assert.IsType<HighlightAction>(Assert.Single(Assert.Single(steps).actions)).targetIds.Count);
        // The step leaves for 5, so the button listener, which says 5 too, carries no exit of its
        // own, while the timer keeps its differing 9.
        Assert.Equal([("ButtonClickListener", ""), ("TimerListener", "9")],
            steps[0].listeners.Select(listener => (listener.name, listener.overrideStateId)));
        Assert.Equal("5", steps[0].exitStateId);

        // Rows of a second tutorial after the first are left out, not refused.
        Assert.Equal("2", reader.GetSequence(Table("T/1*/PauseAction", "U/2/PauseAction"))!.states.Single().stateId);
        // Keys match in any case, numbers and booleans pass for text, and nulls and unknown keys
        // do no harm.
        Assert.True(reader.GetSequence("""
            [{"tutorialid":1,"STEP":2,"isFirstStep":true,"EnableSkipButton":"tRuE","Title":null,
              "ActionListenerType":"PlaceObjectAction","Offset":null,"Attributes":null,"ExitStep":null,"Unknown":{}}]
            """)!.enableSkipButton);
    }));

    [Fact]
    public void A_table_that_is_wrong_anywhere_is_not_begun() => Isolated.Run(() => BareGame.Play(() =>
    {
        // Among these are a table with no first step, one with no tutorial id, an unknown kind,
        // rows of T that are interrupted by U, an attribute without a colon, and a key given twice
        // in different case.
        string[] wrong =
        [
            "{}", "[", "[]", Table("T/1/PauseAction"), Table("/1*/PauseAction"), Table("T/1*/Pause"),
            Table("T/1*/PauseAction", "U/2/PauseAction", "T/3/PauseAction"), Table("T/1*/SwitchUIScreenAction"),
            Table("T/1*/KeyCodeListener"), Table("T/1*/ApplyTextAction//a"), Table("T/1*/ApplyTextAction//a:b,A:c"),
            Table("T/1*/ApplyTextAction//a:f(1,2)"),
        ];
        foreach (string text in wrong)
        {
            Assert.Null(TutorialJsonOperator.Instance.GetSequence(text));
            BareGame.TakeError("cannot be read");
        }
        // The value f(1,2), refused above under the key "a", is accepted under childName, comma
        // included.
        Assert.NotNull(TutorialJsonOperator.Instance.GetSequence(Table("T/1*/ApplyTextAction//x:y,childName:f(1,2)")));
    }));

    [Fact]
    public void A_saved_tutorial_comes_back_and_can_name_no_other_class() => Isolated.Run(() => BareGame.Play(() =>
    {
        string file = Path.Combine(Device.DataFolder, "saved.json");
        var message = new MessageAction { title = "Hi", anchorPosition = MessageBoxPosition.Left };
        TutorialLoader.Save(file, new() { states = [new() { stateId = "1", actions = [message] }] });
        string text = File.ReadAllText(file);

        var action = Assert.IsType<MessageAction>(TutorialLoader.LoadFromText(text)!.states[0].actions[0]);
        Assert.Equal(("Hi", MessageBoxPosition.Left), (action.title, action.anchorPosition));

        // The saved text names the class of each action, so a name that is not one of the
        // tutorial's own has to give null rather than an object.
        Assert.Null(TutorialLoader.LoadFromText(text.Replace("\"MessageAction\"", "\"System.IO.FileInfo, System.Runtime\"")));
        BareGame.TakeError("cannot be read");
    }));
}
