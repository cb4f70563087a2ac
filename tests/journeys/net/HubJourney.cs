/*
 * Exercises the hub inside a running game: its picture cache, the pictures set on elements, the
 * upload of logs and issues, and the clock when focus goes. Tests that watch requests hook
 * game.OnTheLine after the menu has settled, so that the traffic of the start is left out. Results
 * come by callback or at some later step, so the tests wait for them with game.Until or game.Wait
 * before they assert.
 */
using System.Collections.Concurrent;
using Lyr.LiveEvents;

namespace Quillon.Journeys.Net;

/// <summary>The services of the hub, against the real server.</summary>
public class HubJourney
{
    static APIManager Hub => APIManager.instance;

    [Fact]
    public void Art_is_fetched_once_again_for_a_newer_stamp_and_is_there_offline() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        string url = $"{game.Server.Address}/Games/Quillon/profilePic/1.png";
        var song = new SongDetails { songId = "7", lastImageUrlTS = 5 };
        int fetches = 0;
        game.OnTheLine = (request, send) =>
        {
            // Only this exact address is counted, so the failing one with an x at its end doesn't
            // disturb the numbers.
            if (request.Url == url) fetches++;
            return send();
        };

        // Turns the callback into a plain return value. Done is kept apart from the art because
        // null is a valid outcome, and waiting for art alone would never end then.
        Texture? Load(string address)
        {
            (bool Done, Texture? Art) got = default;
            Hub.CheckTimeStamp_DownloadImage(address, song, art => got = (true, art));
            game.Until(() => got.Done);
            return got.Art;
        }

        var first = Load(url);
        Assert.NotNull(first);
        Assert.Same(first, Load(url));
        // Empties the memory only, so the next load has to come from the file on disk, without a
        // second fetch.
        Hub.UnloadAllCachedTextures();
        Assert.True(Load(url) != null);
        Assert.Equal(1, fetches);

        // Two places that show it ask at once, and share what comes.
        song.lastImageUrlTS = 6;
        Texture? other = null;
        // Not waited for, so that the next load asks while this one is still under way.
        Hub.CheckTimeStamp_DownloadImage(url, song, art => other = art);
        var shared = Load(url);
        game.Until(() => other is not null);
        Assert.Same(shared, other);
        Hub.UnloadAllCachedTextures();
        File.WriteAllText(ImageFiles.PathOf(url)!, "damaged");
        Assert.True(Load(url) != null);
        // One fetch for stamp 5, one shared for stamp 6, and one because the damaged file could
        // not be used.
        Assert.Equal(3, fetches);

        song.lastImageUrlTS = 7;
        Hub.UnloadAllCachedTextures();
        game.StopServer();
        // Stamp 7 asks for a newer picture, but with the server gone the older file still serves.
        // An address that was never fetched has no file and gives null.
        Assert.True(Load(url) != null);
        Assert.Null(Load(url + "x"));

        // Twenty kilobytes that would take up fifty megabytes.
        string vast = Path.Combine(Device.DataFolder, "vast.png");
        // 4000 × 3000 pixels at four bytes each are 48,000,000 bytes once unpacked, however small
        // the file is.
        File.WriteAllBytes(vast, Texture.Paint(4000, 3000, _ => { }).ToPng());
        Assert.Null(Load(new Uri(vast).AbsoluteUri));

