using Lyr.GameEvents;
using Lyr.UI;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// A turning record with the cover of the song that is heard; a tap plays it. It stands in the top bar's gap while the list has
/// pushed the carousel, and with it the play button, off the screen.
/// </summary>
public class MainCard : Component
{
    const float Size = 116, TurnSeconds = 40, PopSeconds = 0.25f;

    Button maincardButton = null!;
    Node endlessIcon = null!, playSign = null!;
    RawImage cover = null!;

    public static MainCard AddTo(Node screen)
    {
        var node = screen.Box("MainCard", Palette.Night, Picture.Round).Edged(4).Place(Anchor.Top, -90, -38, Size, Size).Node;
        node.PivotAt(Anchor.Centre);
        var cover = node.Art("Cover", Picture.Round).Stretch(6, 6, 6, 6);
        cover.Node.PivotAt(Anchor.Centre);
        var hole = node.Box("Hole", Palette.Night.WithAlpha(0.72f), Picture.Round).Place(Anchor.Centre, 0, 0, 56, 56).Node;
        return node.Add(new MainCard
        {
            maincardButton = node.Pressable(),
            endlessIcon = node.Mark("Endless", "infinity", Palette.DarkText, Palette.Gold).Place(Anchor.BottomRight, 6, -6, 42, 42),
            playSign = hole.Icon("Play", "play", 32).Place(Anchor.Centre, 2).Node,
            cover = cover,
        }).Hidden();
    }

    public void Show(bool on)
    {
        on &= Constants.currentPreviewSong is not null;
        if (on == Node.Active) return;
        Tween.KillAll(Node);
        Node.Active = on;
        if (!on) return;
        ShowSong(AudioSpect.Instance.OrNull()?.Cover);
        Node.LocalScale = Vector3.Zero;
        Node.ScaleTo(1, PopSeconds).Eased(Ease.OutBack);
    }

    /// <summary>Marks a song that goes on in rounds.</summary>
    public void CheckForEndlessIcon() => endlessIcon.Active = Constants.IsEndless(Constants.currentPreviewSong);

    /// <summary>Starts a run of the song that is heard, if the player has it.</summary>
    public virtual void PlaySong()
    {
        HapticFeedback.Perform(HapticFeedback.Type.VIRTUAL_KEY);
        if (SongCard.playbuttonclickForMainCard || Constants.currentPreviewSong is not { } song) return;
        if (IsPlayable(song)) SongCard.playbuttonclickForMainCard = SongPlay.Start(song);
    }

    protected override void OnWake()
    {
        Utils.EM.AddListener<SetSongCardTextureEvent>(SetTexture);
        maincardButton.Reacts(-1, PlaySong);
    }

    protected override void OnDestroyed() => Utils.EM.RemoveListener<SetSongCardTextureEvent>(SetTexture);

    // A record turns only while it plays.
    protected override void OnStep()
    {
        if (QuietPace.IsDueFor(Node) && HUDScreenUI.instance.OrNull() is { audioSource.IsPlaying: true }) RotateImageContinuously();
    }

    void RotateImageContinuously() => cover.Node.LocalAngles = new Vector3(0, 0, (float)(-360 * Time.Now / TurnSeconds % 360));

    void SetTexture(SetSongCardTextureEvent message) => ShowSong(message.texture);

    void ShowSong(Texture? picture)
    {
        cover.Texture = picture;
        playSign.Active = maincardButton.Interactable = IsPlayable(Constants.currentPreviewSong);
        CheckForEndlessIcon();
    }

    static bool IsPlayable(SongDetails? song) => song is not null && SongPlay.IsOwned(song);
}
