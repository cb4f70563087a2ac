/// <summary>Holds the test cases that the server has put the player in. No test changes the game yet.</summary>
public sealed class ABTestingService
{
    public static ABTestingService Instance { get; } = new();

    /// <summary>The player's case by test.</summary>
    public IReadOnlyDictionary<string, Attributes> ABConfig { get; private set; } = new Dictionary<string, Attributes>();

    public void SetABConfig(Dictionary<string, Attributes> config) => ABConfig = config;
}
