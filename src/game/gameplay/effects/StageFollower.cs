using Lyr.GameEvents;

namespace Quillon;

/// <summary>An effect that hears the spectrum, and looks at other bands of it from stage to stage.</summary>
public abstract class StageFollower : Component
{
    TrackPlayer? clock;

    /// <summary>Stages count from 0.</summary>
    public abstract void OnLevelChanged(int stage);

    protected abstract void Follow(float[] spectrum);

    protected virtual void OnJoined(TrackPlayer runClock) { }

    protected override void OnStart()
    {
        AudioSpectrum.spectrumValues += Follow;
        Utils.EM.AddListener<SceneHandlerCompleteEvent>(OnSceneReady);

        // What a theme brings along is made when the scene is ready, and has missed the notice.
        Join();
    }

    protected override void OnDisabled()
    {
        AudioSpectrum.spectrumValues -= Follow;
        Utils.EM.RemoveListener<SceneHandlerCompleteEvent>(OnSceneReady);
        clock?.OnLevelChanged -= OnLevelChanged;
    }

    void OnSceneReady(SceneHandlerCompleteEvent ready) => Join();

    void Join()
    {
        if (clock is not null || GameManager.Instance.OrNull()?.trackPlayer is not { } found) return;
        clock = found;
        clock.OnLevelChanged += OnLevelChanged;
        OnJoined(clock);
    }
}
