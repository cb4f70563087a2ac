/*
 * Plays the same scripted day in the Linux and the Windows build at once, then compares what is
 * left on disk. `Play` drives a `Player` through the day, killing the game after important steps,
 * and returns what `StateOf` reads in the lobby. Both plays must be over before the files are
 * listed, and the listing must precede the move of the Windows data, which the Linux game then
 * opens. The exit code rests on the file names and on the Windows state surviving that move.
 */
using System.Diagnostics;
using System.Text.RegularExpressions;
using Quillon.WindowsTool;

if (args is not [var target] || (Directory.Exists(target) && Directory.EnumerateFileSystemEntries(target).Any()))
{
    Console.WriteLine("""
        Publishes the game for Windows and for Linux, plays both, and compares what they have stored:
        dotnet run --project tools/windows -- FOLDER
        The folder must be a new or an empty one. It takes Wine, Xvfb, xdotool and ImageMagick.
        """);
    return 2;
}

// The hook looks up a name with "@" as a tile, which has a place only while a run can start.
const string LeftTile = "@LeftTile", RightTile = "@RightTile", Lobby = "Lobby/Play";
// Linux plays on display 240 and Windows on 241; the heir can take 240 again because `Play` has
// disposed of its player by then.
const int FirstScreen = 240;
string folder = Path.GetFullPath(target);
string[] systems = ["linux-x64", "win-x64"];
foreach (string system in systems) Publish(system);

var plays = systems.Select((system, index) => Task.Run(() => Play(system, FirstScreen + index))).ToArray();
Task.WaitAll(plays);

string[][] files = [.. systems.Select(FilesOf)];

// The game for Linux goes on where the one for Windows was killed.
Directory.CreateDirectory($"{folder}/moved");
Directory.Move($"{folder}/{systems[1]}/data", $"{folder}/moved/data");
using var heir = new Player(ProgramFor(systems[0]), $"{folder}/moved", FirstScreen);
heir.Start();
string kept = StateOf(heir, "moved");

string[] missing = [.. files[0].Except(files[1])], added = [.. files[1].Except(files[0])];
Console.WriteLine($"""
    On Linux: {plays[0].Result}
    On Windows: {plays[1].Result}
    The files of Windows on Linux: {kept}
    Files only on Linux: {string.Join(", ", missing)}
    Files only on Windows: {string.Join(", ", added)}
    """);
return plays[1].Result == kept && missing is [] && added is [] ? 0 : 1;

void Publish(string system)
{
    string[] command = ["publish", "src/quillon", "-r", system, "--self-contained", "-o", $"{folder}/game/{system}"];
    using var publish = Process.Start("dotnet", command);
    publish.WaitForExit();
    if (publish.ExitCode != 0) throw new InvalidOperationException($"The game cannot be published for {system}.");
}

string Play(string system, int screen)
{
    string home = $"{folder}/{system}";
    Directory.CreateDirectory($"{home}/music");
    File.Copy($"{folder}/game/{system}/content/songs/101/high.mp3", $"{home}/music/My song.mp3");
    using var player = new Player(ProgramFor(system), home, screen);

    player.Start();
    player.Press("Accept");
    // The button must show again after the restart. Had the acceptance been lost, the terms would
    // block it and the next press would time out.
    player.KillAt("GLNxt");
    player.Press("GLNxt");

    // The welcome, the first song and its results, until the lobby's button leads to the next run.
    string[] waysOn = [Lobby, LeftTile, "NextBtn", "Play", "GotItLong", "GotItDouble", "CloseBtn", "nextTutBtn"];
    // Presses whichever way on shows first in the list's order. A left tile needs the right one
    // too, then the hook steers the run. Pressing the lobby's button ends the loop.
    for (string way = ""; way != Lobby; way = player.Press(waysOn))
        if (way == LeftTile) player.Press(RightTile);
    player.KillAt(LeftTile);

    // A run that is given up, and its results.
    player.Press(Lobby);
    player.Press(LeftTile);
    player.Press(RightTile);
    Thread.Sleep(8000);
    player.PressBack();
    player.Press("Quit");
    player.KillAt("Results/Buttons");

    player.Press("Store_grp");
    player.Press("3106/GEMS");
    player.Press("ContinueBtn");
    player.Press("Sold/Continue");
    player.KillAt("3106/GEMS");

    // `ScrollDown` does not wait for anything itself, so the restarted game must have reached the
    // lobby.
    player.Await(Lobby);
    player.ScrollDown();
    player.Press("UploadBtn");
    player.Press("askPermissionBtn");
    player.Press("File0/ImportBtn");
    player.Press("ContinueImport");
    player.KillAt(LeftTile);
    return StateOf(player, system);
}

string ProgramFor(string system) => $"{folder}/game/{system}/quillon{(system.StartsWith("win") ? ".exe" : "")}";

// What the lobby shows of the player's things.
string StateOf(Player player, string home)
{
    player.Await(Lobby);
    // `Single` throws unless exactly one song was imported; its cover's file name also names its
    // card.
    string cover = Directory.GetFiles($"{folder}/{home}/data/player/OwnCovers", "*.png").Single();
    string song = Path.GetFileNameWithoutExtension(cover);
    return $"{player.TextOf("DiamondButton")} gems, the song \"{player.TextOf($"Card{song}/Name")}\"";
}

// Without the numbers in their names, and without what a kill may leave behind or not.
string[] FilesOf(string home) => [.. Directory.GetFiles($"{folder}/{home}/data", "*", SearchOption.AllDirectories)
    .Select(file => Regex.Replace(Path.GetRelativePath($"{folder}/{home}", file), "[0-9a-f]{16,}|UUS[^.]*|[0-9]+", "#"))
    .Where(file => !Regex.IsMatch(file, "-(wal|shm)$|tmp$")).Distinct().Order()];
