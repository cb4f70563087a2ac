using Lyr;

namespace Quillon.AppEvents;

/// <summary>Asks the showing screen to open, or to close, the popup that sells the card's song.</summary>
public sealed record OpenSongStorePopupEvent(bool enablePopup, UniversalSongcard? universalSongcard) : GameEvent;
