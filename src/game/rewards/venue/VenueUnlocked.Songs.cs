namespace Quillon;

// The carousel. Its covers stand in a ring of three: the one that leaves at one side comes in again at the other.
public sealed partial class VenueUnlocked
{
    const float Distance = 1.1f * SongCover.Width, SideScale = 0.85f, SlideSeconds = 0.25f;

    /// <summary>Seconds until the next song shows by itself while the player can only look.</summary>
    const float timeToNextSong = 5;

    readonly List<SongCover> songCovers = [];
    List<SongDetails> songDetails = [];
    Node songCoverParent = null!;
    PageDots dots = null!;
    int currentInd;
    float timer;

    /// <summary>The song in the middle.</summary>
    public SongDetails? CurrentSong => songDetails.ElementAtOrDefault(currentInd);

    /// <summary>The songs wait for the player's choice, and do not turn by themselves.</summary>
    public bool canDetectSwipe { get; private set; }

    public void SpawnSongCovers(List<SongDetails> songs, bool detectSwipe)
    {
        (songDetails, canDetectSwipe, currentInd, timer) = (songs, detectSwipe, 0, 0);
        foreach (var old in songCovers) old.Node.DestroyNow();
        songCovers.Clear();
        for (int i = 0; i < (songs.Count > 1 ? 3 : songs.Count); i++)
        {
            var cover = SongCover.AddTo(songCoverParent);
            cover.Button.Reacts(0, () => OnCoverPressed(cover));
            cover.Board.Node.Active = isParticipating;
            songCovers.Add(cover);
        }
        foreach (var (i, cover) in songCovers.Index()) Put(cover, SlotOf(i));
        ShowSongs();
    }

    public void ToNextSong(bool isRight)
    {
        if (songCovers.Count < 2) return;
        timer = 0;
        currentInd = (currentInd + (isRight ? 1 : -1) + songDetails.Count) % songDetails.Count;
        var moved = songCovers[isRight ? 0 : ^1];
        songCovers.Remove(moved);
        songCovers.Insert(isRight ? songCovers.Count : 0, moved);
        Put(moved, isRight ? 2 : -2);
        foreach (var (i, cover) in songCovers.Index()) Slide(cover, SlotOf(i));
        ShowSongs();
    }

    /// <summary>−1 at the left, 0 in the middle, 1 at the right.</summary>
    int SlotOf(int cover) => songCovers.Count == 1 ? 0 : cover - 1;

    void ShowSongs()
    {
        foreach (var (i, cover) in songCovers.Index())
            cover.SetSongDetails(songDetails[(currentInd + SlotOf(i) + songDetails.Count) % songDetails.Count]);
        dots.Show(currentInd, songDetails.Count);
        venueStarted.ShowCost();
        if (CurrentSong is { } song) ScreenController.instance!.PlaySong(song);
    }

    void OnCoverPressed(SongCover cover)
    {
        int slot = SlotOf(songCovers.IndexOf(cover));
        if (slot != 0) ToNextSong(isRight: slot > 0);
        else if (isParticipating) songBoard.Open(CurrentSong!, LastEntered, VenueStarted.currentEnergy);
    }

    void TurnByItself()
    {
        if (canDetectSwipe || (timer += (float)Time.Delta) <= timeToNextSong) return;
        ToNextSong(isRight: true);
    }

    static void Put(SongCover cover, float slot)
    {
        Tween.KillAll(cover.Node);
        cover.Node.Rect.AnchoredPosition = new Vector2(slot * Distance, 0);
        cover.Node.LocalScale = new Vector3(float.Lerp(1, SideScale, Math.Min(1, MathF.Abs(slot))));

        // A landscape window also shows where one comes in.
        cover.Node.GetOrAdd<CanvasGroup>().Alpha = Math.Min(1, 2 - MathF.Abs(slot));
    }

    static void Slide(SongCover cover, int slot)
    {
        float from = cover.Node.Rect.AnchoredPosition.X / Distance;
        Tween.Between(cover.Node, from, slot, SlideSeconds, at => Put(cover, at)).Eased(Ease.OutQuad);
    }
}
