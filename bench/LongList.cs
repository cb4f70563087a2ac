/*
 * The measurement is itself the source of the list it flings. Build makes a hidden row as the
 * template and hands the list this object, whose GetItemCount and SetCell supply the contents. Run
 * then drives the list for 840 frames and reports all but the first 240.
 */
using Quillon.UI.Kit;

namespace Quillon.Bench;

/// <summary>A recycled list of 10,000 of the kit's rows, flung so fast that a new row comes in every second frame.</summary>
internal sealed class LongList : WindowMeasurement, IListSource
{
    const int Settling = 240;

    readonly Texture[] covers = [.. Enumerable.Range(0, 12).Select(SixtyCards.Art)];

    public int GetItemCount() => 10_000;

    public void SetCell(Node cell, int index)
    {
        // A recycled cell still shows its former row, so cover, title and detail must all be
        // overwritten here.
        var row = cell.Get<Captioned>()!;
        // Twelve covers serve all rows: index 25 gets cover 1.
        row.Art.Texture = covers[index % covers.Length];
        row.Title.UpdateKeyword($"Song number {index}", localize: false);
        row.Detail.UpdateKeyword($"Best {index * 37:N0}", localize: false);
    }

    public override void Run()
    {
        RecycledList list = null!;
        void Build()
        {
            LocalizationManager.Instance.ReadLocalFile();
            var screen = new Node("Screen").Add<Canvas>().Node;
            screen.Backdrop();
            var view = screen.AddChild("List").Stretch().Add<Mask>().Node;
            var row = view.ListRow("Row", "", "").Hidden();
            row.RowButton("Play", Candy.Violet, null, "play");
            list = view.Add(new RecycledList
            {
                Content = view.AddChild("Content"),
                CellTemplate = row.Node,
                Spacing = new Vector2(20),
                Padding = new Insets(Places.Margin),
            });
            list.Initialize(this);
        }

        // The velocity is renewed in each frame, settling included, so the 600 frames that count
        // begin in full motion.
        ReportSteady("List of 10,000 rows in a fling",
            Frames(Settling + 600, Build, _ => list.Velocity = new(0, 6000))[Settling..]);
    }
}
