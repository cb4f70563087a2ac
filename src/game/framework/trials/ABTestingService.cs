/// <summary>
/// Knows in which case of each test the server has put the player. Screens read their case, or run what belongs to it.
/// </summary>
public sealed class ABTestingService
{
    readonly Dictionary<string, ABTestingData> abTestCaseDictionary =
        Content.Load<ABTestingCommandsConfigSO>(ABTestingCommandsConfigSO.Path)!.abTestCases.ToDictionary(test => test.testID);

    public static ABTestingService Instance => field ??= new();

    /// <summary>The player's case by test; none before the first sign-in.</summary>
    public IReadOnlyDictionary<string, Attributes>? ABTestingConfig { get; private set; }

    /// <summary>Screens that are laid out by a test have to wait for this.</summary>
    public bool abTestingInitialize => ABTestingConfig is not null;

    public void SetABConfig(Dictionary<string, Attributes> config) => ABTestingConfig = config;

    /// <summary>The player's case in its value; null when the player takes no part in the test.</summary>
    public Attributes? GetConfig(string testID) => ABTestingConfig?.GetValueOrDefault(testID);

    /// <summary>Runs the commands of the player's case. False when the screen has to do what it does without a test.</summary>
    public bool ExecuteABTest(string testID, Dictionary<string, object>? parameters = null) =>
        GetConfig(testID)?.value is { } caseID && ExecuteABTest(testID, caseID, parameters);

    /// <summary>A case that the test does not know counts as run: it changes nothing.</summary>
    public bool ExecuteABTest(string testID, string caseID, Dictionary<string, object>? parameters)
    {
        if (abTestCaseDictionary.GetValueOrDefault(testID) is not { enabled: true } test) return false;
        foreach (var command in test.cases.Find(each => each.caseID == caseID)?.commands ?? []) command.Execute(parameters ?? []);
        return true;
    }
}
