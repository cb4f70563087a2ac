using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json;

namespace Quillon.Testing;

/// <summary>
/// Runs a test body in a process of its own, since engine and game keep their state in static classes.
/// What the body captures travels as JSON: plain values only, and nothing travels back.
/// </summary>
public sealed class Isolated : IDisposable
{
    const BindingFlags Members = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Only what hangs comes near it, however slow and busy the machine is.</summary>
    static readonly TimeSpan LongestLife = TimeSpan.FromHours(1);

    static readonly JsonSerializerOptions Json = new() { IncludeFields = true };

    readonly Process process;
    readonly StringBuilder output = new();

    Isolated(Delegate body)
    {
        var start = new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet")
        {
            ArgumentList = { typeof(Isolated).Assembly.Location, $"{body.Method.MetadataToken}", Pack(body.Target) },
            RedirectStandardOutput = true,
            RedirectStandardError = true,

            Environment =
            {
                // Else the runtime maps all compiled code twice, to write and to run it, which costs a tenth of a short life.
                ["DOTNET_EnableWriteXorExecute"] = "0",

                // Where all ends in seconds, compiling a method once more, for speed, pays only after thousands of calls. This is
                // hexadecimal.
                ["DOTNET_TC_CallCountThreshold"] = "2000",

                // The compiler asks for a little memory with each method. Else the C library takes it from the system in small
                // pages each time, and gives it back.
                ["GLIBC_TUNABLES"] = "glibc.malloc.top_pad=16777216:glibc.malloc.hugetlb=1",
            },
        };
        process = Process.Start(start)!;
        process.OutputDataReceived += Collect;
        process.ErrorDataReceived += Collect;
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
    }

    /// <summary>All that the body has printed so far.</summary>
    public string Output
    {
        get { lock (output) return output.ToString(); }
    }

    public bool HasEnded => process.HasExited;

    /// <summary>Runs the body to its end, fails if it throws, and returns what it printed.</summary>
    public static string Run(Action body)
    {
        using var child = Start(body);
        return child.Finish();
    }

    /// <summary>Starts the body without waiting, for tests that kill it or run several at once.</summary>
    public static Isolated Start(Action body) => new(body);

    public string Finish()
    {
        Assert.True(process.WaitForExit(LongestLife), $"Still running after {LongestLife}:\n{Output}");
        process.WaitForExit();
        Assert.True(process.ExitCode == 0, $"Ended with code {process.ExitCode}:\n{Output}");
        return Output;
    }

    /// <summary>Waits until the body has printed the text.</summary>
    public void WaitFor(string text)
    {
        var clock = Stopwatch.StartNew();
        while (!Output.Contains(text) && !process.HasExited && clock.Elapsed < LongestLife)
            Thread.Sleep(5);
        if (process.HasExited) process.WaitForExit();
        Assert.True(Output.Contains(text), $"\"{text}\" was never printed:\n{Output}");
    }

    /// <summary>Ends the process as a power cut would: nothing in it gets to run again.</summary>
    public void Kill()
    {
        process.Kill(entireProcessTree: true);
        process.WaitForExit();
    }

    public void Dispose()
    {
        if (!process.HasExited) Kill();
        process.Dispose();
    }

    void Collect(object sender, DataReceivedEventArgs line)
    {
        // The end of a stream is told as a line without text, and may come before the other stream's last lines.
        if (line.Data == null) return;
        lock (output) output.AppendLine(line.Data);
    }

    static string Pack(object? closure) =>
        JsonSerializer.Serialize(Captured(closure?.GetType()).ToDictionary(f => f.Name, f => Pack(f, f.GetValue(closure))));

    static string Pack(FieldInfo field, object? value) =>
        IsScope(field) ? Pack(value) : JsonSerializer.Serialize(value, field.FieldType, Json);

    static object Unpack(Type type, string packed)
    {
        object closure = RuntimeHelpers.GetUninitializedObject(type);

        // Most capture nothing, and the serializer alone takes a third of a process's start.
        if (!Captured(type).Any()) return closure;

        var values = JsonSerializer.Deserialize<Dictionary<string, string>>(packed)!;
        foreach (var field in Captured(type).Where(f => values.ContainsKey(f.Name)))
        {
            string value = values[field.Name];
            field.SetValue(closure,
                IsScope(field) ? Unpack(field.FieldType, value) : JsonSerializer.Deserialize(value, field.FieldType, Json));
        }
        return closure;
    }

    // The compiler keeps delegates that it has made, and links to outer scopes, in the same object as the captured values.
    static IEnumerable<FieldInfo> Captured(Type? closure) =>
        closure?.GetFields(Members).Where(f => !f.IsStatic && !f.FieldType.IsAssignableTo(typeof(Delegate))
            && !f.FieldType.IsInterface) ?? [];

    static bool IsScope(FieldInfo field) => field.Name == "<>4__this" || field.Name.StartsWith("CS$<>");

    static int Main(string[] args)
    {
        var body = typeof(Isolated).Module.ResolveMethod(int.Parse(args[0]))!;
        try
        {
            object? closure = body.IsStatic ? null : Unpack(body.DeclaringType!, args[1]);
            body.Invoke(closure, BindingFlags.DoNotWrapExceptions, null, null, null);
        }
        catch (Exception error)
        {
            Console.Error.WriteLine(error);
            Environment.Exit(1);
        }
        // Threads that the body left running must not keep the process alive.
        Environment.Exit(0);
        return 0;
    }
}
