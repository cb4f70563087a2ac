using Quillon;

/// <summary>The power-ups as the server last described them.</summary>
public sealed class PowerupState : UserBaseState
{
    public List<Powerup> powerupList = [];

    /// <summary>How many falls a shield of that name takes; none for anything else.</summary>
    public int FallsSavedBy(string? name) =>
        powerupList.Find(each => each.name == name) is { } powerup && Named.Find<PowerupKind>(powerup.type) is { } kind
            ? kind.SavedFalls(powerup.count) : 0;

    public void OnUpdatePowerUpRequest(PowerupsInfoResponse answer) => powerupList = answer.powerupList ?? powerupList;
}

public sealed class PowerupStateHandler : BaseStateHandler<PowerupState>;
