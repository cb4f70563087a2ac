/// <summary>Somebody's account at one of the two account services.</summary>
public sealed class NetworkAccount
{
    public string id = "";
    public string name = "";
    public string email = "";
}

/// <summary>What one of its accounts has reached, as the service itself keeps it.</summary>
public sealed class NetworkRecord
{
    public NetworkRecordKind kind;

    /// <summary>The board or the achievement.</summary>
    public string name = "";

    public long value;

    /// <summary>Whose it is.</summary>
    public NetworkAccount owner = new();
}

public enum NetworkRecordKind
{
    /// <summary>The best counts.</summary>
    Score,

    /// <summary>In per cent.</summary>
    Achievement,
}
