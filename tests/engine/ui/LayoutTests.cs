/*
 * Checks where layout components put the children of a node and how large they make them, in exact
 * pixel boxes. Each test builds a tree on a new canvas, lets a frame pass so that the layout runs,
 * and then changes the same tree, so later numbers rest on earlier steps. Paragraph plays the text
 * whose height depends on its width.
 */
using static Kite.Tests.Interface.Stage;

namespace Kite.Tests.Interface;

public class LayoutTests
{
    [Fact]
    public void A_column_follows_its_children_and_what_they_measure() => Isolated.Run(() =>
    {
        var column = NewCanvas().AddChild("Column").Place(Anchor.BottomLeft, 0, 0, 420, 0);
        column.Add(new ColumnLayout { Padding = new Insets(10), Spacing = 20 });
        column.Add<FitToContent>();
        var plain = column.Box("Plain", 0, 0, 50, 100);
        var inner = column.AddChild("Inner").Add<ColumnLayout>().Node;
        var text = inner.AddChild("Text").Add<Paragraph>();
        column.Box("Ground", 0, 0, 5, 5).IgnoreLayout();

        Headless.Step();
        // Padding 10, plain 100, spacing 20, text 50 and padding 10 make 190, so plain starts at
        // 190 - 10 - 100 = 80. Ground adds nothing.
        Assert.Equal(new Rect(10, 80, 400, 100), plain.ScreenBox());
        Assert.Equal(new Rect(10, 10, 400, 50), text.Node.ScreenBox());

        text.Length = 1000;
        // Length is a plain field that reports no change, so the layout has to be told. 1000 over
        // a width of 400 takes three lines, 150 high.
        Layout.Invalidate(text.Node);
        Headless.Step();
        Assert.Equal(290, column.Rect.Height);

        plain.Active = false;
        // Starting from the inner node also refits the column above it, without a frame: 10 + 150
        // + 10.
        Layout.Now(inner);
        Assert.Equal(170, column.Rect.Height);

        // A picture between two frames has all in its place.
        plain.Active = true;
        Window.Capture(108 * 192).Destroy();
        Assert.Equal(290, column.Rect.Height);
    });

    [Fact]
    public void A_row_shares_spare_room_and_makes_texts_give_way() => Isolated.Run(() =>
    {
        var row = NewCanvas().AddChild("Row").Place(Anchor.BottomLeft, 0, 0, 1000, 200);
        row.Add(new RowLayout { Spacing = 10 });
        var icon = row.Box("Icon", 0, 0, 100, 100);
        var text = row.AddChild("Text").Add<Paragraph>().Node;
        Headless.Step();
        // Icon, spacing and text take 410 of 1000; half of the spare 590 lies on either side.
        Assert.Equal(new Rect(295, 50, 100, 100), icon.ScreenBox());

        var gap = row.AddChild("Gap").Flex();
        Headless.Step();
        Assert.Equal((0, 580), (icon.ScreenBox().X, gap.Rect.Width));

        // Icon and two spacings leave 200 for the text, which wraps into two lines, while the gap
        // shrinks to nothing.
        row.Rect.Width = 320;
        Headless.Step();
        Assert.Equal(new Rect(110, 50, 200, 100), text.ScreenBox());

        // Who needs more than the others leaves them equal.
        row.Rect.Width = 1000;
        Node second = row.AddChild("Second").Flex(), third = row.AddChild("Third").Flex();
        // Icon, text and four spacings leave 560, or 186 each after the cast. A least width of 300
        // leaves 130 for each of the others, and 900 leaves them nothing.
        foreach (var (least, widths) in new[] { (100, (186, 186, 186)), (300, (130, 300, 130)), (900, (0, 900, 0)) })
        {
            second.Get<LayoutHint>()!.MinWidth = least;
            Headless.Step();
            Assert.Equal(widths, ((int)gap.Rect.Width, (int)second.Rect.Width, (int)third.Rect.Width));
        }
    });

    [Fact]
    public void A_grid_takes_as_many_columns_as_fit() => Isolated.Run(() =>
    {
        var grid = NewCanvas().AddChild("Grid").Place(Anchor.BottomLeft, 0, 0, 320, 0);
        grid.Add(new GridLayout { CellSize = new(100, 50), Spacing = new(10) });
        grid.Add<FitToContent>();
        for (int i = 0; i < 4; i++) grid.AddChild($"{i}");

        Headless.Step();
        // Three cells and two spacings fill the 320 exactly, so the fourth cell opens a second
        // row.
        Assert.Equal(new Rect(220, 60, 100, 50), grid.Child(2).ScreenBox());
        Assert.Equal(new Rect(0, 0, 100, 50), grid.Child(3).ScreenBox());
    });

    [Fact]
    public void A_wide_column_folds_into_several_which_a_heading_crosses() => Isolated.Run(() =>
    {
        var column = NewCanvas().AddChild("Column").Place(Anchor.BottomLeft, 0, 0, 640, 0);
        column.Add(new ColumnLayout { LeastColumn = 300, Spacing = 20, Padding = new Insets(10) });
        column.Add<FitToContent>();
        var rows = Enumerable.Range(0, 5).Select(i => column.Box($"{i}", 0, 0, 5, i == 1 ? 50 : 100)).ToList();
        rows[3].Across();

        // Inside the padding 620 remain, just enough for 300 + 20 + 300. Rows 1 and 2 stack on the
        // right to 170, and the heading starts below the taller side.
        Headless.Step();
        Assert.Equal(new Rect(10, 320, 300, 100), rows[0].ScreenBox());
        Assert.Equal(new Rect(330, 250, 300, 100), rows[2].ScreenBox());
        Assert.Equal(new Rect(10, 130, 620, 100), rows[3].ScreenBox());
        Assert.Equal(430, column.Rect.Height);

        // One pixel less leaves a single column: 450 of rows, 80 of spacing and 20 of padding.
        column.Rect.Width = 639;
        Headless.Step();
        Assert.Equal((619, 550), (rows[0].Rect.Width, column.Rect.Height));
    });

    /// <summary>Wraps like a text with lines 50 high.</summary>
    sealed class Paragraph : Component, IMeasured
    {
        public float Length = 300;

        public float PreferredWidth => Length;

        public float PreferredHeight(float width) => 50 * MathF.Ceiling(Length / width);
    }
}
