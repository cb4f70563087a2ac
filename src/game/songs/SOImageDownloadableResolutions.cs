namespace Quillon;

/// <summary>The content asset that holds the resolution table in use.</summary>
public sealed class SOImageDownloadableResolutions
{
    public const string Path = "ImageDownloadableResolutions";

    public ImageDownloadableResolutions soImageDownloadableResolutions = new();
}
