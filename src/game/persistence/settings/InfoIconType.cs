namespace Quillon;

/// <summary>The pictures that a standard popup can carry.</summary>
public enum InfoIconType
{
    APIFailed,
    ConnectionError,
    NoInternet,
    PurchaseNotSuccessful,
    LeaveGame,
    TryAgainLater,
    NoDiamonds,
    Bluetooth,
    NoCoins,
    QuillonLogo,
    fileNotSupported,
    NoSongSlots,
}
