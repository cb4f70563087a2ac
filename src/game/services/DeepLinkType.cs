namespace Quillon.AppEvents;

/// <summary>What a link that opens the game asks for. It travels by name or number.</summary>
public enum DeepLinkType { openScreen, playSong, openEvent }
