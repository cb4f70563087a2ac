namespace Quillon;

/// <summary>The server's messages on which the game acts. Two are also ids of the question that it then asks.</summary>
public static class KnownRefusals
{
    /// <summary>The game forgets its player.</summary>
    public const string DeletedPlayer = "Invalid user id";

    /// <summary>The record is lost. The player decides whether to start over.</summary>
    public const string LostPlayer = "ID_POP_SAVELOST";

    /// <summary>The account belongs to another player. The game comes again without an id if he wants to be that one.</summary>
    public const string HasOtherPlayer = "ID_POP_ACCOUNTHASPLAYER";

    /// <summary>The server has stumbled and done nothing. The game keeps what it has reported, and reports it again.</summary>
    public const string Fault = "The server has a fault.";
}
