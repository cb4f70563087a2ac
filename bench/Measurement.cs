using System.Diagnostics;

namespace Quillon.Bench;

/// <summary>One thing that is measured. Each subclass is found by its name and runs in a fresh process.</summary>
internal abstract class Measurement
{
    public const string RowMark = "\u001f";

    public abstract void Run();

    /// <summary>Adds a row to the table.</summary>
    protected static void Report(string what, double value, string unit, double? limit = null)
    {
        string verdict = limit is null ? "" : $"{limit} {unit}{(value > limit ? " **missed**" : "")}";
        string digits = value switch { < 1 => "0.###", < 100 => "0.#", _ => "0" };
        Console.WriteLine($"{RowMark}| {what} | {value.ToString(digits)} {unit} | {verdict} |");
    }

    /// <summary>How long the action takes.</summary>
    protected static double Milliseconds(Action action)
    {
        long start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>The milliseconds of each of many calls, after as many again that let the compiler settle.</summary>
    protected static double[] Sample(int count, Action action) =>
        Enumerable.Range(0, 2 * count).Select(_ => Milliseconds(action)).ToArray()[count..];

    protected static double Median(IEnumerable<double> values) => Percentile(values, 50);

    protected static double Percentile(IEnumerable<double> values, double percent)
    {
        double[] sorted = [.. values.Order()];
        return sorted[Math.Max(0, (int)Math.Ceiling(sorted.Length * percent / 100) - 1)];
    }

    /// <summary>The bytes that one call allocates on this thread, on average.</summary>
    protected static double BytesPerCall(int count, Action action)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < count; i++) action();
        return (double)(GC.GetAllocatedBytesForCurrentThread() - before) / count;
    }
}
