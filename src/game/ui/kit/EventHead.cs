namespace Quillon.UI.Kit;

/// <summary>The head of an event's dialog; it gets higher when it has a line of detail.</summary>
public sealed class EventHead : Component
{
    public Shape Ground = null!;

    /// <summary>The line above the title. Its own title is a short one, such as "This week's race".</summary>
    public ScreenHead Top = null!;

    public UITextLocalize Title = null!;

    /// <summary>A line below the title, hidden until it has something to say.</summary>
    public UITextLocalize Detail = null!;

    /// <summary>The time left.</summary>
    public Pill Time = null!;

    public Button Info = null!;

    /// <summary>The event's icon, faint at the right.</summary>
    public Image Sign = null!;

    /// <summary>The event's own picture, which stands in the sign's place.</summary>
    public RawImage Picture = null!;

    /// <param name="picture">None if there is none to be had: then the sign stays.</param>
    public void Show(Texture? picture)
    {
        Picture.Texture = picture;
        (Picture.Node.Active, Sign.Node.Active) = (picture != null, picture == null);
    }
}
