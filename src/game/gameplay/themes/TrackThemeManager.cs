namespace Quillon;

public sealed class TrackThemeManager : Component
{
    public void Initialize(GameManager gm) { }
}
