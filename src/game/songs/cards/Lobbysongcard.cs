using System.Collections;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// The lobby's large card. The carousel has a handful of them and gives each to whichever song comes into view; the one that
/// comes to rest in the middle lets its song be heard and makes it the current one.
/// </summary>
public sealed partial class Lobbysongcard : Component
{
    /// <summary>Seconds that a card rests before its song is fetched: the player may be swiping on.</summary>
    const float Rest = 0.1f;

    /// <summary>Seconds that a card rests before its song is heard, however soon that is there.</summary>
    const float Stay = 0.5f;

    /// <summary>The last card that was told to play. Songs that were asked for before it arrive unheard.</summary>
    static Lobbysongcard? playing;

    public RawImage songcoverimg = null!;
    public UITextLocalize songname = null!, songScoreText = null!;
    public Pill songmodetext = null!;

    /// <summary>With the medal, the score of all runs together; it opens the song's board.</summary>
    public Pill accumulatedScore = null!;

    public Button Masteryleaderboardbutton = null!, LikeButton = null!;
    public StarRow stars = null!;
    public Equaliser equilizerCtrl = null!;

    /// <summary>The song can be played without a connection.</summary>
    public Node clipAvailableIcon = null!;

    /// <summary>All that is written on the cover.</summary>
    public CanvasGroup Words = null!;

    /// <summary>The card waits in the pool.</summary>
    public bool isAvalialble;

    Image heart = null!;
    Pill starsToCome = null!;
    float light = 1;
    int loads;

    public SongDetails? SongDetails { get; private set; }

    public bool isFavorite { get; private set; }

    /// <summary>Whether the song's audio is on the device.</summary>
    public bool GetClipstatus() => SongDetails is { songId: { } id } && APIManager.instance.GetClipStatus(id);

    /// <summary>Fills the card with a song.</summary>
    public void Assigndetails(SongDetails song)
    {
        bool isOther = SongDetails?.songId != song.songId;
        SongDetails = song;
        if (isOther) ToggleEquilizer(false);

        songname.ShowTitleOf(song);
        ShowScores(song);
        songmodetext.Label.Node.Get<UITextLocalize>()!.Show(SongFace.DifficultyWord(song));
        songmodetext.Label.Color = SongFace.DifficultyColor(song);
        songmodetext.Node.Active = SongFace.DifficultyWord(song) != "";
        Utils.EventAsync(new GetCurrentSongEvent(current => ToggleClipAvailabilityIcon(current?.songId != song.songId)));
        ShowHeart(isFavorite = SongLike.Read(song));

        // The server, which keeps likes and boards, does not know the player's own songs.
        heart.Node.Active = LikeButton.Node.Active = accumulatedScore.Node.Active =
            songScoreText.Node.Active && !OwnSongs.IsOwn(song.songId);
        if (isOther) Setimage();
    }

    /// <summary>Takes away what belongs to the lobby: there is nothing to like before the first run.</summary>
    public void ShowOnlyTheSong() => heart.Node.Active = LikeButton.Node.Active = accumulatedScore.Node.Active =
        songScoreText.Node.Active = stars.Node.Active = false;

    /// <summary>Fetches the cover anew.</summary>
    public void Setimage()
    {
        var song = SongDetails!;
        songcoverimg.FetchCover(song, ImageResolutionType.DefaultCardArt,
            isWanted: () => SongDetails?.songId == song.songId, then: _ => Light(light));
        Light(light);
    }

    /// <summary>Darkens the cover, for a card that stands aside.</summary>
    public void Light(float share)
    {
        light = share;
        songcoverimg.Color = (songcoverimg.Texture == null ? Palette.Plum : Color.White).Scaled(share);
    }

    public void ResetSong() => SongDetails = null;

    /// <summary>The player swipes on: a song that has not been heard yet will not be.</summary>
    public static void Pass() => playing?.loads += 1;

    /// <summary>
    /// Fetches the song, makes it the current one and lets it be heard. A later call, of any card, takes the place of this one.
    /// </summary>
    /// <param name="loaded">Hears whether the song has come.</param>
    public void LoadSong(Action<bool> loaded)
    {
        if (playing != null && playing != this) playing.ToggleEquilizer(false);
        playing = this;
        loads++;
        equilizerCtrl.Show(PlayState.loading);
        Run(Load(SongDetails!, loads, loaded));
    }

