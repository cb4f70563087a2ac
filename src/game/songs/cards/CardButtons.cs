using Lyr.GameEvents;
using Lyr.UI;

namespace Quillon;

/// <summary>Buttons on cards, which no screen wires because they come and go with their lists.</summary>
static class CardButtons
{
    /// <summary>
    /// Makes this the only thing that a press does, also on a screen that wires its buttons later. It is told on the bus.
    /// </summary>
    /// <param name="screen">−1 for buttons that play, 0 for others.</param>
    public static void Reacts(this Button button, int screen, Action react)
    {
        button.Node.GetOrAdd<OwnReaction>();
        button.OnClick.RemoveAll();
        UIUtil.AddButtonListener(button, pressed =>
        {
            Utils.EventSync(new UIEvent(screen, pressed.Node.Name, pressed.Node.Position));
            react();
        });
    }

    /// <summary>Whether the button is none of its screen's business.</summary>
    public static bool ReactsItself(this Button button) => button.Node.Get<OwnReaction>() is not null;

    sealed class OwnReaction : Component;
}
