namespace Quillon;

/// <summary>The curtain that covers the menu before a song and opens on the game scene. It outlives scenes.</summary>
public sealed partial class LoadingTransition : SingleTon<LoadingTransition>
{
    const string OpenTrigger = "OpenTransition", IdleTrigger = "IdleTransition", CloseTrigger = "CloseTransition";

    /// <summary>The seconds that covering and uncovering take.</summary>
    public const float animationTime = 0.35f;

    Node transitionAniamtion = null!, sign = null!;
    Node? picture;
    Animator transitionAnimator = null!;
    Slider loadingSlider = null!;
    Action? callback;

    public void EnableTransition(bool shown) => Node.Active = shown;

    /// <summary>Covers the screen, then calls back.</summary>
    public void PlayOpenAnimaion(Action? onCovered)
    {
        Node.Active = transitionAniamtion.Active = true;
        if (picture is null) (picture = LoadingScene.AddSongPicture(sign)).MoveToBack();
        Play(OpenTrigger, onCovered, PlayIdleAnimaion);
        loadingSlider.Value = 0;
    }

    public void PlayIdleAnimaion()
    {
        Fire(IdleTrigger);
        StopAnim();
    }

    /// <summary>Uncovers the screen if the curtain covers it, then calls back.</summary>
    public void PlayCloseAnimaion(Action? onUncovered)
    {
        LoadingAnimation();
        Play(CloseTrigger, onUncovered, StopCloseAnim);
    }

    public void StopCloseAnim() => StopAnim();

    /// <summary>
    /// Runs the waiting callback, once: the game scene plays the idle animation again and must not start a second song.
    /// </summary>
    public void StopAnim()
    {
        var waiting = callback;
        callback = null;
        waiting?.Invoke();
    }

    /// <summary>Until then the bar stays empty: the loading screen, which comes out of the curtain, fills its own there.</summary>
    public void LoadingAnimation()
    {
        loadingSlider.Value = 0;
        loadingSlider.SlideTo(1, animationTime * 0.35f);
    }

    public void DisableAnimatorObj()
    {
        Node.Active = transitionAniamtion.Active = false;
        picture?.Destroy();
        picture = null;
    }

    protected override void OnWake()
    {
        Node.KeepAcrossScenes();
        Template.Build(BuildCurtain);
    }

    void Play(string trigger, Action? then, Action atEnd)
    {
        callback = then;
        Fire(trigger);
        CancelCalls();
        AfterRealTime(animationTime, atEnd);
    }

    // A trigger set while the curtain is hidden would wait there and spoil the next opening.
    void Fire(string trigger)
    {
        if (transitionAniamtion.ActiveInHierarchy) transitionAnimator.SetTrigger(trigger);
    }
}
