using Quillon.AppEvents;

namespace Quillon;

/// <summary>Hands songs that were won or challenged to the lobby, and fetches the profile when the line is there.</summary>
public sealed class SongSelectionManager : Component
{
    const int Tries = 4;

    /// <summary>Seconds between two of them, and after the return of the line: first goes what was played without it.</summary>
    const float TryAgainAfter = 5;

    public static SongSelectionManager? instance;

    /// <summary>The lobby's song was changed from outside.</summary>
    public static Action<SongDetails?>? OnMainScreenSongChanged;

    public SongDetails? lastSelectedSong;

    /// <summary>Makes the song the current one at once.</summary>
    public void BoxOpenSong(SongDetails song)
    {
        lastSelectedSong = song;
        Utils.EventAsync(new SetCurrentSongEvent(song));
        OnMainScreenSongChanged?.Invoke(song);
    }

    protected override void OnWake()
    {
        instance = this;
        NetworkUtils.NetworkConnectionStatus += OnLine;
        OnProfileDue();
    }

    protected override void OnDestroyed() => NetworkUtils.NetworkConnectionStatus -= OnLine;

    void OnLine()
    {
        CancelCalls(OnProfileDue);
        if (NetworkUtils.IsConnected) After(TryAgainAfter, OnProfileDue);
    }

    void OnProfileDue() => FetchProfile(Tries);

    void FetchProfile(int triesLeft) => UserProfileState.Fetch(answer =>
    {
        if (!answer.Succeeded && Node != null && triesLeft > 1)
            After(TryAgainAfter, () => FetchProfile(triesLeft - 1));
    });
}
