/*
 * Downloads the word list over the copy on the device, then hands that copy's lines to
 * ProfanityFilter, so a failed download falls back on an earlier one.
 */
using System.Collections;
using Lyr;

namespace Quillon;

// The words that names may not contain.
public sealed partial class APIManager
{
    /// <summary>On the host of the configuration.</summary>
    const string profanityWordsURL = "/texts/ProfanityWords.txt";

    public void FetchProfanityData() => Run(IFetchProfanityData());

    static IEnumerator IFetchProfanityData()
    {
        string copy = Path.Combine(Device.DataFolder, "ProfanityWords.txt");
        if (Uri.TryCreate(AppNetController.config.configURL, UriKind.Absolute, out var host))
        {
            // The leading slash replaces the whole path of configURL: /a/b.json becomes
            // /texts/ProfanityWords.txt.
            var request = WebRequest.Get(new Uri(host, profanityWordsURL).AbsoluteUri, FileTimeout);
            yield return request.Send();
            if (request.Succeeded) Vault.TryReplace(copy, request.Bytes);
            else Log.Warning($"Error fetching data: {request.Error}");
        }
        // Reached even without a valid address or a download; a missing or empty copy leaves the
        // filter as it was.
        if (File.Exists(copy) && File.ReadAllLines(copy) is { Length: > 0 } words) ProfanityFilter.ValidateData(words);
    }
}
