using System.Diagnostics;
using Quillon.Bench;

// Without arguments all measurements run; otherwise those whose names contain one of the arguments.
const string Inside = "--inside";
var all = typeof(Measurement).Assembly.GetTypes()
    .Where(type => type.IsSubclassOf(typeof(Measurement)) && !type.IsAbstract).OrderBy(type => type.Name).ToList();

if (args is [Inside, var name])
{
    NativeHeap.Share();
    ((Measurement)Activator.CreateInstance(all.Single(type => type.Name == name))!).Run();
    // Threads that the measurement left running must not keep the process alive.
    Environment.Exit(0);
}

var chosen = all.FindAll(type => args.Length == 0 || args.Any(a => type.Name.Contains(a, StringComparison.OrdinalIgnoreCase)));
if (chosen.Count == 0)
{
    Console.Error.WriteLine($"No such measurement. There are: {string.Join(", ", all.Select(type => type.Name))}");
    return 2;
}

Console.WriteLine("| What | Measured | Limit |\n|---|---|---|");
return chosen.Count(type => !RunAlone(type.Name)) == 0 ? 0 : 1;

// Engine and game keep their state in static classes, and no measurement should warm the caches for the next.
static bool RunAlone(string name)
{
    using var child = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Inside, name])
    {
        RedirectStandardOutput = true,
    })!;
    var log = new List<string>();
    while (child.StandardOutput.ReadLine() is { } line)
    {
        if (line.StartsWith(Measurement.RowMark, StringComparison.Ordinal)) Console.WriteLine(line[1..]);
        else log.Add(line);
    }
    child.WaitForExit();
    if (child.ExitCode == 0) return true;

    log.ForEach(Console.Error.WriteLine);
    Console.WriteLine($"| {name} | failed | |");
    return false;
}
