using Quillon;

/// <summary>The small covers of the music files that were looked at last.</summary>
static class OwnCoverCache
{
    const int Size = 132, Most = 60;

    /// <summary>The oldest first. An entry without a texture is on its way.</summary>
    static readonly OrderedDictionary<string, Texture?> covers = [];

    /// <summary>One is read at a time: with its file it takes up to a hundred megabytes meanwhile.</summary>
    static readonly SemaphoreSlim turn = new(1);

    /// <summary>Shows the file's cover, at once or when it has been read, unless the picture waits for another one by then.</summary>
    public static void Show(AudioPickData file, RawImage art)
    {
        var wanted = art.Node.GetOrAdd<Wanted>();
        wanted.File = file.filePath;
        if (covers.GetValueOrDefault(file.filePath) is { } known)
        {
            art.ShowCover(known);
            return;
        }

        // A row that was scrolled past needs none any more.
        art.AwaitCover();
        Background.Run(Read, done =>
        {
            if (!done.IsCompletedSuccessfully || done.Result is not { } cover) return;
            Keep(file.filePath, cover);
            if (art != null && IsWanted()) art.RevealCover(cover);
        });

        async Task<Texture?> Read()
        {
            await turn.WaitAsync();
            try
            {
                return IsWanted() ? OwnCover.Of(AudioTags.Read(file.filePath)?.Picture ?? [], file.Title, Size) : null;
            }
            finally
            {
                turn.Release();
            }
        }

        bool IsWanted() => wanted.File == file.filePath;
    }

    static void Keep(string path, Texture cover)
    {
        covers[path] = cover;
        if (covers.Count > Most) covers.RemoveAt(0);
    }

    sealed class Wanted : Component
    {
        public string File = "";
    }
}
