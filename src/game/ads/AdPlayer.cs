using Lyr;
using Lyr.GameEvents;

namespace Quillon;

/// <summary>
/// Shows an ad over everything else: its picture, how long it lasts, and the ways out of it. The game stands still behind it.
/// </summary>
public abstract partial class AdPlayer : Component, IBackKeyTarget
{
    /// <summary>The share of an ad after which it can be closed.</summary>
    const float Enough = 0.9f;

    const float FadeSeconds = 0.15f;

    /// <summary>Nobody has come to hear the game's theme, so it is softer than a song.</summary>
    const float ThemeLevel = 0.5f, ThemeFade = 0.25f;
    const int NoScreen = -1;

    public Button closeBtn = null!, urlBtn = null!, skipBtn = null!;
    public UITextLocalize rewardEndText = null!;
    public Bar ring = null!;
    public Node movie = null!;
    public SpotPlayer videoplayer = null!;

    /// <summary>What the link button opens; without an address there is no button.</summary>
    public string? openURL;

    float duration, skippableTime, age;
    int secondsLeft;
    bool isPlaying, isLeaving, isSkipped;
    Standstill? standstill;
    AudioSource music = null!;

    /// <summary>The key leaves an ad in whichever way is open, and until there is one it does nothing.</summary>
    public void OnBackKeyPressed()
    {
        if (closeBtn.Interactable) closeBtn.Press();
        else if (skipBtn.Node.Active) skipBtn.Press();
    }

    /// <summary>Starts a picture; false when there is none.</summary>
    protected bool Play(string? picture, float seconds, float skippableAfter)
    {
        (duration, skippableTime) = (seconds, skippableAfter);
        urlBtn.Node.Active = Uri.IsWellFormedUriString(openURL, UriKind.Absolute);
        return isPlaying = videoplayer.Play(picture);
    }

    /// <summary>The ad is over, and the game goes on.</summary>
    protected abstract void OnEnd(bool isSkipped);

    protected void Leave(bool isSkipped)
    {
        if (!isPlaying || isLeaving) return;
        (isLeaving, this.isSkipped) = (true, isSkipped);
        music.Stop();
    }

    // Not by way of the press animation, which is as still as the rest of the game.
    protected override void OnWake()
    {
        Node.KeepAcrossScenes();
        music = Node.Add(new AudioSource
        {
            Loop = true,
            Volume = ThemeLevel * Constants.MusicVolume,
            FadeIn = ThemeFade,
            FadeOut = ThemeFade,
        });
        if (Content.FileOf<AudioClip>(SFXController.Theme) is { } file)
            Background.Run(() => AudioClip.FromFile(file), done => music.Clip = done.Result);
        closeBtn.OnClick.Add(() => Press(closeBtn, isSkipped: false));
        skipBtn.OnClick.Add(() => Press(skipBtn, isSkipped: true));
        urlBtn.OnClick.Add(() => WebPages.Open(openURL));
    }

    protected override void OnStep()
    {
        // Without the focus the clock is already held by somebody else, and nobody is watching.
        if (!isPlaying || !Engine.HasFocus) return;
        standstill ??= new Standstill();
        if (isLeaving)
        {
            Fade();
            return;
        }
        var group = Node.Get<CanvasGroup>()!;
        group.Alpha = Math.Min(1, group.Alpha + Time.UnscaledDelta / FadeSeconds);
        if (!music.IsPlaying) music.Play();

        age += Time.UnscaledDelta;
        videoplayer.Show(age);
        ring.Value = 1 - age / duration;
        closeBtn.Interactable = age >= Enough * duration;
        skipBtn.Node.Active = age >= skippableTime;
        int left = Math.Max(0, (int)MathF.Ceiling(duration - age));
        if (left != secondsLeft) rewardEndText.Show("ID_AD_ENDSIN", $"{secondsLeft = left:00}");
        if (age >= duration) Leave(isSkipped: false);
    }

    protected override void OnDestroyed() => EndStandstill();

    void Fade()
    {
        var group = Node.Get<CanvasGroup>()!;
        group.Alpha -= Time.UnscaledDelta / FadeSeconds;
        if (group.Alpha > 0) return;
        isPlaying = false;
        Node.Destroy();
        EndStandstill();
        OnEnd(isSkipped);
    }

    void Press(Button button, bool isSkipped)
    {
        Utils.EventAsync(new UIEvent(NoScreen, button.Node.Name, button.Node.Position));
        Leave(isSkipped);
    }

    void EndStandstill()
    {
        standstill?.End();
        standstill = null;
    }
}
