namespace Quillon.UI.Kit;

/// <summary>
/// Shows a list that holds little in fewer columns and larger, as long as all of it stays in view. Its
/// <see cref="Places.RowOrCard">cards</see> then take the height that is left. So a wide page is filled, and a portrait one stays
/// as it is.
/// </summary>
public sealed class Enlarged : Component
{
    /// <summary>How much larger things become at most. Print looks coarse sooner than covers do.</summary>
    const float MostForRows = 1.7f, MostForTiles = 2.4f;

    /// <summary>How much higher cards become at most than their width asks for.</summary>
    const float MostForCards = 1.7f;

    /// <summary>Things become wider than they are meant to be, by so much at most, before they make room for another column.</summary>
    const float LeastFilled = 0.85f;

    [Copied]
    ScrollView list = null!;

    /// <summary>How wide a thing of the list is meant to be.</summary>
    [Copied]
    float column;

    [Copied]
    float gap;

    float scale = 1;
    (Vector2 View, Vector2 Content, int Count, float Column) seen;

    public static void AddTo(ScrollView list, float column, float gap) =>
        list.Node.Add(new Enlarged { list = list, column = column, gap = gap });

    /// <summary>For a list whose things can stand closer side by side than portrait pages are wide.</summary>
    public static void Fold(ScrollView list, float column)
    {
        list.Node.Get<Enlarged>()!.column = column;
        if (list is RecycledList cells) cells.LeastColumn = column;
        else list.Content!.Get<ColumnLayout>()!.LeastColumn = column;
    }

    protected override void OnLateStep()
    {
        if (Now == seen) return;
        float wanted = Fitting();
        if (wanted != scale) Show(wanted);
        StretchCards();
        seen = Now;
    }

    (Vector2, Vector2, int, float) Now => (list.Viewport.Rect.Size, list.Content!.Rect.Size,
        list is RecycledList cells ? cells.Count : list.Content.ChildCount, column);

    /// <summary>What the list leaves free below its things, however large they are.</summary>
    float Foot => list is RecycledList cells ? cells.Padding.Bottom : list.Content!.Get<LayoutGroup>()?.Padding.Bottom ?? 0;

    float Room => list.Viewport.Rect.Width - 2 * Places.Margin;

    float Fitting()
    {
        float room = Room, foot = Foot, most = column < Screen.Width / 2 ? MostForTiles : MostForRows;
        if (room < Screen.Width) return 1;
        StretchCards(1);
        for (int columns = 1; ; columns++)
        {
            float larger = room / (columns * (column + gap) - gap);
            if (larger <= 1) return 1;
            if (larger > most) continue;
            float fitting = Math.Min(larger, (list.Viewport.Rect.Height - foot) / (list.HeightIn(WidthAt(larger)) - foot));
            if (fitting > Math.Max(1, LeastFilled * larger)) return fitting;
        }
    }

    /// <summary>The margins stay as they are, so that the list still begins and ends where the title does.</summary>
    float WidthAt(float larger) => Room / larger + 2 * Places.Margin;

    void StretchCards()
    {
        float height = HeightAt(1), cards = HeightAt(2) - height, left = (list.Viewport.Rect.Height - Foot) / scale + Foot - height;
        StretchCards(cards > 0 && Room >= Screen.Width ? Math.Clamp(1 + left / cards, 1, MostForCards) : 1);

        float HeightAt(float stretch)
        {
            StretchCards(stretch);
            return list.HeightIn(WidthAt(scale));
        }
    }

    void StretchCards(float stretch)
    {
        foreach (var card in list is RecycledList cells ? [cells.CellTemplate!] : list.Content!.Children)
        {
            if (card.Get<LayoutHint>() is { MinHeight: > 0 } hint) card.Rect.Height = hint.PreferredHeight = stretch * hint.MinHeight;
        }
    }

    void Show(float larger)
    {
        const float Margin = Places.Margin;
        scale = larger;
        var content = list.Content!;
        content.LocalScale = new Vector3(scale);
        content.Rect.Set(Vector2.UnitY, new(1 / scale, 1), Vector2.UnitY,
            new(Margin * (1 - scale), content.Rect.AnchoredPosition.Y), new(2 * Margin * (1 - 1 / scale), content.Rect.Height));
    }
}
