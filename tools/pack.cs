/*
 * Makes a bundle of each folder directly below the source, in sorted order, and finishes the list
 * only after the last one is added.
 */
#:project ../src/engine/engine.csproj
using Kite;

if (args is not [var source, var target])
{
    Console.WriteLine("""
        Packs each folder of assets below FOLDER into a bundle, and lists them all:
        dotnet run tools/pack.cs FOLDER content/bundles/Android
        """);
    return 2;
}

var maker = new BundleMaker(target);
foreach (string folder in Directory.EnumerateDirectories(source).Order())
    Console.WriteLine(maker.Add(Path.GetFileName(folder), folder));
maker.Finish();
return 0;
