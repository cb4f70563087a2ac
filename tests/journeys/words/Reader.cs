using Quillon.UI.Kit;
using SkiaSharp;

namespace Quillon.Journeys;

/// <summary>
/// Reads all that the screen says in every language, and remembers where a reader would stumble: over texts that are cut off,
/// too small, off the edge or in each other's way. Grounds that would leave a wide window's sides open count as well.
/// </summary>
sealed class Reader(Journey game)
{
    /// <summary>In pixels of the picture. A landscape window shows it at less than half the size as it opens: there that is 12.</summary>
    static float LeastSize => Page.IsWide ? 26 : 20;

    /// <summary>How far words may reach into each other: their boxes are larger than their letters.</summary>
    const float Slack = 5;

    /// <summary>Less than that lets a text through.</summary>
    const float Solid = 0.3f;

    /// <summary>With this variable set, each new sight is pictured in all languages, in <c>artifacts/pictures/sheets</c>.</summary>
    static readonly bool Pictures = Environment.GetEnvironmentVariable("SHEETS") is not null;

    readonly HashSet<string> known = [];
    readonly DrawList drawn = new();
    readonly List<DrawList.Item> order = [];
    int sights;

    /// <summary>Each with the sight, the language and the label.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>A text, the boxes around the letters of its words, and its turn in the order of drawing.</summary>
    readonly record struct Shown(Label Label, Rect[][] Lines, int Turn, float Scale)
    {
        public float Size => Label.ShownFontSize * Scale;

        public Rect Ink { get; } = Lines.SelectMany(line => line).Aggregate((all, word) =>
            Rect.Between(Vector2.Min(all.Min, word.Min), Vector2.Max(all.Max, word.Max)));

        public override string ToString() => $"{string.Join('/', Label.Node.Path.Split('/').TakeLast(3))} \"{Label.Text}\"";
    }

    /// <summary>Looks at the screen if it shows labels of a kind that has not been read yet.</summary>
    public void Read(string sight)
    {
        bool isNew = false;
        foreach (var label in Scenes.FindAll<Label>())
            if (label.Enabled && label.Text != "") isNew |= known.Add(KindOf(label.Node));
        if (!isNew) return;

        var shown = Window.Size;
        using var sheet = Pictures ? new SKBitmap(4 * shown.Width / 2, 2 * shown.Height / 2) : null;
        // English comes last, and stays.
        foreach (var language in Enum.GetValues<Languages>().Reverse())
        {
            LocalizationManager.Instance.SelectLanguage($"{language}", true);
            game.Wait(0.1);
            foreach (string fault in Find().Distinct()) Faults.Add($"{sight}, {language}: {fault}");
            if (sheet is not null) Draw(sheet, (int)language);
        }
        if (sheet is not null) Save(sheet, $"{++sights:000}-{sight.Replace('/', '-')}");
    }

    static string KindOf(Node node) => string.Concat(node.Path.Select(letter => char.IsDigit(letter) ? '#' : letter));

