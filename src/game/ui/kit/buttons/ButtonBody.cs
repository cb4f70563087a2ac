namespace Quillon.UI.Kit;

/// <summary>
/// Keeps a body in its colours, sinks its face onto the foot while it is pressed, and makes it dull while it cannot be.
/// </summary>
public sealed class ButtonBody : Component
{
    public const float FootHeight = 12;

    public Shape Foot = null!;
    public Shape Rim = null!;
    public Shape Face = null!;
    public Image? Icon;
    public Label? Caption;

    /// <summary>A fainter text beside the caption, as an old price is.</summary>
    public Label? Remark;

    [Copied]
    public Candy Candy
    {
        get;
        set
        {
            field = value;
            if (ActiveAndEnabled) Show();
        }
    } = Candy.Violet;

    /// <summary>A turning circle stands in place of icon and caption.</summary>
    internal bool Waits
    {
        get;
        set
        {
            field = value;
            Rim.Node.At("Content")?.Active = !value;
            (Rim.Node.At("Spinner") ?? Rim.Node.Spinner("Spinner", 0.4f * Node.Rect.Height, Candy.Ink).Node).Active = value;
        }
    }

    protected override void OnWake()
    {
        if (Node.Get<Control>() is { } control) control.StateChanged += Show;
    }

    protected override void OnEnabled() => Show();

    void Show()
    {
        var control = Node.Get<Control>();
        var candy = Waits || control is not { Interactable: false } ? Candy : Candy.Dull;
        (Foot.Color, Foot.ShadowColor) = (candy.Foot, candy.Glow);
        (Rim.Color, Face.Fill) = (candy.Rim, candy.Face);
        Icon?.Color = candy.Ink;
        Caption?.Color = candy.Ink;
        Remark?.Color = candy.Ink.WithAlpha(0.6f);

        float sunk = control is { IsPressed: true } ? FootHeight - 2 : 0;
        Rim.Stretch(top: sunk, bottom: FootHeight - sunk);
    }
}
