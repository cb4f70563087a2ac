/*
 * Checks the way of assets through a bundle: packed by BundleMaker, loaded from a file or by
 * BundleCache, and listed in a manifest. Make builds a small folder of art, packs it and opens
 * both the bundle and its manifest. A bundle's file name carries its hash, which the cache test
 * uses to ask for exactly that content and to find the copy kept on disk.
 */
namespace Kite.Tests;

public class BundleTests
{
    [Fact]
    public void Assets_come_out_as_they_went_in_and_go_with_their_bundle()
    {
        using var folder = new TempFolder();
        var (bundle, manifest, name) = Make(folder);
        Assert.Equal(Bundle.HashOf(File.ReadAllBytes(folder.File($"made/{name}"))), manifest.HashOf(name));
        Assert.Equal(["base"], manifest.DependenciesOf(name));

        var dot = bundle.Load<Texture>("icons/dot");
        Assert.Same(dot, bundle.Load<Texture>("icons/dot"));
        Assert.Equal(("hello", 3), (bundle.Load<string>("words.txt"), dot!.Width));
        // A picture that can't be read and a path that leads out of the bundle both give null
        // instead of throwing.
        Assert.Equal((null, null), (bundle.Load<Texture>("icons/broken"), bundle.Load<string>("../words")));
        Assert.Equal([3], bundle.LoadAll<Sprite>("icons").Select(sprite => sprite.Area.Width));

        bundle.Unload(withAssets: true);
        // The variables still hold their objects, so == must treat an unloaded one as null.
        // Loading from it has to give null too.
        Assert.True(bundle == null && dot == null && bundle!.Load<string>("words") is null);
    }

    [Fact]
    public void Only_what_has_the_right_hash_is_taken_and_kept()
    {
        using var folder = new TempFolder();
        string name = Make(folder).Name;
        Isolated.Run(() =>
        {
            Device.DataFolder = folder.File("data");
            // A file address takes the place of the server, so deleting or replacing the file
            // changes what the server offers.
            string address = new Uri(folder.File($"made/{name}")).AbsoluteUri;
            string kept = folder.File($"data/bundles/{name}~{name.Split('_')[1]}");
            var hash = UInt128.Parse(name.Split('_')[1], System.Globalization.NumberStyles.HexNumber);

            // The tuple is evaluated from left to right: not kept, then fetched, then kept.
            Assert.Equal((false, "hello", true), (BundleCache.Has(name, hash), Words(hash), BundleCache.Has(name, hash)));
            // With the source gone, the second answer can only come from the kept copy.
            File.Delete(folder.File($"made/{name}"));
            Assert.Equal("hello", Words(hash));

            // A damaged one goes, and the next request asks the server again, whose file has another hash.
            File.WriteAllText(kept, "cut off");
            Assert.Null(Words(hash));
            // The manifest's bundle is a sound one but has another hash than the name promises, so
            // it must be neither handed out nor kept.
            File.Copy(folder.File("made/made"), folder.File($"made/{name}"));
            Assert.Equal((null, false), (Words(hash), File.Exists(kept)));

            string? Words(UInt128 version)
            {
                // Steps the engine until the request is done. A failed one leaves no asset, so the
                // result is null.
                var request = BundleCache.Request(address, name, version);
                Assert.True(request.Send() is { } sent && Headless.StepUntil(() => sent.IsDone));
                return request.Asset?.Load<string>("words");
            }
        });
    }

    /// <summary>
    /// Two bundles that need each other are refused, and so is one that needs itself, even when
    /// written in the other case: "A" is "a". A name that the manifest does not list is accepted.
    /// </summary>
    [Theory]
    [InlineData("b", "", true)]
    [InlineData("b", "a", false)]
    [InlineData("A", "", false)]
    [InlineData("elsewhere", "elsewhere", true)]
    public void Bundles_that_wait_for_each_other_make_no_manifest(string firstNeeds, string secondNeeds, bool isSound)
    {
        string json = $$"""
            {
              "a": { "hash": "1", "dependencies": ["{{firstNeeds}}"] }, "b": { "hash": "2", "dependencies": ["{{secondNeeds}}"] }
            }
            """;
        using var file = new MemoryStream();
        // The archive writes its directory when it is disposed, so the block has to end before the
        // bytes are taken.
        using (var archive = new System.IO.Compression.ZipArchive(file, System.IO.Compression.ZipArchiveMode.Create))
        using (var text = new StreamWriter(archive.CreateEntry($"{BundleManifest.AssetName}.json").Open()))
            text.Write(json);
        var manifest = Bundle.FromBytes(file.ToArray(), "made")!.Load<BundleManifest>(BundleManifest.AssetName);
        Assert.Equal(isSound, manifest is not null);
    }

    /// <summary>
    /// Finish has to come before the bundles are opened, since it completes the manifest, which is
    /// found under the name of the output folder.
    /// </summary>
    static (Bundle Bundle, BundleManifest Manifest, string Name) Make(TempFolder folder)
    {
        Directory.CreateDirectory(folder.File("art/icons"));
        File.WriteAllText(folder.File("art/words.txt"), "hello");
        File.WriteAllText(folder.File("art/icons/broken.png"), "no picture");
        File.WriteAllBytes(folder.File("art/icons/dot.png"), Texture.Paint(3, 2, _ => { }).ToPng());

        var maker = new BundleMaker(folder.File("made/"));
        string name = maker.Add("art", folder.File("art"), "base");
        maker.Finish();
        return (Bundle.FromFile(folder.File($"made/{name}"))!,
            Bundle.FromFile(folder.File("made/made"))!.Load<BundleManifest>(BundleManifest.AssetName)!, name);
    }
}
