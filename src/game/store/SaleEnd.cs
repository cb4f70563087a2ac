namespace Quillon;

/// <summary>How a try to buy something ended without a purchase.</summary>
public enum SaleEnd
{
    /// <summary>There is no connection, and nothing was sent.</summary>
    Offline,

    /// <summary>The same thing is being bought already, perhaps from another card.</summary>
    UnderWay,

    /// <summary>The player's level does not open the song yet.</summary>
    Locked,

    TooLittle,

    /// <summary>The song would need a song slot.</summary>
    NoSlot,

    NoVideo,
    VideoFailed,

    /// <summary>The server did not sell.</summary>
    Refused,
}
