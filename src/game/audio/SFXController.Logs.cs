using System.IO.Compression;
using Lyr;

namespace Quillon;

// The music answer is the first of a session, so the server also uses it to ask for the logs of some days.
public sealed partial class SFXController
{
    /// <summary>Uploads the logs of the days between two Unix times in milliseconds, or reports that there are none.</summary>
    public static void CheckAndSaveLogFile(long from, long to, int requestId)
    {
        if (File.Exists(APIManager.LogArchive)) APIManager.DeleteFiles([APIManager.LogArchive]);

        var logs = LogFilesOldestFirst();
        List<string> wanted = [.. GetDatesInRange(from, to)
            .SelectMany(day => logs.Where(file => file.Name.Contains(day, StringComparison.Ordinal)))
            .Select(file => file.FullName).Distinct()];
        if (wanted.Count == 0)
        {
            CallEmptyLogfileRequest(requestId);
            return;
        }

        ZipManager.ZipTextFiles(wanted, APIManager.LogArchive, CompressionLevel.Optimal);
        Prefs.SetInt(Constants.LogReqIDKey, requestId);
        APIManager.instance.OrNull()?.CallUploadLogFileToServer();
    }

    public static void CallEmptyLogfileRequest(int requestId) =>
        Constants.CallApi(new IssueLogFileRequest { logReqId = requestId, fileName = "" });

    /// <summary>The first moment's day, and the day of each whole day later that is not past the last moment.</summary>
    public static IEnumerable<string> GetDatesInRange(long from, long to)
    {
        // No log is from the future, and a moment beyond the calendar cannot be written.
        long last = Math.Min(to, new DateTimeOffset(Time.UtcNow.AddYears(1)).ToUnixTimeMilliseconds());
        for (long moment = Math.Max(0, from); moment <= last; moment += TimeSpan.MillisecondsPerDay)
            yield return DateTimeOffset.FromUnixTimeMilliseconds(moment).ToString("dd-MM-yyyy");
    }

    static List<FileInfo> LogFilesOldestFirst()
    {
        var folder = new DirectoryInfo(Constants.LogcollectionDirectory);
        if (folder.Exists) return [.. folder.GetFiles().OrderBy(file => file.LastWriteTimeUtc)];
        Log.Warning($"Directory not found: {folder}");
        return [];
    }
}
