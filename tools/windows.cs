using System.Diagnostics;
using System.Text.RegularExpressions;

if (args is not [var target] || (Directory.Exists(target) && Directory.EnumerateFileSystemEntries(target).Any()))
{
    Console.WriteLine("""
        Publishes the game for Linux and for Windows, plays a first day with both, and compares what they have stored:
        dotnet run tools/windows.cs FOLDER
        The folder must be a new or an empty one. It takes Wine and xvfb-run.
        """);
    return 2;
}

const string Linux = "linux-x64", Windows = "win-x64", Player = "player";
string[] day = ["terms", "first song", "run", "purchase", "own song"];
string folder = Path.GetFullPath(target);

foreach (string system in (string[])[Linux, Windows])
    Make("publish", "src/quillon", "-r", system, "--self-contained", "-o", ProgramOf(system));
// Not compiled ahead for this system, which Windows would refuse.
Make("build", "tests/journeys", "-p:PublishReadyToRun=false", "-o", ProgramOf(Player));

Parallel.ForEach([Linux, Windows], system => Array.ForEach(day, part => Play(system, part, system)));
string[] names = NamesOf(Linux), windowsNames = NamesOf(Windows);
Console.WriteLine($"Files that only Linux has: {string.Join(", ", names.Except(windowsNames))}");
Console.WriteLine($"Files that only Windows has: {string.Join(", ", windowsNames.Except(names))}");

// The player goes on with the files of Windows, there and on the other system. Each visit may bring a gift, so both are the next one.
const string Moved = "moved";
using (var copying = Process.Start("cp", ["-r", FilesOf(Windows), FilesOf(Moved)])) copying.WaitForExit();
string stayed = Play(Windows, "look back", Windows), moved = Play(Linux, "look back", Moved);
if (stayed != moved) Console.WriteLine($"On Windows the player has {stayed}\nand on Linux {moved}");
bool isSame = names.SequenceEqual(windowsNames) && stayed == moved;
if (isSame) Console.WriteLine("Windows and Linux store the same.");
return isSame ? 0 : 1;

void Make(params string[] command)
{
    using var make = Process.Start("dotnet", command);
    make.WaitForExit();
    if (make.ExitCode != 0) throw new InvalidOperationException($"This has failed: dotnet {string.Join(' ', command)}");
}

// Returns what the player has at the end of the part.
string Play(string system, string part, string owner)
{
    string program = $"{ProgramOf(system)}/quillon";
    string[] game = system == Windows ? ["wine", $"{program}.exe"] : [program];
    const string InWindow = "exec timeout 15m xvfb-run -a -s '-screen 0 540x960x24' \"$@\" 2>&1";
    var start = new ProcessStartInfo("sh", ["-c", InWindow, "", .. game, "--data", Named(system, FilesOf(owner))])
    {
        RedirectStandardOutput = true,
        Environment =
        {
            ["DOTNET_STARTUP_HOOKS"] = Named(system, $"{ProgramOf(Player)}/journeys.dll"),
            ["QUILLON_PART"] = part,
            ["SDL_AUDIO_DRIVER"] = "dummy",
            ["WINEPREFIX"] = $"{folder}/wine",
            // After a crash it would wait for somebody to close its window.
            ["WINEDLLOVERRIDES"] = "winedbg.exe=d",
            // Wine 8 cannot map memory twice, to write and to run code, and the runtime falls over that.
            ["DOTNET_EnableWriteXorExecute"] = "0",
        },
    };
    using var playing = Process.Start(start)!;
    string output = playing.StandardOutput.ReadToEnd();
    var report = Regex.Match(output, $"^After the {part}: (.*?)\r?$", RegexOptions.Multiline);
    if (!report.Success) throw new InvalidOperationException($"The {part} on {system}:\n{output}");
    Console.WriteLine($"{DateTime.Now:HH:mm:ss} {system}: {part}");
    return report.Groups[1].Value;
}

// As deep as the tests' own programs lie in "artifacts": journeys put their pictures three folders above.
string ProgramOf(string system) => $"{folder}/bin/{system}/release";

string FilesOf(string owner) => $"{folder}/files/{owner}";

string Named(string system, string path) => system == Windows ? "Z:" + path.Replace('/', '\\') : path;

// Without the numbers in them, and without what a kill may leave behind or not.
string[] NamesOf(string owner) => [.. Directory.GetFiles(FilesOf(owner), "*", SearchOption.AllDirectories)
    .Select(file => Regex.Replace(Path.GetRelativePath(FilesOf(owner), file), "[0-9a-f]{16,}|UUS[^.]*|[0-9]+", "#"))
    .Where(file => !Regex.IsMatch(file, "-(wal|shm)$|tmp$")).Distinct().Order()];
