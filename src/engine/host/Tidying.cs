namespace Kite;

/// <summary>
/// Collects garbage when nobody notices it. The runtime and the C library would both keep what scenes have left for minutes on a
/// machine with room enough: after ten different songs the game held over 100 MB that nobody used.
/// </summary>
internal static class Tidying
{
    const long Worthwhile = 8 << 20, WorthwhileInPassing = 4 << 20, WorthwhileAtRest = 16 << 20;

    static long kept, allocated;

    /// <summary>
    /// For a frame that draws nothing, where nobody notices the 5 to 10 ms that it takes now and then. The runtime would wait for
    /// far more to collect, and then take up to 25 ms while a screen opens.
    /// </summary>
    public static void RunInPassing()
    {
        if (GC.GetTotalAllocatedBytes() < allocated + WorthwhileInPassing) return;
        GC.Collect(1, GCCollectionMode.Forced, blocking: true);
        allocated = GC.GetTotalAllocatedBytes();
    }

    /// <summary>
    /// For a screen that has stood still for a while: several others have left something by then. What they have freed of the C
    /// library's memory stays, for the next one: to get it anew would hold that one's first frames up.
    /// </summary>
    public static void RunAtRest()
    {
        if (GC.GetGCMemoryInfo().TotalCommittedBytes >= kept + WorthwhileAtRest) Collect();
    }

    /// <summary>For the moment in which a scene loads: it takes 10 to 20 ms, and a frame of that length is forgiven.</summary>
    public static void Run()
    {
        if (GC.GetGCMemoryInfo().TotalCommittedBytes >= kept + Worthwhile) Collect();
        Task.Run(() =>
        {
            // Pictures free their native memory in their finalizers.
            GC.WaitForPendingFinalizers();
            NativeHeap.GiveBackFreedMemory();
        });
    }

    static void Collect()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        kept = GC.GetGCMemoryInfo().TotalCommittedBytes;
        allocated = GC.GetTotalAllocatedBytes();
    }
}
