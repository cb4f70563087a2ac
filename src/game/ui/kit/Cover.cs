namespace Quillon.UI.Kit;

/// <summary>A square cover with a name below it.</summary>
public sealed class Cover : Component
{
    static readonly Color Dimmed = new(0.36f, 0.33f, 0.42f);

    public RawImage Art = null!;
    public UITextLocalize Title = null!;
    public Image Lock = null!;

    /// <summary>A bright edge, for the one that comes next or is chosen.</summary>
    public Shape Ring = null!;

    public bool IsLocked
    {
        set
        {
            Lock.Node.Active = value;
            Art.Color = value ? Dimmed : Color.White;
            Title.Node.Get<Label>()!.Color = value ? Palette.FaintText : Palette.Text;
        }
    }
}
