using Quillon.AppEvents;

/// <summary>A short burst where a menu was tapped. Its node is hidden in between.</summary>
public sealed class ButtonVFX : Component
{
    const float Depth = 120;

    public Camera? targetCamera;
    public float maxParticleDuration = 0.5f;

    /// <summary>At a place in the world, or under the pointer if that is the origin.</summary>
    public void ShowVFX(Vector3 position)
    {
        if (Node.Active) return;
        if (targetCamera == null) targetCamera = Scenes.Find("/UICamera")?.Get<Camera>();
        Node.Position = position != Vector3.Zero || targetCamera == null
            ? position : targetCamera.ScreenToWorld(new(Input.PointerPosition, Depth));
        Node.Active = true;
        After(maxParticleDuration, () => Node.Active = false);
    }

    protected override void OnEnabled() => Utils.EventAsync(new Vfxstatuevent(true));
}
