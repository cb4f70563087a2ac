/*
 * Reads the screen number from the row's message in a culture-independent way, where text that is
 * no integer throws, and on entering the step sends it as a UIScreenEvent.
 */
using System.Globalization;
using Lyr.GameEvents;

namespace Lyr;

/// <summary>Opens a screen of the present scene.</summary>
public sealed class SwitchUIScreenAction : BaseAction
{
    public int screenId;

    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes) =>
        screenId = int.Parse(row.Message, CultureInfo.InvariantCulture);

    public override void OnEnter() => Utils.EventAsync(new UIScreenEvent(screenId));
}
