namespace Kite;

/// <summary>A sound device: a queue of stereo frames from which it takes a block whenever it needs one.</summary>
public abstract class AudioOutput(string name, int rate, int block)
{
    public string Name => name;

    /// <summary>Frames a second, as the device claims. Its real speed is up to a few per cent off.</summary>
    public int Rate => rate;

    /// <summary>The number of frames that the device takes at once.</summary>
    public int Block => block;

    internal abstract int Queued { get; }

    /// <summary>The system now plays through another device, or in another format.</summary>
    internal virtual bool IsOutdated => false;

    /// <summary>From now on the output calls this whenever its queue may have room, on any thread.</summary>
    internal abstract void Start(Action topUp);

    internal abstract void Put(ReadOnlySpan<Vector2> frames);

    /// <summary>Keeps the device from taking frames until <see cref="Release"/>.</summary>
    internal virtual void Hold() { }

    internal abstract void Clear();

    internal virtual void Release() { }

    /// <summary>A frame of the game has begun, this long after the last.</summary>
    internal virtual void Pass(double seconds) { }

    internal virtual void Close() { }
}
