using Lyr.Commands;

/// <summary>The tests that the game knows. The server says who takes part, in "abTests" of its players' rules.</summary>
public sealed record ABTestingCommandsConfigSO(List<ABTestingData> abTestCases)
{
    public const string Path = "uiprefabs/ABTestingCommandsConfigSO";

    /// <summary>What a screen reads by itself needs no commands here.</summary>
    public static void Register() => Content.Register(Path, () => new ABTestingCommandsConfigSO(
    [
        // The screen after a first song, the first booster, the way in which the first songs are laid out.
        new("AT", [new("1"), new("2")]),
        new("BP", [new("1"), new("2")]),
        new("TS", [new("1")]),

        // The welcome as it is, and with a headline alone on each slide.
        new("LS", [new("1"), new("2", new EnableGameObjectCommand("Headlines alone", "Slides", "Text", active: false))]),
    ]));
}

public sealed record ABTestingData(string testID, List<ABTestingCase> cases, bool enabled = true);

/// <summary>One way in which a test lets the game be. Its commands run in their order.</summary>
public sealed record ABTestingCase(string caseID, params List<BaseCommand> commands);

/// <summary>Names the things below a screen that <see cref="EnableGameObjectCommand"/> can show or hide.</summary>
public sealed class ABTestingTarget : Component
{
    public string parentID = "";
    public List<GameObjectAttributes> targets = [];
}

public sealed record GameObjectAttributes(string name, Node target);
