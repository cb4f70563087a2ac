/*
 * Checks scrolling: drags, flings and the wheel, lists that reuse their cells, lists that fold
 * into columns, and the memory a gliding list takes. NewView builds a masked view of 500 by 1000
 * at the bottom left of the screen, so the top of a list is at y = 1000. A growing
 * AnchoredPosition.Y moves the content up and shows later rows, while VerticalPosition runs the
 * other way, from 1 at the top to 0 at the end. Numbers feeds the recycled lists and names each
 * cell after its index, so that a test can tell by name what lies under a point.
 */
using static Kite.Tests.Interface.Stage;

namespace Kite.Tests.Interface;

public class ScrollTests
{
    [Fact]
    public void A_list_passes_clicks_and_takes_drags_and_flings() => Isolated.Run(() =>
    {
        var view = NewView<ScrollView>(contentHeight: 9000);
        int clicks = 0;
        // Starting 8000 above the bottom of 9000, the row fills the view as long as the list is at
        // its top.
        var button = view.Content!.Box("Row", 0, 8000, 500, 1000).Add<Button>();
        button.OnClick.Add(() => clicks++);

        // Six pixels are too few for a drag: the button gets its click and the list stays put.
        Headless.Drag(new(200, 200), new(200, 206));
        Assert.Equal((1, 1), (clicks, view.VerticalPosition));

        Headless.Drag(new(200, 200), new(200, 500));
        float released = view.Content!.Rect.AnchoredPosition.Y;
        // The content follows the 300 pixels of the drag only roughly, so a range is checked.
        // After the release it glides on until the velocity is zero.
        Assert.InRange(released, 270, 310);
        Assert.True(Headless.StepUntil(() => view.Velocity == default, seconds: 5));
        Assert.InRange(view.Content.Rect.AnchoredPosition.Y - released, 600, 1000);
        Assert.Equal((1, false), (clicks, button.IsPressed));

        // A press stops a list that glides, and the next one is for the button.
        view.ScrollToTop();
        Headless.Drag(new(200, 700), new(200, 850));
        Headless.Tap(new(200, 900));
        Assert.Equal((1, Vector2.Zero), (clicks, view.Velocity));
        Headless.Tap(new(200, 900));
        Assert.Equal(2, clicks);
    });

    [Theory]
    [InlineData(ScrollEnds.Elastic, true)]
    [InlineData(ScrollEnds.Clamped, false)]
    public void Pulled_content_comes_back_and_the_wheel_stops_at_the_end(ScrollEnds ends, bool gives) => Isolated.Run(() =>
    {
        var view = NewView<ScrollView>(contentHeight: 1500);
        view.Ends = ends;
        // The bar hangs on the view's parent, since the view's mask would hide whatever lies
        // beyond its width of 500.
        view.VerticalBar = view.Node.Parent!.Box("Bar", 900, 0, 40, 1000).Add(new ScrollBar { Vertical = true });

        // Pulling down by 600 at the top goes past the end. Elastic content gives way and is back
        // within the second, clamped content does not move.
        Headless.Drag(new(200, 900), new(200, 300));
        Assert.Equal(gives, view.VerticalPosition > 1);
        Headless.StepSeconds(1);
        Assert.Equal(1, view.VerticalPosition, 0.001f);

        // The content has only 1500 - 1000 = 500 to travel, and ten notches ask for more, so it
        // stops at the end and the bar with it.
        Headless.Scroll(new(200, 500), new(0, -10));
        Headless.StepSeconds(1);
        Assert.Equal(0, view.VerticalPosition, 0.001f);
        Assert.Equal(0, view.VerticalBar.Value, 0.001f);

        Headless.Drag(new(920, 100), new(920, 600));
        Assert.Equal(1, view.VerticalPosition, 0.001f);
    });

    /// <summary>
    /// In turn: a plain wheel turns the list; a list shorter than its view cannot move, so the row
    /// does; a sideways wheel and a held shift both go to the row.
    /// </summary>
    [Theory]
    [InlineData(0, -1, false, 5000, true)]
    [InlineData(0, -1, false, 500, false)]
    [InlineData(1, 0, false, 5000, false)]
    [InlineData(0, -1, true, 5000, false)]
    public void The_wheel_turns_the_list_unless_it_can_only_mean_the_row(int x, int y, bool shift, int height, bool turnsList) =>
        Isolated.Run(() =>
        {
            var list = NewView<ScrollView>(height);
            var window = list.Content!.AddChild("Row").Band(Anchor.Top, 0, 300).Add(new PointerArea()).Node;
            var cards = window.AddChild("Cards").Place(Anchor.Left, 0, 0, 2000, 300);
            var row = window.Add(new ScrollView { Content = cards, Horizontal = true, Vertical = false });

            if (shift) Headless.HoldKey(Key.Shift);
            // The point lies in the row, which covers y from 700 to 1000, so list and row could
            // both take the wheel. One notch moves the one that does by 160.
            Headless.Scroll(new(200, 900), new(x, y));
            Headless.StepSeconds(1);
            Assert.Equal(turnsList ? (0, 160) : (-160, 0),
                ((int)MathF.Round(cards.Rect.AnchoredPosition.X), (int)MathF.Round(list.Content.Rect.AnchoredPosition.Y)));
        });

