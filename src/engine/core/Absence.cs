namespace Kite;

public static class Absence
{
    /// <summary>A real null for a destroyed object, for use with "?." and "??".</summary>
    public static T? OrNull<T>(this T? thing) where T : EngineObject => thing is { IsDestroyed: false } ? thing : null;
}
