using Newtonsoft.Json;

namespace Quillon;

/// <summary>The base of every record that is kept for the player between runs. Its public members are what is stored.</summary>
public abstract class UserBaseState : IUserState
{
    [JsonIgnore]
    public string? Timestamp { get; set; }
}
