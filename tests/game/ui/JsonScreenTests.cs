/*
 * Checks that lists of records fill themselves from JSON and that conditions on the data change
 * what is shown. Shop builds a hidden template, a JsonUIScreen copies it for each element of the
 * "shops" array, and JsonUIDataContainer brings the data in. Deliver then has to run before a test
 * looks at the records. SetClock fixes the game's time at Now, against which dates in the data are
 * judged. The last test leaves screens out and runs a table of conditions directly on one button
 * at a time.
 */
using Lyr;
using Lyr.Engine;
using Lyr.Engine.UI;
using Condition = Lyr.UIBehaviourCondition;

namespace Quillon.Tests.UI;

/// <summary>Lists that are filled from JSON without code of their own.</summary>
public class JsonScreenTests
{
    /// <summary>
    /// Dates in the tests are chosen around this moment, so changing it changes the expected
    /// outcomes.
    /// </summary>
    static readonly DateTime Now = new(2030, 5, 17, 14, 30, 0);

    /// <summary>
    /// Hands over seconds since the Unix epoch, so Now counts as UTC and agrees with the GMT times
    /// in the data.
    /// </summary>
    static void SetClock() => TimeUtils.Instance.setTimeData((Now - DateTime.UnixEpoch).TotalSeconds);

    /// <summary>Does what a scene's handler does in as many frames.</summary>
    static void Deliver()
    {
        for (int frame = 0; frame < 30; frame++) Utils.EM.Update();
    }

    /// <summary>
    /// The name of the node is also the JSON key whose value the label shows, as with "name" and
    /// "label"; the image under "sign" is matched the same way.
    /// </summary>
    static Label Words(Node parent, string name) => parent.AddChild(name).Add<Label>();

    /// <summary>A shop with its name, its sign and its goods; "open" is written on it from the hour on that the data tells.</summary>
    static JsonUIRecordTemplate Shop(Node list)
    {
        // The template stays in the list as child 0 and is inactive, so records begin at child 1
        // and a search for active shops passes over it.
        var row = new Node("Shop", list) { Active = false };
        // A template within the template: "goods" is an array inside each shop, and its records go
        // under the node Goods, again from child 1 on.
        var good = row.AddChild("Goods").AddChild("Good").Add(new JsonUIRecordTemplate { jsonTagName = "goods" });
        good.Node.Active = false;
        good.textComponents.Add(Words(good.Node, "label"));
        return row.Add(new JsonUIRecordTemplate
        {
            textComponents = [Words(row, "name")],
            imageComponentsStructs = [new("signs/", [row.AddChild("sign").Add<Image>()])],
            displaySubPrefabs = [new() { displayRecordTemplate = good }],
            timerTextStruct =
            [
                new()
                {
                    // Names and patterns belong together by position: the first key is read as a
                    // date, the second as a time, and both make one moment.
                    keyNames = ["startDate", "startTime"],
                    dateTimePatterns = [UIBehaviourConditionStruct.DatePattern, UIBehaviourConditionStruct.TimePattern],
                },
            ],
            recordBehaviours = new()
            {
                behaviourConditionStruct =
                [
                    new()
                    {
                        // Both keys are joined into one moment and compared with the clock. A
                        // start later than now meets the condition and gives the first text,
                        // "closed"; otherwise the second, "open", is shown.
                        jsonKey = "startDate,startTime",
                        condition = Condition.Date_GreaterThan,
                        inspectorVal = "currentDate",
                        recordBehaviourObjects =
                        [
                            new()
                            {
                                behaviourType = UIBehaviourType.SetText,
                                behaviour_Texts = [new(Words(row, "state"), "closed", "open")],
                            },
                        ],
                    },
                ],
            },
        });
    }

    [Fact]
    public void Each_element_gets_a_record_and_later_data_uses_the_records_again() => Isolated.Run(() => BareGame.Play(() =>
    {
        SetClock();
        List<TimerComponentEvent> timers = [];
        Utils.EM.AddListener<TimerComponentEvent>(timers.Add);
        var (plain, fish) = (new Sprite(Texture.Glow), new Sprite(Texture.Glow));
        // Stands in for a sign that has no picture: "ship" is not registered, so Bob gets this
        // one.
        Content.Register("signs/default", () => plain);
        Content.Register("signs/fish", () => fish);

        var list = new Node("Shops");
        list.Add(new JsonUIScreen { jsonDataNodeName = "shops", displayRecordTemplate = Shop(list) });
        var data = new JsonUIDataContainer();
        data.AddJsonData("""
            { "other": [], "shops": [
                { "name": "Ann", "sign": "fish", "startDate": "2030-05-18", "startTime": "13:30 GMT", "goods": [{"label": 7}] },
                { "name": "Bob", "sign": "ship", "startDate": "2030-05-18", "startTime": "15:30 GMT" },
                { "name": "Cid", "startDate": "2030-05-17", "startTime": "14:00 GMT" } ] }
            """);
        Deliver();
        Assert.Equal(["Ann closed", "Bob closed", "Cid open"], Shown());
        Assert.Equal("7", list.Child(1).Find("Goods")!.Child(1).InChildren<Label>()!.Text);
        Assert.Equal([fish, plain], new[] { 1, 2 }.Select(shop => list.Child(shop).Find("sign")!.Get<Image>()!.Sprite));
        // At 14:30 on the 17th, Ann's start is 23 hours ahead and is counted down, while Bob's is
        // 25 hours ahead and is shown as a date. Cid's has passed and counts as remaining time.
        Assert.Equal([TimerType.remainingTime, TimerType.targetTime, TimerType.remainingTime],
            timers.Select(timer => timer.timerComponent.timerType));

        // When a countdown ends, the record is judged by that moment.
        timers[0].onTimerCompleted!(timers[0].callBackGameobject);
        Assert.Equal("Ann open", Shown()[0]);

        var first = list.Child(1);
        // After three shops, one element leaves one record active, and five then need two new
        // ones. That makes six children with the template, and child 1 is still the same node.
        foreach (int count in (int[])[1, 5])
        {
            data.AddJsonData($$"""{ "shops": [{{string.Join(',', Enumerable.Repeat("{\"name\":\"New\"}", count))}}] }""");
            Deliver();
            Assert.Equal(count, Shown().Length);
        }
        Assert.Equal((first, 6), (list.Child(1), list.ChildCount));

        string[] Shown() => [.. list.Children.Where(shop => shop.Active)
            .Select(shop => $"{shop.Find("name")!.Get<Label>()!.Text} {shop.Find("state")!.Get<Label>()!.Text}")];
    }));

