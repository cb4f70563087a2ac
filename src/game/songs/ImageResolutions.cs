/*
 * Answers which size key of album art suits a place in the game at the device's quality. The
 * travelling form maps quality to size to places; CopyDictionaryDataToListElementsOfType turns it
 * into a list with one entry per place, merging SD and then HD through PopulateImageListElements,
 * which also publishes the list in the content asset. GetImageType reads that list, so it has to
 * be filled first. ListToDictionaryElements rebuilds the travelling form from it.
 */
using Lyr;
using Lyr.Data;
using static Lyr.GameConsts;

namespace Quillon;

/// <summary>
/// Reads the table of album-art sizes, and turns it between its two forms: by size as it travels, by place as it is used.
/// </summary>
public static class ImageResolutions
{
    /// <summary>
    /// These enum names are also the keys of imageDictTypes, so renaming a member changes which
    /// entries are found.
    /// </summary>
    const string SD = nameof(GameGraphicsType.SD), HD = nameof(GameGraphicsType.HD);

    static GameGraphicsType DeviceQuality => ContentManager.Instance.GetGameGraphicType();

    public static void Register() =>
        Content.Register(SOImageDownloadableResolutions.Path, () => new SOImageDownloadableResolutions());

    extension(ImageDownloadableResolutions table)
    {
        /// <summary>The size key for a place on this device.</summary>
        public string GetImageType(string? imageKey)
        {
            // An empty key or an unfilled list is logged and yields the default key; an unlisted
            // place, or one without a size for this quality, yields it silently.
            if (string.IsNullOrEmpty(imageKey)) Log.Error("imageKey passed is null or empty");
            else if (table.imageList is not { Count: > 0 }) Log.Error("the list data has not been generated in the class");
            else if (table.imageList.Find(IsAskedFor) is { } entry)
                return (DeviceQuality == GameGraphicsType.HD ? entry.imageResHD : entry.imageResSD) ?? Constants.defaultResKey;
            return Constants.defaultResKey;

            bool IsAskedFor(ImageResolutionKey entry) => imageKey.Equals(entry.imageKey, StringComparison.OrdinalIgnoreCase);
        }

        public void CopyDictionaryToListElements() => table.CopyDictionaryDataToListElementsOfType(DeviceQuality);

        /// <summary>Rebuilds the list of places. It holds the sizes of both qualities, whichever is asked for.</summary>
        public void CopyDictionaryDataToListElementsOfType(GameGraphicsType quality)
        {
            // Without data the method returns here and the earlier list stays in use.
            if (table.imageDictTypes is not { Count: > 0 } byQuality)
            {
                Log.Warning("Dictionary Type needs to be filled up before we can call this function");
                return;
            }
            if (table.imageList is not null) Log.Print("removing old data to poopulate new elements");
            // An undefined quality is only logged; the rebuild goes on, since both qualities are
            // read by name.
            if (!Enum.IsDefined(quality)) Log.Error("Unexpected data type found for image resolution type");
            (table.imageDictSD, table.imageDictHD) = (byQuality.GetValueOrDefault(SD), byQuality.GetValueOrDefault(HD));
            // The merge below keeps the entries it finds, so without a new list, places gone from
            // the dictionaries would linger.
            table.imageList = [];
            table.PopulateImageListElements(table.imageDictSD, GameGraphicsType.SD);
            table.PopulateImageListElements(table.imageDictHD, GameGraphicsType.HD);
        }

        /// <summary>Merges the sizes of one quality into the list, and publishes the list in the content asset.</summary>
        public void PopulateImageListElements(Dictionary<string, List<string>>? placesBySize, GameGraphicsType quality)
        {
            var entries = table.imageList ??= [];
            // Missing data for one quality doesn't stop the method: entries already merged from
            // the other are still published.
            if (placesBySize is not { Count: > 0 })
                Log.Error($"No Data in Dictionary corresponds to this elements image Resolution Quality Type : {quality}");

            foreach (var (size, places) in placesBySize ?? [])
            {
                foreach (string place in places ?? [])
                {
                    // One entry gathers both qualities: "Lobby" under "128X128" in SD and
                    // "256X256" in HD becomes a single entry with both sizes. If a place occurs
                    // under two sizes of one quality, the later one wins.
                    var entry = entries.Find(known => known.imageKey == place);
                    if (entry is null) entries.Add(entry = new ImageResolutionKey { imageKey = place });
                    if (quality == GameGraphicsType.HD) entry.imageResHD = size;
                    else entry.imageResSD = size;
                }
            }

            var asset = Content.Load<SOImageDownloadableResolutions>(SOImageDownloadableResolutions.Path);
            if (entries.Count > 0) asset?.soImageDownloadableResolutions.imageList = entries;
            else Log.Error("There is no data added to the list, are you sure the data was correctly provided?");
        }

        /// <summary>The way back, from the list to the form that travels.</summary>
        public void ListToDictionaryElements()
        {
            if (table.imageList is not { Count: > 0 } entries)
            {
                Log.Warning("List needs to be filled up before we can call this function");
                return;
            }
            if (table.imageDictTypes is not null) Log.Print("removing old data to poopulate new elements");
            // An entry without a size is filed under the default key, so after a round trip it
            // carries that key instead of null.
            table.imageDictTypes = new() { [HD] = BySize(entry => entry.imageResHD), [SD] = BySize(entry => entry.imageResSD) };

            Dictionary<string, List<string>> BySize(Func<ImageResolutionKey, string?> size) => entries
                .GroupBy(entry => size(entry) ?? Constants.defaultResKey, entry => entry.imageKey ?? "")
                .ToDictionary(places => places.Key, places => places.ToList());
        }
    }
}
