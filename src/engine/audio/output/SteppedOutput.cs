using System.Runtime.InteropServices;

namespace Kite;

/// <summary>A sound device for headless runs: it plays in the stepped time, and hands what it plays to a listener.</summary>
public sealed class SteppedOutput(int rate = 48000, int block = 256) : AudioOutput("Stepped", rate, block)
{
    readonly List<Vector2> queue = [];
    Action? topUp;
    int head;
    long taken;

    /// <summary>Gets each block as the device takes it, left in x and right in y.</summary>
    public event Action<ReadOnlySpan<Vector2>>? Played;

    /// <summary>How fast the device's clock runs against the system's; at 0 the device hangs.</summary>
    public double Speed { get; set; } = 1;

    /// <summary>The frame that leaves the speaker now, counted from the first that was played.</summary>
    public double Playing { get; private set; }

    internal override int Queued => queue.Count - head;

    /// <summary>Plays on for a time that the game knows nothing of.</summary>
    public void Run(double seconds) => Pass(seconds);

    internal override void Start(Action topUp) => this.topUp = topUp;

    internal override void Put(ReadOnlySpan<Vector2> frames)
    {
        queue.RemoveRange(0, head);
        head = 0;
        queue.AddRange(frames);
    }

    internal override void Clear() => head = queue.Count;

    internal override void Pass(double seconds)
    {
        for (Playing += seconds * Speed * Rate; taken <= Playing; taken += Block, head += Block)
        {
            if (Queued < Block) topUp!();
            Played?.Invoke(CollectionsMarshal.AsSpan(queue).Slice(head, Block));
        }
    }
}
