/*
 * Pairs each flag in Constants with a name, a reader and a writer. The pause panel makes a row for
 * each entry of All and, when a toggle changes, finds the entry again by the toggle's node name.
 */
namespace Quillon;

/// <summary>A test flag on the pause panel. Some of them feed the real score report, so players never see them.</summary>
sealed record DeveloperSwitch(string Name, Func<bool> Get, Action<bool> Set)
{
    /// <summary>
    /// Names must differ, since the lookup takes the first match.
    /// </summary>
    public static readonly DeveloperSwitch[] All =
    [
        new("ParticleSystemTgl", () => Constants.enableParticleSystem, on => Constants.enableParticleSystem = on),
        new("RingFXTgl", () => Constants.enableRingFX, on => Constants.enableRingFX = on),
        new("godRaysTgl", () => Constants.enableGodraysFX, on => Constants.enableGodraysFX = on),
        new("equalizerTgl", () => Constants.enableEqualizer, on => Constants.enableEqualizer = on),
        new("clearLocalFileTgl", () => Constants.enableClearLocalFile, on => Constants.enableClearLocalFile = on),
        new("fullScoreTgl", () => Constants.alwaysMaxScore, on => Constants.alwaysMaxScore = on),
        new("fullstarsTgl", () => Constants.alwaysFullStars, on => Constants.alwaysFullStars = on),
        new("cheatModeTgl", () => Constants.enableCheatMode, SetCheatMode),
    ];

    static void SetCheatMode(bool on)
    {
        Constants.enableCheatMode = on;
        // Only switching on touches the track mode, and without a running game or track player
        // just the flag is set.
        if (on) GameManager.Instance.OrNull()?.trackPlayer?.trackMode = TrackMode.Forgive;
    }
}
