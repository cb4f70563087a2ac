using Lyr.Events;
using Quillon.UI;

namespace Lyr;

/// <summary>Knows what lies on top, in every scene, and has the back key close that and nothing else.</summary>
public sealed class BackKeyController : Controller
{
    /// <summary>
    /// What a press in the middle of the screen would reach. Bars and buttons that stay over a screen keep to its edges.
    /// </summary>
    public static IBackKeyTarget? Topmost()
    {
        // The blocker is up after every click, also after the one on a button named "Back". What a tip lights up lies below it.
        var front = Pointers.Under(Screen.Size / 2).Find(hit =>
            hit.Node.InParents<UIBlocker>() is null && hit.Node.InParents<TutorialTarget>() is not { IsRaised: true })?.Node;
        Node? dialog = null;
        for (var node = front; node is not null; node = node.Parent)
        {
            if (IsDialog(node)) dialog ??= node;
            if (node.Get<IBackKeyTarget>() is not { } target) continue;
            if (dialog is null || dialog == node) return target;
            Log.Error($"{dialog.Path} lies on top and does not say how it closes: put an IBackKeyTarget on it.");
            return null;
        }

        // What lies over all screens is a cover, such as a loader: the key has to wait like any press.
        if (front?.InParents<Canvas>()?.Root.Order >= CanvasOrders.Lowest) return null;

        // A screen may leave its middle to the run behind it, or to a ground that it shares with others.
        var screens = Scenes.FindAll<IMonoState>();
        return (screens.FindLast(screen => !screen.alwaysVisible) ?? screens.LastOrDefault()) as IBackKeyTarget;
    }

    /// <summary>Whether the node darkens all behind it, and so has to be closed before the player can go on.</summary>
    internal static bool IsDialog(Node node) => node.Children.Any(child => child.Name == nameof(Surfaces.Scrim));

    protected override void Listen(EventManager bus, bool on) => bus.Listen<BackKeyPressed>(OnBackKey, on);

    void OnBackKey(BackKeyPressed message) => message.Target?.OnBackKeyPressed();
}
