namespace Quillon;

public static class HeardMusic
{
    /// <summary>
    /// Seconds since the music, as it is heard, was last at a multiple of the gap; or will have been, so far ahead.
    /// </summary>
    public static float Since(this AudioSource music, float gap, float ahead = 0) =>
        Maths.Repeat((float)music.Position - Constants.HeadSetDelayInSec + ahead, gap);
}