    [Fact]
    public void A_mouse_that_rests_is_over_what_the_list_has_brought_there() => Isolated.Run(() =>
    {
        var view = NewView<ScrollView>(contentHeight: 5000);
        var button = view.Content!.Box("Row", 0, 3500, 500, 500).Add<Button>();
        Headless.Move(new(200, 200));
        Headless.Step();
        // The row lay between -500 and 0, below the screen. Moved up by 400 it covers -100 to 300
        // higher up to 400, and so the resting mouse at 200, with no Move to announce it.
        view.Content!.Rect.AnchoredPosition = new(0, 400);
        Photo();
        Headless.Step();
        Assert.True(button.IsHovered);
    });

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void Ten_thousand_items_need_only_a_screenful_of_cells(int columns) => Isolated.Run(() =>
    {
        // The cells are 90 high with a spacing of 10, so a line takes 100 and ten lines fill the
        // view.
        var list = NewView<RecycledList>(contentHeight: 0);
        (list.CellTemplate, list.Columns, list.Spacing) = (list.Node.Box("Cell", 0, 0, 0, 90), columns, new Vector2(10));
        list.CellTemplate.Active = false;
        var source = new Numbers { Count = 10_000 };
        // The first entry is the topmost hit. At x = 20 it is a cell of the first column.
        string At(float y) => Pointers.Under(new(20, y))[0].Node.Name;

        list.Initialize(source);
        Headless.Step(columns);
        // y = 50 falls into the tenth line, whose first cell has the index 9 * columns.
        Assert.Equal(("0", $"{9 * columns}"), (At(950), At(50)));
        list.VerticalPosition = 0;
        Headless.Step();
        // Item 9999 stands in the first column in both cases, as 9999 = 3 * 3333.
        Assert.Equal("9999", At(50));
        Assert.True(list.Content!.ChildCount <= 13 * columns);

        // Ten frames at rest must not fill a cell again. The count is read before the copy below,
        // which fills cells from the same source.
        int bound = source.Bound;
        Headless.Step(10);
        Assert.Equal(bound, source.Bound);

        // The copy lies over the list and starts at its own top. An equal number of children shows
        // that cells copied along are not kept beside new ones.
        var copy = list.Node.Copy(list.Node.Parent).Get<RecycledList>()!;
        copy.Initialize(source);
        Headless.Step();
        Assert.Equal((list.Content.ChildCount, "0"), (copy.Content!.ChildCount, At(950)));
        copy.Node.DestroyNow();

        // With two items left the list must come back from its far end. Cells it no longer needs
        // stay as inactive children, so only active ones are compared.
        source.Count = 2;
        list.Reload();
        Assert.Equal(["0", "1"], list.Content.Children.Where(cell => cell.Active).Select(cell => cell.Name));
        Assert.Equal("0", At(950));
    });

    /// <summary>
    /// A width of 920 holds up to three columns, 3 * 300 + 2 * 10. Four items would leave two holes
    /// in three columns and none in two, so two are expected. Five leave one hole either way and
    /// keep three. One and a hundred items are also expected to keep three, though fewer columns
    /// would leave fewer holes.
    /// </summary>
    [Theory]
    [InlineData(1, 3)]
    [InlineData(3, 3)]
    [InlineData(4, 2)]
    [InlineData(5, 3)]
    [InlineData(100, 3)]
    public void A_folded_list_leaves_the_smallest_hole(int items, int columns) => Isolated.Run(() =>
    {
        var list = NewView<RecycledList>(contentHeight: 0);
        list.Node.Rect.Width = 920;
        (list.CellTemplate, list.Spacing, list.LeastColumn) = (list.Node.Box("Row", 0, 0, 0, 90), new(10), 300);
        list.Initialize(new Numbers { Count = items });
        Headless.Step();
        Assert.Equal(columns, list.Columns);
    });