    IEnumerable<string> Find()
    {
        drawn.Gather();
        drawn.FindSeen();
        order.Clear();
        foreach (var sheet in drawn.Sheets) order.AddRange(drawn.Items.Slice(sheet.First, sheet.Count));
        foreach (var item in order)
        {
            // In a wide window, what lies behind it would be seen to both sides.
            if (item is { IsSeen: true, Clip: DrawList.NoClip, Thing: Element { FillsWindow: false, OpaqueArea: not null } cover }
                && item.Box.Through(item.Matrix).Grown(1) is var box && box.Contains(Vector2.Zero) && box.Contains(Screen.Size))
                yield return $"covers the picture, but not a wider window: {cover.Node.Path}";
        }

        var texts = order.Index().Where(each => each.Item is { IsSeen: true, Alpha: > Solid, Thing: Label { IsBlank: false } })
            .Select(each => new Shown((Label)each.Item.Thing, LinesOf((Label)each.Item.Thing, each.Item.Matrix), each.Index,
                new Vector2(each.Item.Matrix.M21, each.Item.Matrix.M22).Length()))
            .Where(text => drawn.VisibleIn(order[text.Turn].Clip).Contains(text.Ink.Center)
                && !IsHidden(text.Ink, text.Turn, order.Count))
            .ToList();
        foreach (var text in texts)
        {
            var label = text.Label;
            if (label.Text.StartsWith("ID_")) yield return $"no words for {text}";
            // Among its neighbours a cover's name is rather cut short than small.
            if (!label.Fits && label.Node.InParents<Cover>() is null) yield return $"cut off: {text}";
            else if (text.Size < LeastSize) yield return $"only {text.Size:0.0} high: {text}";
            // A list can be dragged, and a bubble finds its place when it opens.
            bool isPlaced = label.Node.InParents<ScrollView>() is null && label.Node.InParents<Speech>() is null;
            if (isPlaced && (text.Ink.Left < Page.Window.Left || text.Ink.Right > Page.Window.Right)) yield return $"off the edge: {text}";
            if (label.Node.InParents<Button>() is { } button && button.Node.ScreenBox().Grown(Slack) is var body
                && !(body.Contains(text.Ink.Min) && body.Contains(text.Ink.Max)))
                yield return $"larger than its button: {text}";
            foreach (var (turn, item) in order.Index())
            {
                // The ground of a pill, which has its own words and no others.
                if (item is not { IsSeen: true, Alpha: > Solid, Thing: Shape { Node: var pill } } || pill.Get<Pill>() is null
                    || label.Node.IsWithin(pill)) continue;
                if (Common(item.Box.Through(item.Matrix), text.Ink) is { } place && drawn.VisibleIn(item.Clip).Contains(place.Center)
                    && !IsHidden(place, Math.Min(turn, text.Turn), Math.Max(turn, text.Turn)))
                    yield return $"in the way of {pill.Path}: {text}";
            }
            foreach (var other in texts)
                if (other.Turn >= text.Turn && Common(text, other) is { } place && !IsHidden(place, text.Turn, other.Turn))
                    yield return $"in each other's way by {place.Height:0}: {text} and {other}";
        }
    }

    /// <summary>Whether something that is drawn between two turns lies over the middle of the place.</summary>
    bool IsHidden(Rect place, int from, int to)
    {
        for (int i = from + 1; i < to; i++)
        {
            if (order[i] is { IsSeen: true, Alpha: > Solid, Thing: Image or RawImage or Shape } item
                && ((Element)item.Thing).Alpha > Solid && drawn.VisibleIn(item.Clip).Contains(place.Center)
                && item.Box.Through(item.Matrix) is var box && box.Contains(place.Center) && box.Width > place.Width)
                return true;
        }
        return false;
    }

    /// <summary>Where words of two texts meet, or of two lines of one.</summary>
    static Rect? Common(in Shown a, in Shown b)
    {
        if (Common(a.Ink, b.Ink) is null) return null;
        foreach (var line in a.Lines)
            foreach (var other in b.Lines.Where(other => other != line))
                foreach (var word in line)
                    foreach (var near in other)
                        if (Common(word, near) is { } place) return place;
        return null;
    }

    static Rect? Common(Rect a, Rect b)
    {
        Vector2 min = Vector2.Max(a.Min, b.Min), max = Vector2.Min(a.Max, b.Max);
        return max.X - min.X > Slack && max.Y - min.Y > Slack ? Rect.Between(min, max) : null;
    }

    /// <summary>What the letters of each word cover, line by line.</summary>
    static Rect[][] LinesOf(Label label, Matrix3x2 matrix)
    {
        var block = label.Arranged;
        var corner = new Vector2(label.Rect.Bounds.Left, label.Rect.Bounds.Top);
        return [.. block.Placed.ToArray().Where(piece => piece.IsVisible).GroupBy(piece => piece.Baseline)
            .Select(line => line.Select(piece => BoxOf(TextPainter.InkOf(piece))).ToArray())];

        Rect BoxOf(SKRect ink) => Rect.Between(corner + new Vector2(ink.Left, -ink.Bottom) * block.Scale,
            corner + new Vector2(ink.Right, -ink.Top) * block.Scale).Through(matrix);
    }

    static void Draw(SKBitmap sheet, int place)
    {
        var shot = Headless.Capture();
        using var canvas = new SKCanvas(sheet);
        int width = shot.Width / 2, height = shot.Height / 2;
        canvas.DrawImage(shot.Image, SKRect.Create(place % 4 * width, place / 4 * height, width, height),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        shot.Destroy();
    }

    static void Save(SKBitmap sheet, string name)
    {
        string folder = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../pictures/sheets"));
        Directory.CreateDirectory(folder);
        using var file = File.Create(Path.Combine(folder, $"{name}.jpg"));
        sheet.Encode(file, SKEncodedImageFormat.Jpeg, 88);
    }
}
