/*
 * Passes the multiplier's level on to a list of effects. Initialize asks for the song's colours
 * for them, subscribes to the manager and applies the first level itself. From then on the score
 * updates of InputHandler drive it.
 */
using Quillon.AppEvents;

namespace Quillon;

/// <summary>Colours, shows and hides things by the multiplier's level.</summary>
public sealed class VFXOrchestrator : Component
{
    public List<FXData> effectData = [];

    /// <summary>Hidden at a change of level in the song's first second.</summary>
    public List<Node> levelObjects = [];

    GameManager gm = null!;
    int previousIndex = -1;

    public void Initialize(GameManager manager)
    {
        gm = manager;
        Utils.EventAsync(new GetCurrentSongEvent(song =>
        {
            var primary = song?.GetSongPrimaryColor() ?? new Color(0.5f, 0.5f, 0.5f);
            var secondary = song is { hasMultipleColors: true } ? song.GetSongColors(1) : Color.Lerp(primary, Color.Black, 0.5f);
            foreach (var effect in effectData) effect.Initialize(primary, secondary);
        }));
        gm.onMultiplierChanged += OnMultiplerChanged;
        // Multiplier 1 is level 0, which differs from the initial −1, so the effects get their
        // starting look.
        OnMultiplerChanged(0, 1);
    }

    public void OnMultiplerChanged(float percentage, int multiplier)
    {
        int level = multiplier - 1;
        // The event comes with every score update, so an unchanged level has to stop here.
        if (level < 0 || level == previousIndex) return;
        foreach (var effect in effectData) effect.Apply(level);
        if (gm.audioController.GetTimeElapsed() < 1)
        {
            foreach (var node in levelObjects) node.OrNull()?.Active = false;
        }
        previousIndex = level;
    }
}
