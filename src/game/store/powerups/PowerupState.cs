using Quillon;

/// <summary>The power-ups as the server last described them.</summary>
public sealed class PowerupState : UserBaseState
{
    public List<Powerup> powerupList = [];

    public void OnUpdatePowerUpRequest(PowerupsInfoResponse answer) => powerupList = answer.powerupList ?? powerupList;
}

public sealed class PowerupStateHandler : BaseStateHandler<PowerupState>;
