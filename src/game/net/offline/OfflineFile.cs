using Lyr.Data.Saving;
using Newtonsoft.Json;

namespace Lyr.Net.Interceptor;

/// <summary>One of the two offline files. Neither a damaged one nor a full disk may keep the game from its server.</summary>
sealed class OfflineFile<T>(string savePath) where T : class
{
    readonly JSONSavingSystem savingSystem = new();
    Task writing = Task.CompletedTask;
    Func<T>? waiting;

    public T? Read()
    {
        try
        {
            return savingSystem.Load<T>(savePath);
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{Path.GetFileName(savePath)} cannot be read and is started anew: {error.Message}");
            return null;
        }
    }

    public void Write(T content)
    {
        try
        {
            savingSystem.Save(savePath, content);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"{Path.GetFileName(savePath)} cannot be written: {error.Message}");
        }
    }

    /// <summary>Makes and writes the content on another thread. Of those that wait for their turn, only the last is.</summary>
    public void WriteLater(Func<T> content)
    {
        if (Interlocked.Exchange(ref waiting, content) is not null) return;
        writing = writing.ContinueWith(_ => Write(Interlocked.Exchange(ref waiting, null)!()), TaskScheduler.Default);
    }

    public void FinishWriting() => writing.Wait();
}
