/*
 * Carries preference reads and writes as bus events, one record for each value type. The
 * constructor chosen sets the direction: key and value make a write, while a leading callback
 * makes a read.
 */
namespace Lyr.GameEvents.Save;

/// <summary>With a callback, reads a preference with <paramref name="val"/> as its default; without one, writes it.</summary>
public abstract record SaveManagerBaseEvent<T>(string keyName, T val, Action<T>? callback) : GameEvent
{
    /// <summary>
    /// Derived from the callback alone, so a reading constructor given null yields a write whose
    /// value is the default.
    /// </summary>
    public bool IsSet => callback is null;
}

public sealed record SaveManagerEventInt : SaveManagerBaseEvent<int>
{
    public SaveManagerEventInt(string keyName, int value) : base(keyName, value, null) { }

    public SaveManagerEventInt(Action<int>? callback, string keyName, int defaultVal) : base(keyName, defaultVal, callback) { }
}

public sealed record SaveManagerEventFloat : SaveManagerBaseEvent<float>
{
    public SaveManagerEventFloat(string keyName, float value) : base(keyName, value, null) { }

    public SaveManagerEventFloat(Action<float>? callback, string keyName, float defaultVal)
        : base(keyName, defaultVal, callback) { }
}

/// <summary>Stored as the integer 1 or 0.</summary>
public sealed record SaveManagerEventBool : SaveManagerBaseEvent<bool>
{
    public SaveManagerEventBool(string keyName, bool value) : base(keyName, value, null) { }

    public SaveManagerEventBool(Action<bool>? callback, string keyName, bool defaultVal) : base(keyName, defaultVal, callback) { }
}

public sealed record SaveManagerEventString : SaveManagerBaseEvent<string>
{
    public SaveManagerEventString(string keyName, string value) : base(keyName, value, null) { }

    /// <summary>
    /// With a callback, "name" and "none", IsSet is false and val holds "none" as the default; the
    /// constructor above, given "name" and "none", makes "none" the value to write.
    /// </summary>
    public SaveManagerEventString(Action<string>? callback, string keyName, string defaultVal)
        : base(keyName, defaultVal, callback) { }
}
