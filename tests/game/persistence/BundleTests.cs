/*
 * Tests two ways of fetching asset bundles over HTTP: the AssetBundleManager that is driven by
 * signals, and the downloader that works from a JSON list of links and versions. BundleMaker
 * writes bundles below Served, Host serves that folder from a thread of its own, and the tests
 * step the game until the answers arrive. Assets and Load are the helpers for making a bundle's
 * content and for asking for a bundle. Files must be in place before they are asked for, since
 * Host looks at the disk on each request.
 */
using System.Net;
using System.Net.Sockets;
using AssetBundles;
using Game.Controller;
using Game.Event;
using Lyr.Data;
using AssetBundleManager = AssetBundles.AssetBundleManager;
using Downloads = Lyr.Data.AssetBundleManager;

namespace Quillon.Tests;

public class BundleTests
{
    static string Served => Path.Combine(Device.DataFolder, "served");

    [Fact]
    public void Bundles_bring_what_they_need_and_last_for_a_start_without_a_line() => Isolated.Run(() => BareGame.Play(() =>
    {
        var maker = new BundleMaker(Path.Combine(Served, "Android"));
        // Add returns the name under which the bundle is served, which is what Asked and the
        // loaded bundles are compared with. Passing ground to the next Add makes it a dependency
        // of art.
        string ground = maker.Add("ground", Assets("sky.txt"));
        string art = maker.Add("art", Assets("gold.png"), ground);
        for (int i = 0; i < 5; i++) maker.Add($"spare{i}", Assets($"{i}.txt"));
        maker.Finish();

        var host = new Host { Refusals = 3 };
        var manager = new AssetBundleManager();
        Utils.EventAsync(new Lyr.GameEvents.AddAppController(new AssetBundleController(manager)));
        // Before the initialization a load still answers, with null and a logged error, so a
        // caller is not left waiting.
        Assert.Null(Load("art"));
        BareGame.TakeError("must be initialized");
        // Null means no answer yet, which keeps a slow answer apart from a failed one.
        bool? hasList = null;
        Utils.EventAsync(new InitializeAssetBundleSignal(host.Address, answer => hasList = answer));
        Assert.True(Headless.StepUntil(() => hasList is not null) && hasList == true);
        Utils.EventAsync(new IsBundlePresent("art", isThere => Assert.True(isThere)));

        // Three ask for it, and it comes once; the list took four tries.
        var image = new Node().Add<Image>();
        AssetBundleUtil.AssetSprite(image, "art/gold");
        Assert.Equal((art, art), (Load("art")?.Name, Load("art")?.Name));
        Assert.Equal(3, image.Sprite?.Texture.Width);
        // Three refusals and one success make four requests for the list. Then ground comes before
        // art, which needs it, and neither is asked for twice.
        Assert.Equal(["Android", "Android", "Android", "Android", ground, art], host.Asked);
        var loaded = manager.GetLoadedAssetBundles();
        // The sprite and the two loads hold art three times, but ground is counted once, for the
        // one bundle that needs it.
        Assert.Equal((3, 1), (loaded[art].References, loaded[ground].References));

        // Three unloads match the three references. The asset of ground must still be found before
        // each of them, and the last one, with left at 0, also lets the dependency go.
        for (int left = 2; left >= 0; left--)
        {
            Utils.EventAsync(new GetAssetSignal("sky", typeof(string), sky => Assert.Equal("sky.txt", sky)));
            Utils.EventAsync(new UnloadAssetBundleSignal("art", unloadAllLoadedObjects: false, unloadDependencies: left == 0));
        }
        Assert.Empty(loaded);

        // The callback comes even though "none" does not exist: five bundles are loaded and the
        // sixth leaves a 404 in the log.
        bool areAllThere = false;
        Utils.EventAsync(new LoadAssetBundlesSignal(
            [.. Enumerable.Range(0, 5).Select(i => $"spare{i}"), "none"], () => areAllThere = true));
        Assert.True(Headless.StepUntil(() => areAllThere));
        Assert.Equal(5, loaded.Count);
        BareGame.TakeError("[404]");

        // With the server gone, a new manager can only use what the first one left on the device:
        // the list, and art together with ground.
        host.Stop();
        var later = new AssetBundleManager().SetBaseUri(host.Address).AppendHashToBundleNames();
        var start = later.Initialize();
        Assert.True(Headless.StepUntil(() => start.IsCompleted) && start.Result);
        Assert.Equal(PrimaryManifestType.RemoteCached, later.PrimaryManifest);
        var kept = later.GetBundleAsync("art");
        Assert.True(Headless.StepUntil(() => kept.IsDone) && !kept.Failed);
        BareGame.Errors.Clear();
    }));

