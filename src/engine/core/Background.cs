using System.Collections.Concurrent;

namespace Kite;

/// <summary>Work beside the main thread, whose results are handed over at the beginning of a frame.</summary>
public static class Background
{
    static readonly ConcurrentQueue<Action> Arrived = [];
    static int pending;

    /// <summary>
    /// Whether work is still on its way. A headless host slows down meanwhile, or time-outs would race past it.
    /// </summary>
    public static bool IsBusy => Volatile.Read(ref pending) > 0;

    /// <summary>From any thread: runs the action on the main thread in the next frame.</summary>
    public static void Post(Action action) => Arrived.Enqueue(action);

    /// <summary>Runs work on another thread. The task completes on the main thread, so a routine can wait for it.</summary>
    public static Task<T> Run<T>(Func<T> work, Action<Task<T>>? done = null) => Run(() => Task.FromResult(work()), done);

    public static Task<T> Run<T>(Func<Task<T>> work, Action<Task<T>>? done = null)
    {
        var result = new TaskCompletionSource<T>();
        Interlocked.Increment(ref pending);
        Task.Run(work).ContinueWith(task =>
        {
            Post(() =>
            {
                result.SetFromTask(task);
                done?.Invoke(task);
            });
            Interlocked.Decrement(ref pending);
        }, TaskScheduler.Default);
        return result.Task;
    }

    // Only what has arrived by now: an action that posts itself again must not keep the frame for ever.
    internal static void HandOver()
    {
        for (int left = Arrived.Count; left > 0 && Arrived.TryDequeue(out var action); left--) Engine.Guarded(action);
    }
}
