using System.Text;
using Lyr.Data.Saving;

namespace Lyr.Net.Interceptor;

/// <summary>One of the two offline files. Neither a damaged one nor a full disk may keep the game from its server.</summary>
/// <param name="rescue">Makes what it can of the text of a damaged file.</param>
sealed class OfflineFile<T>(string savePath, Func<string, T>? rescue = null) where T : class
{
    readonly JSONSavingSystem savingSystem = new();
    Task writing = Task.CompletedTask;
    Func<T>? waiting;

    public T? Read() => KeptFile.Read(savePath, bytes => StoredJson.Read<T>(TextOf(bytes)),
        rescue is null ? null : bytes => rescue(TextOf(bytes)));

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

    static string TextOf(byte[] bytes) => Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');
}
