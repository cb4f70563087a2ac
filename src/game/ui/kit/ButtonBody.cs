/*
 * Repaints a button's shapes, icon and caption from the state of the Control on the same node.
 * Show derives everything afresh, so enabling, StateChanged and a new Candy can all call it in any
 * order.
 */
namespace Quillon.UI.Kit;

/// <summary>
/// Keeps a body in its colours, sinks its face onto the foot while it is pressed, and dims it while it cannot be.
/// </summary>
public sealed class ButtonBody : Component
{
    public const float FootHeight = 12;

    static readonly Color Dimmed = new(0.6f, 0.56f, 0.68f);

    public Shape Foot = null!;
    public Shape Rim = null!;
    public Shape Face = null!;
    public Image? Icon;
    public Label? Caption;

    [Copied]
    public Candy Candy
    {
        get;
        set
        {
            field = value;
            // While inactive the value is only stored; OnEnabled paints it later.
            if (ActiveAndEnabled) Show();
        }
    } = Candy.Violet;

    protected override void OnWake()
    {
        if (Node.Get<Control>() is { } control) control.StateChanged += Show;
    }

    protected override void OnEnabled() => Show();

    void Show()
    {
        var control = Node.Get<Control>();
        // A body without a Control counts as lit.
        bool lit = control?.Interactable ?? true;
        var tint = lit ? Color.White : Dimmed;
        (Foot.Color, Foot.ShadowColor) = (Candy.Foot * tint, lit ? Candy.Glow : Color.Clear);
        (Rim.Color, Face.Color, Face.Fill) = (Candy.Rim * tint, tint, Candy.Face);
        if (Icon != null) Icon.Color = Candy.Ink * tint;
        if (Caption != null) Caption.Color = Candy.Ink * tint;

        // Pressed, top is 10 and bottom 2; at rest, 0 and 12. The sum stays FootHeight, so the rim
        // moves without changing height.
        float sunk = control is { IsPressed: true } ? FootHeight - 2 : 0;
        Rim.Stretch(top: sunk, bottom: FootHeight - sunk);
    }
}
