using Newtonsoft.Json;

namespace Quillon;

/// <summary>Asks what the mastery medals take.</summary>
public sealed class SongMasteryMedalConfigRequest : BaseRequest<SongMasteryMedalConfigRequest>
{
    public SongMasteryMedalConfigRequest() => packetType = (int)GamePacketType.MasteryMedalConfig;
}

/// <summary>The answer to <see cref="SongMasteryMedalConfigRequest"/>.</summary>
public sealed class SongMasteryMedalConfigResponse : BaseResponse<SongMasteryMedalConfigResponse>
{
    /// <summary>For each difficulty the medals with their thresholds, ascending.</summary>
    public Dictionary<string, Dictionary<string, int>>? medalConfig;

    /// <summary>The medals' pictures by name. The game fills them in; they never travel.</summary>
    [JsonIgnore] public Dictionary<string, object>? medalIcons;
}

/// <summary>Reports a new medal on a song.</summary>
public sealed class UpgradeSongMedalRequest : BaseRequest<UpgradeSongMedalRequest>
{
    public string? songId;
    public string? achievedMedal;

    public UpgradeSongMedalRequest() => packetType = (int)GamePacketType.UpgradeSongMedal;
}

/// <summary>The answer to <see cref="UpgradeSongMedalRequest"/>.</summary>
public sealed class UpgradeSongMedalResponse : BaseResponse<UpgradeSongMedalResponse>;
