using Quillon;

/// <summary>Which songs stand in the lobby's carousel.</summary>
public sealed class LobbySongsState : UserBaseState
{
    public List<string> lobbySongCardIds = [];

    public void SetCardIDs(List<string>? ids) => lobbySongCardIds = ids ?? [];
}

public sealed class LobbySongsStateHandler : BaseStateHandler<LobbySongsState>;
