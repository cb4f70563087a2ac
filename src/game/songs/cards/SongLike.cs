using Quillon.AppEvents;

namespace Quillon;

/// <summary>The heart of every song card.</summary>
public static class SongLike
{
    /// <summary>Reads the like into the song: the catalogue does not tell it, but the player's profile does.</summary>
    public static bool Read(SongDetails song) => song.isFavorite =
        UserStates.Read<UserProfileState>().likedSongs?.Exists(liked => liked.songId == song.songId) == true;

    /// <param name="answered">Run once the heart can be shown anew.</param>
    public static void Toggle(SongDetails song, Action answered)
    {
        bool liked = song.isFavorite = !song.isFavorite;
        Constants.CallApi(Request(song), answer =>
        {
            if (answer.Succeeded)
            {
                Keep(song, liked);
                answered();
                return;
            }

            // The answer may have been lost after the server had taken the like. It is taken back once, whatever comes of that.
            song.isFavorite = !liked;
            answered();
            Constants.ShowError(answer, TakeBack);
        });

        void TakeBack() => Constants.CallApi(Request(song));
    }

    static LikeSongRequest Request(SongDetails song) => new() { songId = song.songId, isLiked = song.isFavorite };

    static void Keep(SongDetails song, bool liked)
    {
        UserStates.Change<UserProfileState>(profile =>
        {
            (profile.likedSongs ??= []).RemoveAll(each => each.songId == song.songId);
            if (liked) profile.likedSongs.Add(song);
        });
        if (song.owned)
        {
            Utils.EventAsync(new GetCurrentSongEvent(current =>
            {
                if (current?.songId == song.songId) current!.isFavorite = liked;
            }));
        }
        MainMenuUIScreen.instance.OrNull()?.UpdateSongDetails();
    }
}