    [Fact]
    public void What_depends_on_the_time_is_right_as_soon_as_it_is_known() => Isolated.Run(() => BareGame.Play(() =>
    {
        var list = new Node("Shops");
        list.Add(new JsonUIScreen { jsonDataNodeName = "shops", displayRecordTemplate = Shop(list) });
        new JsonUIDataContainer().AddJsonData("""
            { "shops": [{ "startDate": "2030-05-17", "startTime": "14:00 GMT" }, { "startDate": "2030-05-17", "startTime": "14:31 GMT" }] }
            """);
        // The clock has not been set yet, so even the shop whose start lies before Now has to read
        // "closed".
        Pass(1);
        Assert.Equal("closed, closed", States());
        SetClock();
        Pass(1);
        Assert.Equal("open, closed", States());
        // The second shop starts 60 seconds after Now, so it must open by itself within this time,
        // with no new data.
        Pass(62);
        Assert.Equal("open, open", States());

        static void Pass(int seconds)
        {
            // Goes second by second, so that events raised along the way are delivered in between
            // and not all at the end.
            for (; seconds > 0; seconds--)
            {
                Headless.StepSeconds(1);
                Deliver();
            }
        }

        string States() => string.Join(", ", new[] { 1, 2 }.Select(shop => list.Child(shop).Find("state")!.Get<Label>()!.Text));
    }));

    /// <summary>
    /// The value comes from the data and is the left side: 301 is greater than the operand 300.
    /// Remaining times are in minutes from 14:30, so 14:45 is 15 and lies in 10,20. 14:50 is
    /// exactly 20: outside that range, not greater than 20, yet accepted by TimeRemaining_Lessthan.
    /// Text that is no number, such as "few", fails the comparison. An outcome of null means that
    /// neither branch is applied.
    /// </summary>
    static readonly (Condition Condition, string Operand, string Value, bool? Outcome)[] Table =
    [
        (Condition.Equals, "gold", "gold", true),
        (Condition.GreaterThan, "300", "301", true),
        (Condition.GreaterThan, "300", "40000", false),
        (Condition.LessThan, "300", "299", true),
        (Condition.LessThan, "300", "few", false),
        (Condition.Date_Equals, "2030-05-17", "2030-05-17T00:00:00Z", true),
        (Condition.Date_LessThan, "currentdate", "2030-05-17 14:29", true),
        (Condition.Date_Equals_CurrentDate, "currentdate", "2030-05-17 23:59", true),
        (Condition.TimeRemaining_Range, "10,20", "2030-05-17 14:45", true),
        (Condition.TimeRemaining_Range, "10,20", "2030-05-17 14:50", false),
        (Condition.TimeRemaining_Lessthan, "20", "2030-05-17 14:50", true),
        (Condition.TimeRemaining_Greater, "20", "2030-05-17 14:50", false),
        (Condition.CustomLogic, "Words.IsLong", "Donaudampfschiff", true),
        (Condition.CustomLogic, "Words.IsMissing", "", null),
        (Condition.NoCheckRequired, "", "", true),
        (Condition.None, "", "", null),
    ];

    [Fact]
    public void A_condition_switches_what_it_lists() => Isolated.Run(() => BareGame.Play(() =>
    {
        SetClock();
        // CustomLogic looks its operand up here by name and passes it the value;
        // "Donaudampfschiff" has 16 letters and passes.
        UIBehaviourConditionStruct.Predicates["Words.IsLong"] = word => word.Length > 10;
        foreach (var (condition, operand, value, outcome) in Table)
        {
            // A new button for each row, so a name or state left by an earlier condition cannot be
            // taken for a result of this one.
            var button = new Node("Untouched").Add<Button>();
            var behaviours = new UIBehaviourConditionStruct
            {
                jsonKey = "key",
                condition = condition,
                inspectorVal = operand,
                recordBehaviourObjects =
                [
                    new()
                    {
                        behaviourType = UIBehaviourType.SetGameObjectName,
                        behaviour_GameObjects_Names = [new(button.Node, NameType.SuccessFailedString, "True", "False")],
                    },
                    new()
                    {
                        behaviourType = UIBehaviourType.SetInteractbility,
                        behaviour_Interactables = [new(button, isInteractable: false)],
                    },
                ],
            };
            // A key that is not its own is tried first; just the second call is meant to match.
            behaviours.IsJsonKeyMatches("another", value);
            behaviours.IsJsonKeyMatches("key", value);
            // The condition and value stand on both sides so that a failure tells which row it
            // was. A met condition renames the button "True" and disables it; after false or null
            // it can still be pressed.
            Assert.Equal((condition, value, outcome?.ToString() ?? "Untouched", outcome != true),
                (condition, value, button.Node.Name, button.Interactable));
        }
        BareGame.TakeError("Words.IsMissing, not found");
    }));
}