    /// <summary>
    /// Runs the same steps on a recycled list and on a plain one with a folding ColumnLayout. A
    /// line takes 100 in both. Widths of 500, 610 and 920 give one, two and three columns.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_list_that_folds_keeps_its_place_and_what_is_pressed_or_dragged(bool isRecycled) => Isolated.Run(() =>
    {
        List<string> clicked = [];
        var list = isRecycled ? NewView<RecycledList>(contentHeight: 0) : NewView<ScrollView>(contentHeight: 0);
        var row = list.Node.Box("Row", 0, 0, 0, 90);
        // The inactive template is neither seen nor hit.
        row.Add<Button>().Node.Active = false;
        ClickControl.Pressed += () => clicked.Add(Pointers.Selected!.Name);
        if (list is RecycledList recycled)
        {
            (recycled.CellTemplate, recycled.Spacing, recycled.LeastColumn) = (row, new(10), 300);
            recycled.Initialize(new Numbers { Count = 100 });
        }
        else
        {
            list.Content!.Add(new ColumnLayout { Spacing = 10, LeastColumn = 300 }).Node.Add<FitToContent>();
            // The targets of the assignment are evaluated from left to right before anything is
            // assigned, so the copy already exists when Child(i) looks for it. The copy is
            // inactive like its template and has to be switched on.
            for (int i = 0; i < 100; i++) (row.Copy(list.Content).Name, list.Content!.Child(i).Active) = ($"{i}", true);
        }
        void SetWidth(float width)
        {
            list.Node.Rect.Width = width;
            Headless.Step();
        }
        void LookAt(float place)
        {
            list.Content!.Rect.AnchoredPosition = new(0, place);
            Headless.Step();
        }
        // Looks 30 below the top edge of the view, into the first column.
        string Top() => Pointers.Under(new(20, 970))[0].Node.Name;

        Headless.Step();
        LookAt(4130);
        Assert.Equal("41", Top());
        SetWidth(610);
        Assert.Equal(("40", 2030), (Top(), list.Content!.Rect.AnchoredPosition.Y));
        SetWidth(500);
        Assert.Equal(("41", 4130), (Top(), list.Content.Rect.AnchoredPosition.Y));

        // 42 is even and so stays in the first column when the list folds, under the finger that
        // is still down.
        LookAt(4230);
        Headless.Press(new(20, 970));
        Headless.Step();
        SetWidth(610);
        Headless.Release(new(20, 970));
        Headless.Step();
        Assert.Equal(["42"], clicked);

        Headless.Press(new(20, 500));
        Headless.Step();
        Headless.Move(new(20, 540));
        Headless.Step();
        // The list unfolds in the middle of a drag. The next 5 pixels of the finger must move it
        // by exactly 5, without a jump from the new arrangement.
        SetWidth(500);
        float before = list.Content.Rect.AnchoredPosition.Y;
        Headless.Move(new(20, 545));
        Headless.Step();
        Assert.Equal((true, 5), (list.IsDragging, list.Content.Rect.AnchoredPosition.Y - before));

        Headless.Release(new(20, 545));
        Headless.Step();
        // Ends any glide left from the drag, which would shift the places set below.
        list.StopMoving();

        // A list's end, which comes earlier in more columns, only holds the row back for a while.
        SetWidth(500);
        LookAt(8930);
        Assert.Equal("89", Top());
        SetWidth(920);
        Assert.NotEqual("89", Top());
        SetWidth(500);
        Assert.Equal("89", Top());

        LookAt(0);
        SetWidth(610);
        Assert.Equal(("0", 0), (Top(), list.Content.Rect.AnchoredPosition.Y));

        // Whatever comes to stand above the first row is seen.
        if (list is not RecycledList headed) return;
        headed.Padding = new Insets(0, 500, 0, 0);
        headed.Reload();
        Assert.Equal(0, list.Content.Rect.AnchoredPosition.Y);
    });

    /// <summary>
    /// Measures the bytes this thread allocates over 20 frames, after an equal run has let buffers
    /// and caches fill.
    /// </summary>
    [Fact]
    public void A_steady_screen_allocates_nothing_even_while_it_glides() => Isolated.Run(() =>
    {
        var view = NewView<ScrollView>(contentHeight: 0);
        view.Content!.Add<ColumnLayout>().Node.Add<FitToContent>();
        var fill = ShapeFill.Vertical(Red, Blue);
        for (int i = 0; i < 60; i++)
            view.Content.AddChild("Card")
                .Add(new Shape { Radius = 30, Fill = fill, Color = Green, ShadowBlur = 20, ShadowColor = Red });
        using var surface = SkiaSharp.SKSurface.Create(new SkiaSharp.SKImageInfo(108, 192));
        // Made once, because a new delegate for each frame would itself count as an allocation.
        Action draw = () => Renderer.Draw(surface.Canvas, SkiaSharp.SKRectI.Create(108, 192));
        void Frames()
        {
            // Pushed anew in each run, so that the list glides during the measured frames too.
            view.Velocity = new(0, 500);
            for (int i = 0; i < 20; i++)
            {
                Headless.Move(new(100, 100 + i));
                Engine.Step(draw: draw);
            }
        }

        Frames();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Frames();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    });

    /// <summary>
    /// The content hangs from the top edge of the view and spans its width. Lists that work out
    /// their own height pass 0.
    /// </summary>
    static T NewView<T>(float contentHeight) where T : ScrollView, new()
    {
        var node = NewCanvas().Box("View", 0, 0, 500, 1000);
        node.Add<Mask>();
        return node.Add(new T { Content = node.AddChild("Content").Band(Anchor.Top, 0, contentHeight) });
    }

    sealed class Numbers : IListSource
    {
        /// <summary>
        /// Bound counts the calls of SetCell from all lists that share this source.
        /// </summary>
        public int Count, Bound;

        public int GetItemCount() => Count;

        public void SetCell(Node cell, int index)
        {
            cell.Name = $"{index}";
            Bound++;
        }
    }
}
