using Lyr;

/// <summary>The game's way to the bus. Mind the names: "async" delivers at once, "sync" in a later frame.</summary>
public static class Utils
{
    public static EventManager EM => EventManager.Instance;

    /// <summary>Delivers the message at once: an answer through its callback can be read on the next line.</summary>
    public static void EventAsync(GameEvent? message) => EM.TriggerEvent(message);

    /// <summary>Queues the message for a later frame; it is dropped when nobody listens now.</summary>
    public static void EventSync(GameEvent message) => EM.QueueEvent(message);

    /// <summary>Puts the list into a random order.</summary>
    public static void Shuffle<T>(IList<T> list) => Lyr.Utils.Shuffle(list);

    /// <inheritdoc cref="Shuffle"/>
    public static void ShuffleMe<T>(IList<T> list) => Shuffle(list);

    /// <inheritdoc cref="EngineExtensions.IsRequestNotDone"/>
    public static bool IsWWWNotDone(WebRequest request) => EngineExtensions.IsRequestNotDone(request);

    /// <inheritdoc cref="EngineExtensions.PlayAnimationIfNotPlaying"/>
    public static void PlayAnimationIfNotPlaying(Component component, string animation) =>
        component.PlayAnimationIfNotPlaying(animation);

    /// <inheritdoc cref="EngineExtensions.FindChildGameObject"/>
    public static Node? FindChildGameObject(Node? parent, string childName, bool checkDisabled) =>
        parent.FindChildGameObject(childName, checkDisabled);

    public static T GetOrAddComponent<T>(Component neighbour) where T : Component, new() => neighbour.GetOrAddComponent<T>();

    public static void SetAlpha(Element element, float alpha) => element.SetAlpha(alpha);

    /// <summary>Thousandths, the rest cut off.</summary>
    public static int ConvertFloatToInt(float value) => (int)(value * 1000);

    public static float ConvertIntToFloat(int thousandths) => thousandths / 1000f;

    public static float CropDecimalsToThreeDecimals(float value) => ConvertIntToFloat(ConvertFloatToInt(value));
}
