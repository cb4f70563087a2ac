using Kite;
using Quillon;
using Quillon.Art;
using Quillon.Server;
using Quillon.UI.Kit;

if (Options.Read(args) is not { } options)
{
    Console.WriteLine(Options.Usage);
    return args is ["--help"] ? 0 : 2;
}

using var claim = Claim(options);
if (claim is null) return 1;

// The server gets going while the window opens.
using var server = options.ConfigUrl is null ? GameServer.Start(new ServerOptions(options.ServerFolder)) : null;
var window = new WindowOptions("Quillon", Logo.Icon, options.Height, options.Software);
return Window.Run(window, Start) ? 0 : 1;

void Start()
{
    QuillonGame.Start(options.ConfigUrl ?? server!.ConfigUrl);
    if (options.TriesPlugins) PluginManager.Ads.PluginManagerTest.OpenInsteadOfMenu();
    // Not at once: the first frames need the whole processor.
    Calls.After(0.5f, () => EarlyCompiling.Start(typeof(QuillonGame).Assembly, typeof(Engine).Assembly));
}

// Two games on the same files would write over each other's saves. The system lets go of the lock however the program ends.
static FileStream? Claim(Options options)
{
    try
    {
        Device.DataFolder = options.PlayerFolder;
        return File.Open(
            Path.Combine(options.DataFolder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
    }
    catch (Exception error) when (error is IOException or UnauthorizedAccessException)
    {
        Console.Error.WriteLine($"Quillon cannot use {options.DataFolder}. Is it running already? {error.Message}");
        return null;
    }
}
