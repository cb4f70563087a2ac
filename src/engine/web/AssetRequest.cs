namespace Kite;

/// <summary>
/// A download whose bytes become an asset in the background: <c>new AssetRequest&lt;Texture&gt;(url, Texture.FromBytes)</c>.
/// </summary>
public sealed class AssetRequest<T>(string url, Func<byte[], T?> decode) : WebRequest("GET", url) where T : class
{
    T? decoded;

    /// <summary>Null unless the request succeeded.</summary>
    public T? Asset => Succeeded ? decoded : null;

    protected override void Decode(byte[] bytes) =>
        decoded = decode(bytes) ?? throw new InvalidDataException($"The answer is no {typeof(T).Name}.");
}