    /// <summary>True while the song is fetched; false when the card does not play.</summary>
    public void ToggleEquilizer(bool engage)
    {
        if (!engage && playing == this) playing = null;
        equilizerCtrl.Show(engage ? PlayState.loading : PlayState.idle);
    }

    public void ShowEquilizerPlayAnim() => equilizerCtrl.Show(PlayState.playing);

    public void ToggleMedalButton(bool interactable) => Masteryleaderboardbutton.Interactable = interactable;

    public void ToggleClipAvailabilityIcon(bool show) =>
        clipAvailableIcon.Active = show && APIManager.instance.GetClipAvailablityStatus(SongDetails);

    /// <summary>Marks the medal button for the tutorials.</summary>
    public void AddTutorialTarget(string id) =>
        Masteryleaderboardbutton.Node.GetOrAdd<Lyr.TutorialTarget>().OverrideUniqueID(id);

    public void AddTutorialTargetToChild(string id) =>
        Masteryleaderboardbutton.Node.Child(1).GetOrAdd<Lyr.TutorialTarget>().OverrideUniqueID(id);

    protected override void OnWake()
    {
        LikeButton.Reacts(-1, SetFavourite);
        Masteryleaderboardbutton.Reacts(-1, () =>
        {
            MainMenuUIScreen.instance.OrNull()?.Showmasteryleaderboard(SongDetails!);
            Utils.EventAsync(new SongLeaderboardOpenEvent(SongDetails!));
        });
    }

    protected override void OnEnabled() => MainMenuUIScreen.OnSongUpdated += SongUpdated;

    protected override void OnDisabled()
    {
        MainMenuUIScreen.OnSongUpdated -= SongUpdated;
        ToggleEquilizer(false);
    }

    void SongUpdated(SongDetails song)
    {
        if (SongDetails?.songId == song.songId) Assigndetails(song);
    }

    void ShowScores(SongDetails song)
    {
        // An endless run can score more than the song's track is worth.
        int best = song.maxScore > 0 ? Math.Min(song.bestScore, song.maxScore) : song.bestScore;
        if (best > 0) songScoreText.Show("ID_BEST", Constants.FormatNumbers(best));
        else songScoreText.Show("ID_LOBBY_NEWSONG");
        stars.Node.Active = songScoreText.Node.Active;
        stars.Show(song.starsEarned);
        starsToCome.Node.Active = SongFace.AwaitsStars(song);

        var medal = song.owned ? SongMasteryConfig.ColorOf(song.achievedMedal) : null;
        accumulatedScore.Icon!.Color = medal ?? Palette.SoftText;
        accumulatedScore.Label.Text = Constants.FormatNumbers(song.accumulatedScore);
    }

    IEnumerator Load(SongDetails song, int load, Action<bool> loaded)
    {
        double due = Time.Real + Stay;
        yield return Wait.RealSeconds(Rest);
        if (IsOutdated()) yield break;
        var shell = HUDScreenUI.instance.OrNull();
        yield return APIManager.instance.GetSongURLS(song.songId, Hear, shell is null ? null : shell.SetServerClipProgress,
            song.jsonURL, canAddToClips: true, song.lastSongUrlTS, song.lastJsonTS,
            loadfromserver: () => shell?.ServerClipLoadPopup(true), quiet: true);

        // Whoever has begun a run meanwhile, perhaps of another song, must not get this one.
        bool IsOutdated() =>
            playing != this || load != loads || SongDetails?.songId != song.songId || Constants.isGamePlayBtnClicked;

        void Hear(AudioClip? clip)
        {
            if (Node == null || IsOutdated()) return;
            if (clip == null)
            {
                ToggleEquilizer(false);
                loaded(false);
                return;
            }
            ShowEquilizerPlayAnim();
            Utils.EventAsync(new SetCurrentSongEvent(song));
            Utils.EventAsync(new SetLoadedClipEvent(song.songId, clip));
            loaded(true);
            After((float)Math.Max(0, due - Time.Real), () =>
            {
                if (!IsOutdated()) shell?.Preview(song, clip);
            });
        }
    }

    void SetFavourite()
    {
        var song = SongDetails!;
        SongLike.Toggle(song, () =>
        {
            if (Node != null && SongDetails == song) ShowHeart(isFavorite = song.isFavorite);
        });
    }

    void ShowHeart(bool liked) => heart.Color = liked ? Palette.Pink : Palette.Unlit;
}
