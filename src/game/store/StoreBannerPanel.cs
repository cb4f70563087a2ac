/*
 * Lays out the store's banners in a row and lets it scroll from card to card. Register builds the
 * template: a window wider than the panel, the row inside it, and a Strip that moves the row.
 * Arrange gives all cards one width, and Strip relies on that when it turns a position into a
 * card's number.
 */
using Quillon.UI;

/// <summary>The offers of the moment, above all else: one across the page, or several that scroll sideways.</summary>
public sealed class StoreBannerPanel : StoreTypePanel
{
    public const float Height = 352;

    public static readonly Vector2 Size = new(1080 - 2 * Places.Margin, Height);

    const float Gap = 24, Peek = 90;

    Node row = null!;

    public static void Register() => Content.RegisterTemplate(StoreItem.PathOf(ProductInfo.Banners), () =>
    {
        var panel = new Node("Banners").Place(Anchor.Centre, 0, 0, Size.X, Size.Y).Prefer(height: Size.Y).Across();
        var window = panel.AddChild("Window").Stretch(-Places.Margin, -24, -Places.Margin, -24);
        window.Add<PointerArea>();
        var row = window.Row("Content", Gap, Anchor.Left).Place(Anchor.Left, 0, 0, 0, Size.Y);
        // The window reaches past the panel by the same margin, so the first card still starts in
        // line with the panel.
        row.Padding = new Insets(Places.Margin, 0);
        row.Node.Add(new FitToContent { Width = true, Height = false });
        window.Add(new Strip { Content = row.Node, Inertia = false });
        var banners = panel.Add(new StoreBannerPanel { row = row.Node });
        return panel.Arranged(banners.Arrange);
    });

    public override Node getContentPanel() => row;

    /// <summary>
    /// They fill the line, or share the edges of the shelves below. Of more than fit, the next one looks in at the window's edge.
    /// </summary>
    public override void Arrange()
    {
        // An empty row counts as one offer, which keeps the width defined.
        int offers = Math.Max(1, row.ChildCount);
        float gap = Page.IsWide ? StoreRedesignUI.ShelfGap : Gap;
        float width = Math.Max(Page.Row(Room, gap), Tiles.WidthOf(offers, Room, gap));
        // Only here do cards give up 90 units; a lone offer keeps its full width.
        if (!Page.IsWide && offers > 1) width -= Peek;
        row.Get<RowLayout>()!.Spacing = gap;
        foreach (var card in row.Children) card.Prefer(width, Size.Y);
    }

    /// <summary>A flick leads to the next offer.</summary>
    sealed class Strip : CardScroll
    {
        const float Flick = 70;

        float grabbedAt;

        float Place => Content!.Rect.AnchoredPosition.X;

        /// <summary>
        /// Needs at least one card. The first speaks for all, as Arrange makes them equally wide.
        /// </summary>
        float Pitch => Content!.Child(0).Rect.Width + Content.Get<RowLayout>()!.Spacing;

        public override void OnPrepareDrag(PointerEvent pointer)
        {
            base.OnPrepareDrag(pointer);
            // A glide still running would pull against the finger.
            Tween.KillAll(Content!);
            grabbedAt = Place;
        }

        public override void OnEndDrag(PointerEvent pointer)
        {
            base.OnEndDrag(pointer);
            float moved = Place - grabbedAt;
            // Moved by -120, the row goes one card on; by 50, it returns to where it was grabbed.
            GoOn(MathF.Abs(moved) > Flick ? -Math.Sign(moved) : 0, from: grabbedAt);
        }

        protected override void GoOn(int way) => GoOn(way, from: Place);

        void GoOn(int way, float from)
        {
            // With a pitch of 900 and a start at -900, a step on gives 2, so 1800; if farthest is
            // 1500, the row stops at -1500.
            float next = MathF.Round(-from / Pitch) + way, farthest = Math.Max(0, Content!.Rect.Width - Node.Rect.Width);
            Tween.KillAll(Content);
            Content.Rect.MoveTo(Axis.X, -Math.Clamp(next * Pitch, 0, farthest), 0.25f);
        }
    }
}
