namespace Quillon;

/// <summary>The size of album art, such as "R_128X128", for each place that shows it.</summary>
public sealed class ImageDownloadableResolutions
{
    public List<ImageResolutionKey>? imageList;

    /// <summary>The table as it travels: by quality ("SD", "HD"), then by size, the places.</summary>
    public Dictionary<string, Dictionary<string, List<string>>>? imageDictTypes;

    public Dictionary<string, List<string>>? imageDictSD;
    public Dictionary<string, List<string>>? imageDictHD;

    /// <summary>Turns the table round into <see cref="imageList"/>, which has an entry for each place.</summary>
    public void CopyDictionaryToListElements()
    {
        if (imageDictTypes is not { Count: > 0 })
            return;

        imageDictSD = imageDictTypes.GetValueOrDefault("SD");
        imageDictHD = imageDictTypes.GetValueOrDefault("HD");
        var entries = imageList = [];
        Enter(imageDictSD, (entry, size) => entry.imageResSD = size);
        Enter(imageDictHD, (entry, size) => entry.imageResHD = size);

        void Enter(Dictionary<string, List<string>>? placesBySize, Action<ImageResolutionKey, string> setSize)
        {
            foreach (var (size, places) in placesBySize ?? [])
            {
                foreach (var place in places ?? [])
                {
                    var entry = entries.Find(known => known.imageKey == place);
                    if (entry is null)
                        entries.Add(entry = new ImageResolutionKey { imageKey = place });
                    setSize(entry, size);
                }
            }
        }
    }
}

/// <summary>The sizes of album art in one place.</summary>
public sealed class ImageResolutionKey
{
    public string? imageKey;
    public string? imageResSD;
    public string? imageResHD;
}
