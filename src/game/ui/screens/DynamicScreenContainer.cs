using System.Reflection;

namespace Lyr.UI;

/// <summary>On a scene's interface root: the screens that are made only when they are first asked for.</summary>
public sealed class DynamicScreenContainer : Component
{
    public DynamicScreenData[] dynamicScreens = [];

    /// <summary>All screens that a <see cref="ScreenAttribute"/> gives one of a scene's ids.</summary>
    public static DynamicScreenContainer Of<T>() where T : struct, Enum => new()
    {
        dynamicScreens =
        [
            .. from kind in Kinds.Of<BaseScreenUI<T>>()
               let screen = kind.GetCustomAttribute<ScreenAttribute>()
               where screen is { Id: T }
               let id = (T)screen.Id
               select new DynamicScreenData(Convert.ToInt32(id), new Template(() => Make(kind, id, screen.Area))),
        ],
    };

    static Node Make<T>(Type kind, T id, PageArea area) where T : struct, Enum
    {
        var screen = (BaseScreenUI<T>)Activator.CreateInstance(kind)!;
        screen.screenID = id;
        screen.addToPreviousStack = screen.canGoBack = true;
        var node = new Node(kind.Name).Stretch();
        if (id is MainMenuScreenType) node.Over(area);
        node.Add(screen);
        screen.Build();

        // Shown once, when it is entered, and not also while it is being added.
        screen.Node.Active = false;
        return screen.Node;
    }
}

public sealed record DynamicScreenData(int screenId, Template template);
