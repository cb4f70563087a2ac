/// <summary>Splits an asset's path at its last "/" or, when it has none, at its last "\".</summary>
public static class StringExtensions
{
    public static string GetAssetName(this string path) => path[(LastSeparator(path) + 1)..];

    public static string GetBundleName(this string path) => path[..Math.Max(LastSeparator(path), 0)];

    static int LastSeparator(string path) => path.LastIndexOf(path.Contains('/') ? '/' : '\\');
}
