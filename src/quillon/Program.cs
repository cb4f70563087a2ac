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
SoleInstance? claim;
GameServer? server = null;
string? configUrl = options.ConfigUrl;
try
{
    // Two games on the same files would write over each other's saves. The one that runs already comes to the front instead.
    claim = SoleInstance.Claim(options.DataFolder, options.Link ?? "", link => Background.Post(() => Answer(link)));
    if (claim is null) return 0;
    Device.DataFolder = options.PlayerFolder;
    Disk.CheckAccess(Device.DataFolder);

    // The server gets going while the window opens.
    if (configUrl is null) StartServer();
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException)
{
    Journal.Error($"Quillon cannot use {options.DataFolder}: {error.Message}");
    return Refuse();
}
using var right = claim;
using var service = server;
if (options.Link is not null) Links.Open(options.Link);
return Open(Start) ? 0 : 1;

bool Open(Action start) =>
    Window.Run(new("Quillon", Logo.Icon, options.Height, FollowsDisplay: true, SizeKey: Constants.windowSizeKey,
        Software: options.Software), start);

int Refuse()
{
    // Even a notice has settings to read, such as the language.
    Device.DataFolder = Directory.CreateTempSubdirectory("quillon-").FullName;
    Open(() => ClosedFolder.Show(options.DataFolder));
    Directory.Delete(Device.DataFolder, recursive: true);
    return 1;
}

void StartServer()
{
    try
    {
        server = GameServer.Start(new(options.ServerFolder) { OnFault = fault => Journal.Error("The server", fault) });
        configUrl = server.ConfigUrl;
    }
    catch (FolderIsServed other)
    {
        // It was started alone, for others too, and knows this player as well.
        configUrl = other.ConfigUrl;
    }
}

void Start()
{
    if (options.MusicFolder is { } folder) AudioPicker.Folders.Insert(0, Path.GetFullPath(folder));
    if (OperatingSystem.IsLinux()) HeadsetProfile.OfSystem = new HeadsetProfile(LinuxHeadsets.Find);
    QuillonGame.Start(configUrl!);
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
