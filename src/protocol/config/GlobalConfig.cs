/// <summary>Asks for the game's rules that are kept as keys and values.</summary>
public sealed class GlobalConfigRequest : BaseRequest<GlobalConfigRequest>
{
    public GlobalConfigRequest() => packetType = (int)GamePacketType.GlobalConfig;
}

/// <summary>The answer to <see cref="GlobalConfigRequest"/>.</summary>
public sealed class GlobalConfigResponse : BaseResponse<GlobalConfigResponse>
{
    public List<GlobalKeyValue>? configValues;

    public GlobalConfigResponse() => packetType = (int)GamePacketType.GlobalConfig;

    public string GetValue(string key, string fallback) =>
        configValues?.Find(entry => entry.key == key) is { } found ? found.value ?? "" : fallback;

    /// <summary>The fallback stands for a missing key only: a value that is no whole number gives 0.</summary>
    public int GetInteger(string key, int fallback) => int.TryParse(GetValue(key, $"{fallback}"), out var value) ? value : 0;

    /// <summary>Gems for going on after the first miss, the second, and every later one.</summary>
    public (int First, int Second, int Later) ContinuePrices() => (
        GetInteger("FIRST_MISS_DIAMONDS", 1), GetInteger("SECOND_MISS_DIAMONDS", 1), GetInteger("SEQUENCT_MISS_DIAMONDS", 1));
}

/// <summary>One of the game's rules.</summary>
public sealed class GlobalKeyValue
{
    public string? key;
    public string? value;
}
