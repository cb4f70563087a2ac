using System.Diagnostics;

namespace Quillon.Bench;

/// <summary>A hundred requests a second, with server and asker on one core. Every sixth of them writes.</summary>
internal sealed class ServerLatency : ServerMeasurement
{
    const int PerSecond = 100, WarmUp = 5 * PerSecond, Count = 20 * PerSecond;

    public override void Run()
    {
        // Threads that start later inherit this.
        if (OperatingSystem.IsLinux() || OperatingSystem.IsWindows()) Process.GetCurrentProcess().ProcessorAffinity = 1;

        WithPlayer(songs: 12, player =>
        {
            var mix = MenuRequests.Append(Result("101")).Append(new DeductDiamondsRequest(1)).ToArray();
            var times = new List<double>();
            var clock = Stopwatch.StartNew();
            for (int index = 0; index < WarmUp + Count; index++)
            {
                // A request that starts late, because the one before it was slow, counts from when it was due.
                double early = 1000.0 * index / PerSecond - clock.Elapsed.TotalMilliseconds;
                if (early > 0) Thread.Sleep((int)Math.Ceiling(early));
                string request = Json.Write(player.Address(mix[index % mix.Length]));
                times.Add(Math.Max(0, -early) + Milliseconds(() => player.Send(request)));
            }
            Report("Server at 100 requests a second on one core: median", Median(times[WarmUp..]), "ms");
            Report("Server at 100 requests a second on one core: 99th percentile", Percentile(times[WarmUp..], 99), "ms", 20);
        });
    }
}
