namespace Quillon;

/// <summary>
/// The pace of small things that move for as long as the player looks at a screen. Each move costs a new picture, so they
/// move in the same frames and rest in all others, and altogether while a popup lies over them.
/// </summary>
static class QuietPace
{
    public const int Frames = 4;

    public static bool IsDueFor(Node node) => Time.Frame % Frames == 0 && !Scrim.Darkens(node);
}
