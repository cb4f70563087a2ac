/*
 * Carries keys with whole numbers in one message that either sets or asks, and the presence of a
 * callback decides which. The constructors of GeneralSettingsEvent choose the kind: pairs alone
 * set, a callback with keys asks.
 */
using static Lyr.GameConsts;

namespace Lyr.GameEvents;

/// <summary>Sets whole numbers by their keys, or with a callback asks for them.</summary>
public abstract record SettingsEvent<T> : GameEvent
{
    public (T key, int val)[] KeyPairs { get; private set; } = [];

    public Action<(T key, int val)[]>? Callback { get; private set; }

    public bool IsGetEvent => Callback is not null;

    public void SetKeyPairs(params (T key, int val)[] pairs) => KeyPairs = pairs;

    public void SetCallback(Action<(T key, int val)[]> callback) => Callback = callback;

    /// <summary>Makes it a question for these keys.</summary>
    public void GetParamaters(Action<(T key, int val)[]> callback, params T[] keys)
    {
        SetCallback(callback);
        // A question has no values yet, so each key is paired with 0: keys A and B become (A, 0)
        // and (B, 0).
        SetKeyPairs(Array.ConvertAll(keys, key => (key, 0)));
    }
}

public sealed record GeneralSettingsEvent : SettingsEvent<GeneralSettingType>
{
    public GeneralSettingsEvent(params (GeneralSettingType key, int val)[] pairs) => SetKeyPairs(pairs);

    public GeneralSettingsEvent(
        Action<(GeneralSettingType key, int val)[]> callback, params GeneralSettingType[] keys) => GetParamaters(callback, keys);
}
