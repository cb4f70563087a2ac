namespace Lyr.UI;

/// <summary>On a scene's interface root: the screens that are made only when they are first asked for.</summary>
public sealed class DynamicScreenContainer : Component
{
    public DynamicScreenData[] dynamicScreens = [];
}

public sealed record DynamicScreenData(int screenId, Template template);
