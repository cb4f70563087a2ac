namespace Quillon;

/// <summary>The size of album art, such as "R_128X128", for each place that shows it.</summary>
public sealed class ImageDownloadableResolutions
{
    public List<ImageResolutionKey>? imageList;

    /// <summary>The table as it travels: by quality ("SD", "HD"), then by size, the places.</summary>
    public Dictionary<string, Dictionary<string, List<string>>>? imageDictTypes;

    public Dictionary<string, List<string>>? imageDictSD;
    public Dictionary<string, List<string>>? imageDictHD;
}

/// <summary>The sizes of album art in one place.</summary>
public sealed class ImageResolutionKey
{
    public string? imageKey;
    public string? imageResSD;
    public string? imageResHD;
}
