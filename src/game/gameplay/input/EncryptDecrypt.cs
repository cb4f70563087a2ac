namespace Quillon;

/// <summary>
/// Tells whether each of two things in the scene is held by a finger. Its name is what scenes know it by; it encrypts nothing.
/// </summary>
public sealed class EncryptDecrypt : Component
{
    public Node? leftTarget, rightTarget;

    /// <summary>The layers that a finger reaches, and how far.</summary>
    public int tileLayer = Layers.All;
    public float rayDist = 100;

    int? leftTouchID, rightTouchID;

    public bool leftTargetPressed => leftTouchID is not null;

    public bool rightTargetPressed => rightTouchID is not null;

    protected override void OnStep()
    {
        foreach (var touch in Input.Touches)
        {
            var hit = touch.IsOver ? null : Camera.Main is { } camera
                ? Physics.CastRay(camera.ScreenToRay(touch.Position), tileLayer, rayDist)?.Node : null;
            Follow(touch, hit, leftTarget, ref leftTouchID);
            Follow(touch, hit, rightTarget, ref rightTouchID);
        }
        if (Input.Touches.IsEmpty) leftTouchID = rightTouchID = null;
    }

    /// <summary>A finger holds what it went down on for as long as there is anything under it.</summary>
    static void Follow(Touch touch, Node? hit, Node? target, ref int? finger)
    {
        if (touch.Phase == TouchPhase.Began && hit is not null && hit == target) finger = touch.Id;
        else if (touch.Id == finger && hit is null) finger = null;
    }
}
