/// <summary>Hands the session cache the parameters of the link that opened the game.</summary>
public sealed record SetDeepLinkEvent(Dictionary<string, string>? parameters) : Lyr.GameEvent;