        // Last parts that would climb out of the folder, or are empty, get no path at all.
        string[] leadingElsewhere = ["http://host/..", @"http://host/..\OfflineRequests.json", "http://host/"];
        Assert.All(leadingElsewhere, bad => Assert.Null(ImageFiles.PathOf(bad)));
    }));

    [Fact]
    public void A_picture_on_many_rows_of_a_board_is_fetched_once() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        ConcurrentQueue<string> pictures = [];
        game.OnTheLine = (request, send) =>
        {
            if (request.Url.EndsWith(".png")) pictures.Enqueue(request.Url);
            return send();
        };
        game.Tap("LeaderBoard_grp");
        game.Wait(3);
        // Without this an empty queue would pass as distinct.
        Assert.NotEmpty(pictures);
        Assert.Distinct(pictures);
    }));

    [Fact]
    public void An_element_shows_the_last_picture_that_it_asked_for_and_keeps_it_when_another_fails() => Isolated.Run(() =>
        Journey.Play(game =>
        {
            game.SettleInMenu();
            // The menu asks for the player's own picture, but by another name.
            string Address(int picture) => $"{game.Server.Address}/Games/Quillon/profilePic/pic{picture}.png";
            // Holds back the first picture until the second has been answered, so the answers come
            // in the reverse order of the requests.
            var second = new TaskCompletionSource();
            game.OnTheLine = async (request, send) =>
            {
                if (request.Url == Address(1)) await second.Task;
                await send();
                // A second SetResult would throw, so the second address may be requested only once
                // while this hook is set.
                if (request.Url == Address(2)) second.SetResult();
            };

            var image = new Node("Picture").Add<RawImage>();
            List<int> came = [];
            for (int picture = 1; picture <= 2; picture++)
            {
                // The callbacks run after the loop and would share its variable; without the copy
                // both would add 3.
                int number = picture;
                ImageHelper.SetImage(Address(picture), image, () => came.Add(number));
            }
            game.Until(() => second.Task.IsCompleted);
            game.Wait(1);
            Assert.Equal([2], came);
            var shown = image.Texture;
            Assert.NotNull(shown);

            // Neither an empty address nor one that the server doesn't have may clear what is
            // shown.
            ImageHelper.SetImage("", image);
            ImageHelper.SetImage(Address(2) + "x", image);
            game.Wait(1);
            Assert.Same(shown, image.Texture);

            var icon = new Node("Icon").Add<Image>();
            ImageHelper.SetImage(Address(1), icon);
            game.Until(() => icon.Sprite != null);
        }));

    [Fact]
    public void Logs_are_uploaded_issues_are_merged_and_the_word_list_is_there() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        Assert.NotEmpty(ProfanityFilter.profanityWords);
        ConcurrentQueue<string> reports = [];
        game.OnTheLine = (request, send) =>
        {
            if (request.Is(GamePacketType.IssueFileInfo) || request.Is(GamePacketType.PotentialIssues))
                reports.Enqueue(Json.Write(Asking.Opened(request)));
            return send();
        };

        // The upload is expected to find the archive under this name, and to delete it once it has
        // been sent.
        string archive = Path.Combine(Device.DataFolder, "UPloadLogfile.zip");
        System.IO.Compression.ZipFile.CreateFromDirectory(Device.TempFolder, archive);
        Prefs.SetInt(Constants.LogReqIDKey, 4);
        Hub.CallUploadLogFileToServer();
        game.Until(() => reports.Count == 1);
        Assert.True(Json.Read<IssueLogFileRequest>(reports.Last()) is { logReqId: 4, fileName.Length: > 0 });
        Assert.False(File.Exists(archive));

        // Three calls with one repeated make two issues, and losing the focus is what sends them
        // off.
        foreach (string info in new[] { "a", "b", "a" }) Hub.CallPotentialIssue("Test", info);
        Headless.SetFocus(false);
        game.Until(() => reports.Count == 2);
        // The game may have noted issues of its own, so only those of this test are compared.
        var issues = Json.Read<IssuesInfoReq>(reports.Last()).issuesPojoList!.Where(issue => issue.scenario == "Test");
        Assert.Equal(["a", "b"], issues.Select(issue => issue.issuesInfo));
    }));

    [Theory]
    [InlineData(0f)]
    [InlineData(1f)]
    public void The_clock_stands_without_focus_and_then_goes_on_as_it_was(float scale) => Isolated.Run(() => Journey.Play(game =>
    {
        game.Until(() => Hub != null);
        // Set before the focus goes. The row with 0 shows that the old scale is brought back, and
        // not simply 1.
        Time.Scale = scale;
        Headless.SetFocus(false);
        game.Step();
        Assert.Equal(0, Time.Scale);
        Headless.SetFocus(true);
        game.Step();
        Assert.Equal(scale, Time.Scale);
    }));
}
