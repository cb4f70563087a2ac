/*
 * Registers ten counters for one type of message and times batches of 100,000 sends, then counts
 * the bytes that a send allocates.
 */
using Lyr;

namespace Quillon.Bench;

/// <summary>An immediate message to ten listeners.</summary>
internal sealed class MessageDelivery : Measurement
{
    const int Listeners = 10, Batch = 100_000;

    sealed record Ping : GameEvent;

    sealed class Counter
    {
        public long Heard;

        public void OnPing(Ping _) => Heard++;
    }

    public override void Run()
    {
        for (int i = 0; i < Listeners; i++) Utils.EM.AddListener<Ping>(new Counter().OnPing);
        // One message serves all sends, so its own allocation stays out of the bytes reported.
        var ping = new Ping();

        double[] batches = Sample(20, () =>
        {
            for (int i = 0; i < Batch; i++) Utils.EventAsync(ping);
        });
        // From milliseconds a batch to microseconds a message: 50 ms * 1000 / 100,000 = 0.5 µs.
        Report("An immediate message to 10 listeners", Median(batches) * 1000 / Batch, "µs", 1);
        Report("The same: allocated beyond the message", BytesPerCall(Batch, () => Utils.EventAsync(ping)), "bytes", 0);
    }
}
