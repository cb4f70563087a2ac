using Kite;
using Quillon;
using Quillon.Art;
using Quillon.Server;
using Quillon.UI.Kit;

Messages.ReachConsole();
if (Options.Read(args) is not { } options)
{
    Console.WriteLine(Options.Usage);
    return args is ["--help"] ? 0 : 2;
}

NativeHeap.Share();
Messages.KeepIn(options.DataFolder);
SoleInstance claim;
try
{
    Device.DataFolder = options.PlayerFolder;

    // Two games on the same files would write over each other's saves.
    claim = SoleInstance.Claim(options.DataFolder, link => Background.Post(() => Answer(link)));
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException)
{
    // The game that runs already comes to the front and opens the link.
    if (SoleInstance.Call(options.DataFolder, options.Link ?? "")) return 0;
    Journal.Error($"Quillon cannot use {options.DataFolder}. Is it running already? {error.Message}");
    return 1;
}
using var right = claim;
if (options.Link is not null) Links.Open(options.Link);

// The server gets going while the window opens.
using var server = options.ConfigUrl is null ? StartServer() : null;
var window = new WindowOptions("Quillon", Logo.Icon, options.Height, Software: options.Software);
return Window.Run(window, Start) ? 0 : 1;

GameServer StartServer() =>
    GameServer.Start(new ServerOptions(options.ServerFolder) { OnFault = fault => Journal.Error("The server", fault) });

void Start()
{
    if (options.MusicFolder is { } folder) AudioPicker.Folders.Insert(0, Path.GetFullPath(folder));
    if (OperatingSystem.IsLinux()) HeadsetProfile.OfSystem = new HeadsetProfile(LinuxHeadsets.Find);
    QuillonGame.Start(options.ConfigUrl ?? server!.ConfigUrl);
    if (options.IsForDevelopers) DebugOptions.OnStartup();
    if (options.TriesPlugins) PluginManager.Ads.PluginManagerTest.OpenInsteadOfMenu();
    // Not at once: the first frames need the whole processor.
    Calls.After(0.5f, EarlyCompiling.Start);
}

static void Answer(string link)
{
    Window.Raise();
    if (link != "") Links.Open(link);
}
