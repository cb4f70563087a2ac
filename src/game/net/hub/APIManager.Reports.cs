using System.Collections;
using Lyr;

namespace Quillon;

// Telling the server what went wrong here: short issues in batches, and the logs when it asks for them.
public sealed partial class APIManager
{
    List<PotentiallIssuesPojo> listOfPotentialIssue = [];
    bool fileUploading;

    /// <summary>The logs that the server asked for, until they have been uploaded.</summary>
    public static string LogArchive => Path.Combine(Device.DataFolder, "UPloadLogfile.zip");

    public static float GetSizeInMB(long bytes) => bytes / 1048576f;

    /// <summary>Notes an issue for the next batch; a repeat only renews the time of the first.</summary>
    public void CallPotentialIssue(string? scenario, string? info)
    {
        var issue = listOfPotentialIssue.Find(known => known.scenario == scenario && known.issuesInfo == info);
        if (issue is null)
            listOfPotentialIssue.Add(issue = new() { deviceId = Device.Id, scenario = scenario, issuesInfo = info });
        issue.issueTS = new DateTimeOffset(NetworkUtils.Getglobaltime).ToUnixTimeMilliseconds();
    }

    /// <summary>Sends the batch. During a run it waits, unless the player is leaving.</summary>
    public void CallPotentialAPI(bool minimising)
    {
        if (listOfPotentialIssue.Count == 0 || (Constants.IsInPlayArea && !minimising)) return;

        var report = new IssuesInfoReq { issuesPojoList = listOfPotentialIssue };
        listOfPotentialIssue = [];
        Constants.CallApi(report);
    }

    /// <summary>Uploads the archive of logs, if one is due. After a failure it stays due.</summary>
    public void CallUploadLogFileToServer() => Run(UploadLogFileToServer());

    public static void DeleteFiles(IEnumerable<string> paths)
    {
        foreach (string path in paths)
        {
            if (!File.Exists(path)) Log.Warning($"File does not exist: {path}");
            else if (!Disk.Delete(path)) Log.Error("Error deleting combined  file");
        }
    }

    IEnumerator UploadLogFileToServer()
    {
        int id = Prefs.GetInt(Constants.LogReqIDKey);
        if (fileUploading || id < 0 || !File.Exists(LogArchive)) yield break;

        byte[] archive = File.ReadAllBytes(LogArchive);
        var body = WebRequest.FileBody("file", $"UPloadLogfile_{id}.zip", archive, "application/zip");
        var upload = WebRequest.Post(Constants.UploadLogUrl + AppNetController.Getuserid, body);
        fileUploading = true;
        yield return upload.Send();
        fileUploading = false;

        if (!upload.Succeeded)
        {
            Log.Warning($"LogFile upload failed! {upload.Error}");
            CallPotentialIssue("FileUploading",
                $"FileUploading unsuccessfull with error  {upload.Error} and file size is {GetSizeInMB(archive.Length)} MB");
            yield break;
        }

        Prefs.SetInt(Constants.LogReqIDKey, -1);
        DeleteFiles([LogArchive]);
        if (Json.TryRead(upload.Text, out GetDpResponse? stored) && !string.IsNullOrEmpty(stored.URl))
            Constants.CallApi(new IssueLogFileRequest { logReqId = id, fileName = stored.URl });
        else
            CallPotentialIssue(
                "FileURL", $"File uploading is successfull but didnot get the url in the response, Response - {upload.Text}");
    }
}
