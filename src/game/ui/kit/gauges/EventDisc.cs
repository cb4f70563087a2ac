namespace Quillon.UI.Kit;

/// <summary>An event's icon with how far the player has come in it.</summary>
public sealed class EventDisc : Component
{
    public Bar Ring = null!;
    public Image Icon = null!;

    /// <summary>"1/3", or the time left; hidden until it has a text.</summary>
    public Pill Pill = null!;

    /// <summary>Shown while a reward waits.</summary>
    public Node Gift = null!;

    /// <summary>The colour below the ring and the text.</summary>
    public Color Ground { set => Ring.Node.Get<Shape>()!.Color = Pill.Ground.Color = value; }

    /// <summary>How much is done, and a few letters about it. Without them only the icon shows.</summary>
    public void Show(float progress, string text)
    {
        Ring.Value = progress;
        Pill.Label.Text = text;
        Pill.Node.Active = text != "";
    }
}
