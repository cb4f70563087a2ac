/*
 * Creating the registry also loads the records, since giving a handler its folder makes it read
 * its file. Listening is a separate step, so records are in memory before the first message can
 * ask for them. Every bulk operation walks the same dictionary, keyed by the handler's id.
 */
namespace Quillon;

/// <summary>The registry of user states: one handler for every kind that the configuration enables.</summary>
public sealed class UserState
{
    readonly Dictionary<string, IUserStateHandler> userStates = [];

    public UserState()
    {
        foreach (var entry in UserStateConfig.GetConfig()?.data ?? [])
        {
            // The entry's type must equal the handler's id, as it does for class names; otherwise
            // a repeated kind would slip past this check and fail when added.
            if (!entry.isEnabled || userStates.ContainsKey(entry.type)) continue;
            var handler = entry.create();
            handler.FilePath = FilePath;
            userStates.Add(handler.Id, handler);
        }
    }

    /// <summary>The folder of the state files.</summary>
    public static string FilePath => Path.Combine(Device.DataFolder, "UserStates");

    /// <summary>
    /// Null for a kind that is disabled or unknown, which makes resetting it do nothing.
    /// </summary>
    public IUserStateHandler? GetUserState(string id) => userStates.GetValueOrDefault(id);

    public void RegisterListener() => ForEach(handler => handler.RegisterListener());

    public void UnregisterListener() => ForEach(handler => handler.UnregisterListener());

    public void SaveAll() => ForEach(handler => handler.Save());

    public void Reset(string id) => GetUserState(id)?.Reset();

    public void ResetAll() => ForEach(handler => handler.Reset());

    /// <summary>Resets all kinds but these.</summary>
    public void ResetAllBut(IEnumerable<string> spared)
    {
        foreach (string id in userStates.Keys.Except(spared).ToList()) Reset(id);
    }

    /// <summary>
    /// Unregister first: afterwards the handlers can no longer be reached through here to take them
    /// off the bus. Their files remain.
    /// </summary>
    public void Clear() => userStates.Clear();

    void ForEach(Action<IUserStateHandler> action)
    {
        foreach (var handler in userStates.Values) action(handler);
    }
}
