using Quillon.AppEvents;

/// <summary>Shakes its node now and then, to draw the eye.</summary>
public sealed class ButtonShakeEffect : Component
{
    public float shakeDuration = 0.5f;
    public float shakeMagnitude = 10;
    public float dampingSpeed = 1;

    /// <summary>Where it belongs, and where this has put it: when it is elsewhere, the window has given it another place.</summary>
    Vector3 place, put = new(float.NaN);

    float currentShakeDuration;

    public void TriggerShake() => currentShakeDuration = shakeDuration;

    public void OnButtonShake(OnButtonShakeEvent message)
    {
        CancelCalls();
        if (message.canShake) Every(message.shakeInterval, TriggerShake);
    }

    protected override void OnEnabled()
    {
        Utils.EM.AddListener<OnButtonShakeEvent>(OnButtonShake);
        CancelCalls();
    }

    protected override void OnStep()
    {
        if (Node.LocalPosition != put) place = Node.LocalPosition;
        Node.LocalPosition = place + (currentShakeDuration > 0 ? Jitter() * shakeMagnitude : default);
        put = Node.LocalPosition;
        currentShakeDuration = MathF.Max(0, currentShakeDuration - Time.Delta * dampingSpeed);
    }

    protected override void OnDisabled() => Utils.EM.RemoveListener<OnButtonShakeEvent>(OnButtonShake);

    /// <summary>A random point in the unit ball, seen from the front.</summary>
    static Vector3 Jitter()
    {
        while (true)
        {
            var point = new Vector3(Dice.Range(-1f, 1f), Dice.Range(-1f, 1f), Dice.Range(-1f, 1f));
            if (point.LengthSquared() <= 1) return point with { Z = 0 };
        }
    }
}
