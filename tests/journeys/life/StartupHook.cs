using System.Runtime.Loader;
using Quillon.Journeys;

/// <summary>The runtime calls this before a published game begins, if DOTNET_STARTUP_HOOKS names this assembly.</summary>
static class StartupHook
{
    public static void Initialize()
    {
        string folder = Path.GetDirectoryName(typeof(StartupHook).Assembly.Location)!;
        // The game comes without the libraries of its tests.
        AssemblyLoadContext.Default.Resolving += (context, name) =>
            Path.Combine(folder, $"{name.Name}.dll") is var path && File.Exists(path) ? context.LoadFromAssemblyPath(path) : null;
        PublishedLife.Start(Environment.GetEnvironmentVariable("QUILLON_PART")!);
    }
}
