using Quillon;

/// <summary>The power-ups as the server last described them.</summary>
public sealed class PowerupState : UserBaseState
{
    public List<Powerup> powerupList = [];
}

public sealed class PowerupStateHandler : BaseStateHandler<PowerupState>;
