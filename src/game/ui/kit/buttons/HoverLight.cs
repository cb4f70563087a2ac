namespace Quillon.UI.Kit;

/// <summary>Lights up what a control stands on while the mouse rests on it.</summary>
public sealed class HoverLight : Component
{
    /// <summary>For what has no ground, such as a heart or a link: as round as a chip.</summary>
    const float BareRadius = 52;

    /// <summary>
    /// What lights up while it shows; else the first round thing that does, looked for anew each time, since tabs change theirs.
    /// </summary>
    public Picture? Ground;

    Shape? light;

    protected override void OnWake() => Node.Get<Control>()!.StateChanged += Show;

    void Show()
    {
        bool isLit = Node.Get<Control>() is { IsHovered: true, Interactable: true };
        if (isLit == (light != null)) return;
        if (!isLit)
        {
            light!.RemoveNow();
            light = null;
            return;
        }
        var ground = Ground is { ActiveAndEnabled: true } ? Ground
            : Node.AllInChildren<Picture>(hiddenToo: false).Find(part => part is { Radius: > 0, Color.A: > 0 });
        light = (ground?.Node ?? Node).Add(new Shape
        {
            Color = Color.White.WithAlpha(0.08f),
            Radius = ground?.Radius ?? BareRadius,
        });
        if (ground is not null) light.Edged(color: Color.White.WithAlpha(0.6f));
    }
}
