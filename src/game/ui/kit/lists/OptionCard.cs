namespace Quillon.UI.Kit;

/// <summary>Lets a row of options be larger in a landscape window: a card with the icon for its picture.</summary>
public sealed class OptionCard : Component
{
    const float Radius = 80;

    /// <summary>How much larger words and controls become.</summary>
    const float Larger = 1.6f, LargerSwitch = 1.25f;

    /// <summary>
    /// On a narrow card words are less large, so that a sentence of this width fits. Where they would be small print, it takes two lines.
    /// </summary>
    const float Sentence = 490, LeastLarger = 1.22f;

    /// <summary>A narrower card has its switch in the upper corner, since the words beside it would be small print.</summary>
    const float LeastBesideWords = 1000;

    /// <summary>What a slider takes of a card, from below.</summary>
    const float SliderFoot = 190;

    OptionRow row = null!;
    Shape plate = null!;
    Node lines = null!;
    Node? toggle, slider;

    /// <summary>Puts all parts back to where they are in a row.</summary>
    Action restore = null!;

    internal Label detail = null!;
    CardPicture picture = null!;

    public static OptionCard AddTo(OptionRow row)
    {
        var node = row.Node;
        var card = new OptionCard
        {
            row = row,
            plate = node.Get<Shape>()!,
            lines = row.Title.Node.Parent!,
            detail = row.Detail.Node.Get<Label>()!,
            toggle = node.InChildren<Toggle>()?.Node,
            slider = node.InChildren<Slider>()?.Node,
            picture = CardPicture.AddTo(node).Hidden(),
        };
        card.picture.Show(row.Icon.Sprite, row.Candy);
        foreach (var part in card.Parts()) card.restore += Memory(part);
        foreach (var part in (Element[])[card.plate, card.detail, row.Arrow]) card.restore += Memory(part);
        float radius = card.plate.Radius;
        card.restore += () => (card.plate.Radius, card.detail.Wrap) = (radius, false);
        return node.Add(card);
    }

    /// <summary>On a card, shows the road and the ball below the icon.</summary>
    public void AddRoad() => picture.AddRoad();

    public void ShowAsRow()
    {
        picture.Node.Active = false;
        row.Tile.Node.Active = true;
        restore();
        Node.LocalScale = Vector3.One;
    }

    /// <summary>For what has nothing to picture.</summary>
    public void ShowAsLargeRow(float larger)
    {
        ShowAsRow();
        Node.Rect.Size /= larger;
        Node.LocalScale = new Vector3(larger);
    }

    /// <param name="size">Its own.</param>
    /// <param name="place">Among others, which should differ.</param>
    public void ShowAsCard(Vector2 size, int place = 0)
    {
        const float Side = 56, LinesHeight = 116, Below = 36, Middle = Below + Larger * LinesHeight / 2;
        float foot = slider is null ? 0 : SliderFoot, words = foot + Below + Larger * LinesHeight;
        ShowAsRow();
        (picture.Node.Active, row.Tile.Node.Active) = (true, false);
        bool isNarrow = detail.Wrap = size.X < LeastBesideWords;
        // It dips into the hills where the words leave it room, and the icon in it stays above them.
        picture.Light = isNarrow ? CardPicture.InTheSky : (1, 780);
        picture.Arrange(size.Y, words + 20, place, size.X);
        (plate.Color, plate.Radius) = (Color.Clear, Radius);
        detail.Color = row.Arrow.Color = Color.White.WithAlpha(0.82f);
        float end = row.Arrow.Node.Active ? 100 : toggle is null || isNarrow ? 0 : 144 * LargerSwitch + 28;
        float room = size.X - 2 * Side - end, larger = isNarrow ? Math.Clamp(room / Sentence, LeastLarger, Larger) : Larger;
        // The words on a narrow card may take a line more.
        float bottom = foot + (isNarrow ? 1.4f : 1) * Below;
        lines.Place(Anchor.BottomLeft, Side, bottom, room / larger, Larger * LinesHeight / larger).LocalScale = new Vector3(larger);
        const float Arrow = 40 * Larger;
        row.Arrow.Place(Anchor.BottomRight, -Side, Middle - Arrow / 2, Arrow, Arrow);
        // One that leads out of the game is turned.
        row.Arrow.Node.PivotAt(Anchor.Centre);
        if (toggle is not null)
        {
            toggle.LocalScale = new Vector3(LargerSwitch);
            if (isNarrow) toggle.Place(Anchor.TopRight, -Below, -Below, 144, 80);
            else toggle.Place(Anchor.BottomRight, -Side, Middle - 40 * LargerSwitch, 144, 80);
        }
        if (slider is null) return;
        slider.LocalScale = new Vector3(Larger);
        slider.Place(Anchor.Bottom, 0, Below, (size.X - 2 * Side) / Larger, 88);
    }

    IEnumerable<Node> Parts() => new[] { lines, row.Arrow.Node, toggle, slider }.OfType<Node>();

    static Action Memory(Node part)
    {
        var rect = part.Rect;
        var (min, max, pivot, place, size) = (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.AnchoredPosition, rect.ExtraSize);
        return () =>
        {
            rect.Set(min, max, pivot, place, size);
            part.LocalScale = Vector3.One;
        };
    }

    static Action Memory(Element element)
    {
        var color = element.Color;
        return () => element.Color = color;
    }
}
