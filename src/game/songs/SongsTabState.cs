/*
 * Keeps the latest answer about the store's tabs as state, with its handler.
 */
using Quillon;

/// <summary>The song store's tabs.</summary>
public sealed class SongsTabState : UserBaseState
{
    public Dictionary<string, List<NewSongDetails>>? songs = [];
    public Dictionary<string, List<string>>? tabmenuMap = [];
    public Dictionary<int, string>? taborder = [];

    /// <summary>
    /// Replaces all three together, nulls included, so readers must allow for null.
    /// </summary>
    public void OnUpdateSongsTabRequest(SongTabsResponse answer) =>
        (songs, tabmenuMap, taborder) = (answer.songs, answer.tabMenuMap, answer.tabOrder);
}

public sealed class SongsTabStateHandler : BaseStateHandler<SongsTabState>;
