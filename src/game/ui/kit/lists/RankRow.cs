namespace Quillon.UI.Kit;

/// <summary>A player on a board. The first three places shine, and so does the player's own row.</summary>
public sealed class RankRow : Component
{
    static readonly RankGradient First = new(0xFFC83D, 0xFF9A2E, 0x2A0A1A), Second = new(0xD6DEFA, 0x8F9BDA, 0x1B1240),
        Third = new(0xF2B189, 0xBF6A4B, 0x2A0A1A), Own = new(0x7A45F0, 0x5427C4, 0xFFFFFF);

    public Shape Ground = null!;

    /// <summary>"4", or "Top 12%" in the player's own row.</summary>
    public UITextLocalize Rank = null!;

    /// <summary>Behind the first three places.</summary>
    public Image Medal = null!;

    public Portrait Portrait = null!;
    public Label Name = null!;
    public UITextLocalize Detail = null!;

    /// <summary>At the right end; hide it where something else stands there.</summary>
    public Label Score = null!;

    /// <summary>The gold, silver and bronze of the first three places, for what else belongs to them.</summary>
    public static ShapeFill? MetalOf(int place) => LookOf(place)?.Fill;

    /// <summary>Dresses the row for a place; 0 stands for one without medal, whatever its number is.</summary>
    public void Show(int place, bool isOwn = false)
    {
        var look = isOwn ? Own : LookOf(place);
        bool onMetal = look is not null && !isOwn;
        if (place > 0) Rank.Show($"{place}");
        Medal.Node.Active = onMetal;
        (Ground.Color, Ground.Fill) = look is null ? (Palette.LightGlass, null) : (Color.White, look.Fill);
        Ground.Edged(isOwn ? 5 : 3, isOwn ? Palette.Gold : onMetal ? Color.White.WithAlpha(0.4f) : null);
        Portrait.Border.Color = isOwn ? Palette.Gold : onMetal ? Color.White : Color.Hex(0x7B5FB5);

        var ink = look?.Ink ?? Palette.Text;
        (Name.Color, Score.Color, Medal.Color) = (ink, ink, ink.WithAlpha(0.25f));
        Rank.Node.Get<Label>()!.Color = look is null ? Palette.SoftText : ink;
        Detail.Node.Get<Label>()!.Color = look is null ? Palette.SoftText : ink.WithAlpha(0.75f);
    }

    public void ShowLevel(int level) => Detail.Show("ID_JOURNEY_LEVEL", level);

    static RankGradient? LookOf(int place) => place switch { 1 => First, 2 => Second, 3 => Third, _ => null };

    sealed record RankGradient(ShapeFill Fill, Color Ink)
    {
        public RankGradient(uint left, uint right, uint ink)
            : this(ShapeFill.Horizontal(Color.Hex(left), Color.Hex(right)), Color.Hex(ink)) { }
    }
}
