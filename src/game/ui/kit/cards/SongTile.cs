namespace Quillon.UI.Kit;

/// <summary>How much of a line a song's tile takes.</summary>
public enum TileSize
{
    Half,
    Third,

    /// <summary>A low line of a list, with a small cover and a button at its end.</summary>
    Line,

    /// <summary>The whole line: the words stand left on the song's colour, and a button says what to do.</summary>
    Wide,
}

/// <summary>
/// A song's cover with its name on a dark foot. All else is hidden until it is shown, so one tile can serve a whole list.
/// </summary>
public sealed class SongTile : Component
{
    public RawImage Art = null!;
    public UITextLocalize Title = null!;

    /// <summary>A line below the title of a large tile: the best score, or that the song is new.</summary>
    public UITextLocalize Detail = null!;

    /// <summary>The difficulty, or until when a song can be had.</summary>
    public Pill Badge = null!;

    /// <summary>Beside the badge: the song can be played without a connection.</summary>
    public Image Stored = null!;

    public StarRow Stars = null!;
    public Image Medal = null!;
    public Price[] Prices = [];

    /// <summary>Only on a line and on a wide tile: play, or get.</summary>
    public Button? Action;

    /// <summary>Only on a wide tile: the song's colour beside the cover.</summary>
    public Shape? Wash;

    /// <summary>Behind the cover. It is seen where words stand beside that.</summary>
    internal Shape Ground = null!;

    bool hasWordsBeside;

    /// <summary>What a line below the title takes, from the lower edge.</summary>
    internal float LineHeight;

    /// <summary>A heart in the upper right corner.</summary>
    public Image Heart = null!;

    /// <summary>A lock in the upper right corner.</summary>
    public Shape Lock = null!;

    /// <summary>Lays the song's colour below words that stand beside the cover, so dark that white can be read on it.</summary>
    public void ShowTint(Color song) => Wash?.Fill = Glow(song);

    /// <summary>
    /// The ground of a large card for a song: its colour, which runs to a warmer light. White and a gold button would hardly stand out
    /// on gold, and dark gold would look like mustard: there it is red.
    /// </summary>
    public static ShapeFill Glow(Color song)
    {
        float hue = Hues.AwayFromGold(song);
        return ShapeFill.Horizontal(Hues.ToColor(hue, 0.76f, 0.58f), Hues.ToColor(hue + 14, 0.66f, 0.92f));
    }

    /// <summary>Has the title stand above a line such as that of the prices, or at the tile's foot. The cover is dark behind it.</summary>
    public void PlaceTitle(bool aboveLine)
    {
        const float Foot = 26;
        var title = Title.Node.Rect;
        float foot = aboveLine ? LineHeight : Foot;
        title.AnchoredPosition = title.AnchoredPosition with { Y = foot };
        Art.Fill = hasWordsBeside ? null : Cards.Foot((foot + title.Height) / Node.Rect.Height);
    }

    /// <summary>For a tile that is much wider than high: the cover stands at its left end, and the words beside it.</summary>
    public void PutWordsBeside(float cover)
    {
        hasWordsBeside = true;
        (Wash = Ground).Edged().Color = Color.White;
        Art.Node.Rect.Set(Vector2.Zero, Vector2.UnitY, new(0, 0.5f), default, new(cover, 0));
        Title.Node.Rect.OffsetMin += new Vector2(cover, 0);
        foreach (var line in (Node[])[Detail.Node, Prices[0].Node.Parent!]) line.Rect.AnchoredPosition += new Vector2(cover, 0);
    }

    /// <summary>Hides all but cover and name, before the tile is given to another song.</summary>
    public void Clear()
    {
        Badge.Node.Active = Stored.Node.Active = Heart.Node.Active = false;
        Lock.Node.Active = Medal.Node.Active = Stars.Node.Active = false;
        Detail.Show("");
        ShowPrices();
    }

    public void ShowBadge(string text, Color ink, Color? ground = null)
    {
        Badge.Label.Node.Get<UITextLocalize>()!.Show(text);
        (Badge.Label.Color, Badge.Ground.Color) = (ink, ground ?? Palette.DarkGlass);
        Badge.Node.Active = true;
    }

    public void ShowMedal(Color metal)
    {
        Medal.Color = metal;
        Medal.Node.Active = true;
    }

    public void ShowStars(int earned)
    {
        Stars.Show(earned);
        Stars.Node.Active = true;
    }

    /// <summary>Shows up to two prices.</summary>
    public void ShowPrices(params ReadOnlySpan<(CurrencyType Currency, string Amount)> prices)
    {
        for (int i = 0; i < Prices.Length; i++)
        {
            Prices[i].Node.Active = i < prices.Length;
            if (i < prices.Length) Prices[i].Show(prices[i].Currency, prices[i].Amount);
        }
    }

    public void ShowHeart(bool liked)
    {
        Heart.Color = liked ? Palette.Pink : Palette.Unlit.WithAlpha(0.5f);
        Heart.Node.Active = true;
    }
}