    [Fact]
    public void A_listed_group_is_downloaded_as_one_and_the_list_is_kept() => Isolated.Run(() => BareGame.Play(() =>
    {
        var maker = new BundleMaker(Served);
        // The list has a bundle at the top level and a group with four kinds of entry: a version
        // as text, a link to nothing, a plain number in place of an object, and in "ui" a version
        // as a number.
        string songs = maker.Add("songs", Assets("songs.txt")), ui = maker.Add("ui", Assets("ui.txt"));
        File.WriteAllText(Path.Combine(Served, "list.json"), $$"""
            {
              "ui": { "link": "{{ui}}", "version": 3 },
              "BeforeMainMenuGroupNode": {
                "songs": { "link": "{{songs}}", "version": "2" }, "gone": { "link": "gone", "version": 1 }, "odd": 7
              }
            }
            """);
        var host = new Host();
        List<string> heard = [];
        foreach (string file in new[] { "", "none.json", "list.json" })
        {
            // The part after the last colon is kept, so the varying start of a comment, such as an
            // address, does not matter.
            AssetBundleConfigFileManager.Instance.DownloadConfigFile(
                host.Address, file, 10, (isGood, comments) => heard.Add($"{isGood} {comments[0].Split(':')[^1].Trim()}"));
            Headless.StepSeconds(1);
        }
        Assert.Equal(
            ["False File URL is empty !!", "False Failed to get file. Error, HTTP 404", "True File Download successfull"], heard);

        // Not the server answers, but something between it and the game.
        File.WriteAllText(Path.Combine(Served, "page"), "<html>Sign in to the hotel's network</html>");
        // This page comes with status 200, so the refusal must rest on its content. The list from
        // before has to survive it, as the offline reading below shows.
        AssetBundleConfigFileManager.Instance.DownloadConfigFile(host.Address, "page", 10, (isGood, _) => heard.Add($"{isGood}"));
        Headless.StepSeconds(1);
        Assert.Equal("False", heard[^1]);

        // Dropping the instance forgets the list in memory, so the names below can only come from
        // the stored copy.
        AssetBundleConfigFileManager.Reset();
        AssetBundleConfigFileManager.Instance.LoadOfflineConfigData(callback: null);
        var list = AssetBundleConfigFileManager.Instance;
        // Names of groups are left out and their bundles stand in the order of the file. "odd" is
        // skipped because its value is no object.
        Assert.Equal(["ui", "songs", "gone"], list.GetAllBundlesNames());
        Assert.Equal(["songs", "gone"], list.GetBundleNamesInGroup(DataConsts.ConfigFileKeys.BeforeMainMenu));
        Assert.Equal(new("songs", songs, 2), list.GetBundleData("songs"));

        (float Progress, string Comment) last = default;
        // The group has two bundles and "gone" fails, so progress ends at 1 / 2 = 0.5. Comments
        // are joined so that a later call cannot hide the error, and "songs" is usable all the
        // same.
        Downloads.DownloadAssetBundleGroup(host.Address, DataConsts.ConfigFileKeys.BeforeMainMenu,
            (_, progress, comment) => last = (progress, last.Comment + comment));
        Headless.StepSeconds(1);
        Assert.Equal(0.5f, last.Progress);
        Assert.StartsWith(DataConsts.ErrorMessages.ErrorDownloadingBundle, last.Comment);
        Assert.Equal("songs.txt", Downloads.GetAssetBundle("songs")?.Load<string>("songs"));
        BareGame.TakeError("HTTP 404");
    }));

    /// <summary>A folder with one asset: a text that says its own name, or a picture.</summary>
    static string Assets(string file)
    {
        // Each file gets a folder of its own, named after it with slashes replaced, so that a
        // bundle made from the folder holds just this asset.
        string assets = Path.Combine(Device.DataFolder, "assets", file.Replace('/', '-'));
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(assets, file))!);
        // The picture is 3 by 3, the width that the sprite is checked for.
        File.WriteAllBytes(Path.Combine(assets, file), file.EndsWith(".png")
            ? Texture.Paint(3, 3, _ => { }).ToPng()
            : System.Text.Encoding.UTF8.GetBytes(file));
        return assets;
    }

    static Bundle? Load(string name)
    {
        (bool IsThere, Bundle? Bundle) answer = default;
        // The flag tells an answer of null from no answer at all; waiting for a bundle that is not
        // null would run out of steps for a missing one.
        Utils.EventAsync(new LoadAssetBundleSignal(name, bundle => answer = (true, bundle)));
        Assert.True(Headless.StepUntil(() => answer.IsThere));
        return answer.Bundle;
    }

    /// <summary>Serves that folder, after some answers that it is too busy.</summary>
    sealed class Host
    {
        readonly HttpListener listener = new();

        public Host()
        {
            using var free = new TcpListener(IPAddress.Loopback, 0);
            free.Start();
            Address = $"http://{free.LocalEndpoint}";
            free.Stop();
            listener.Prefixes.Add($"{Address}/");
            listener.Start();
            Task.Run(Serve);
        }

        public string Address { get; }

        /// <summary>
        /// Holds file names without their folders, in the order of the requests, refused ones
        /// included.
        /// </summary>
        public List<string> Asked { get; } = [];

        public int Refusals { get; set; }

        public void Stop() => listener.Stop();

        void Serve()
        {
            while (listener.IsListening)
            {
                // Blocks until a request comes, so requests are served one after another. Stopping
                // the listener makes a waiting call throw, which ends the task.
                var context = listener.GetContext();
                string path = context.Request.Url!.AbsolutePath;
                Asked.Add(Path.GetFileName(path));
                string file = Served + path;
                // The count drops with every request, whatever the file: from 3, the values 3, 2
                // and 1 give 503, and from 0 downwards the disk decides between 200 and 404.
                context.Response.StatusCode = Refusals-- > 0 ? 503 : File.Exists(file) ? 200 : 404;
                if (context.Response.StatusCode == 200) context.Response.OutputStream.Write(File.ReadAllBytes(file));
                context.Response.Close();
            }
        }
    }
}
