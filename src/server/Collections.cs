namespace Quillon.Server;

static class Collections
{
    public static TValue GetOrAdd<TKey, TValue>(this Dictionary<TKey, TValue> map, TKey key)
        where TKey : notnull where TValue : new() =>
        map.TryGetValue(key, out var value) ? value : map[key] = new TValue();

    /// <summary>The turn's share of a list that is gone through in a circle, so many items at a time.</summary>
    public static List<T> Rotation<T>(this IReadOnlyList<T> items, int turn, int count) =>
        [.. Enumerable.Range(0, Math.Min(count, items.Count)).Select(index => items[(turn * count + index) % items.Count])];

    /// <summary>Scores are summed in 64 bits, and several records carry only 32.</summary>
    public static int Capped(this long value) => int.CreateSaturating(value);
}
