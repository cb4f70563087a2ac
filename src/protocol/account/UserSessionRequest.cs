/// <summary>Reports a visit to a screen.</summary>
public sealed class UserSessionRequest : BaseRequest<UserSessionRequest>
{
    public string? screen;
    public string gameName = "Ostravi";

    public UserSessionRequest() => packetType = (int)GamePacketType.UserSession;

    /// <summary>
    /// Takes the member's name as text, so renaming a member changes what is reported.
    /// </summary>
    public UserSessionRequest(EventScreen screen, string? detail = null) : this(screen.ToString(), detail) { }

    /// <summary>
    /// "Lobby" with "Songs" gives "Lobby_Songs"; a null or empty detail gives plain "Lobby".
    /// </summary>
    public UserSessionRequest(string screen, string? detail = null) : this() =>
        this.screen = string.IsNullOrEmpty(detail) ? screen : $"{screen}_{detail}";
}
