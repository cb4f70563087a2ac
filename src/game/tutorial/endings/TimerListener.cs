/*
 * Adds up frame times and completes the step once they reach the limit, which is read from the
 * row's title and not from its message. With a limit of zero, the first Update completes it.
 */
using System.Globalization;

namespace Lyr;

/// <summary>Waits for some time.</summary>
public sealed class TimerListener : EndActionListener
{
    public float maxTimeInSecs;

    /// <summary>Whether the time runs on while the game's clock stands.</summary>
    public bool UseUnScaled = true;

    float timer;

    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes)
    {
        maxTimeInSecs = float.Parse(row.Title, CultureInfo.InvariantCulture);
        UseUnScaled = TutorialManager.StringToBool(row.SpecialFlag);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        // Starts from zero on each entry, so a step entered again waits its full time.
        timer = 0;
    }

    public override void Update()
    {
        // Unscaled time also runs on while the game is paused by a time scale of zero.
        timer += UseUnScaled ? Time.UnscaledDelta : Time.Delta;
        if (timer >= maxTimeInSecs) CompleteAction();
    }
}
