using Lyr.GameEvents;

namespace Lyr;

/// <summary>Waits for a tap anywhere, in a scene that reads gestures: the menu does not.</summary>
public sealed class TapListener : EndActionListener
{
    /// <summary>The tap that has ended the step before does not end this one too.</summary>
    const float delayTime = 0.1f;

    float timer;

    public override void OnEnter()
    {
        base.OnEnter();
        timer = 0;
        Utils.EM.AddListener<TAPEvent>(OnTap);
    }

    public override void Update() => timer += Time.UnscaledDelta;

    public override void OnExit() => Utils.EM.RemoveListener<TAPEvent>(OnTap);

    void OnTap(TAPEvent tap)
    {
        if (timer >= delayTime) CompleteAction();
    }
}
