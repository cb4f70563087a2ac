using Quillon;

/// <summary>A row of discovery with its title, and with the first of its songs or tiles.</summary>
public sealed class MenuGroupSetection : Component
{
    /// <summary>The most cards or tiles in a row; the rest stands behind "See all".</summary>
    public const int maxsongCounts = 10;

    /// <summary>A landscape window has room for larger ones, and a very wide one for still larger ones.</summary>
    public static float Scale => Page.IsWide ? Math.Clamp(Page.Room / 2600, 1.25f, 1.5f) : 1;

    SideList list = null!;

    public static MenuGroupSetection AddTo(Node parent, DiscoveryRow row, ArtistPanel artistPanel, Action seeAll) =>
        Template.Build(() => Build(parent, row, artistPanel, seeAll));

    public void ShowFirst()
    {
        list.View.StopMoving();
        list.View.HorizontalPosition = 0;
    }

    static MenuGroupSetection Build(Node parent, DiscoveryRow row, ArtistPanel artistPanel, Action seeAll)
    {
        bool hasSongs = row.Kind == GroupKind.Songs;
        float height = hasSongs ? RecentSongButton.Height : GroupButton.HeightOf(row.Kind);
        var list = parent.SideList(row.Name, DiscoveryRow.Caption(row.Name), height, "ID_SEEALL");
        float head = list.Node.Rect.Height - height;
        bool hasCovers = row.Kind is GroupKind.Songs or GroupKind.Albums;
        var light = list.Title.Node.Parent!.Box("Light", Color.White, 0);
        light.Fill = ShapeFill.Radial(new(0.5f), new(0.5f), [row.Color.WithAlpha(0.3f), row.Color.WithAlpha(0)]);
        light.Node.IgnoreLayout().MoveToBack();
        foreach (var song in row.Front) RecentSongButton.AddTo(list.Content).Setdetails(song);
        foreach (var group in row.Groups.Take(maxsongCounts))
        {
            var tile = GroupButton.AddTo(list.Content, row.Kind);
            tile.SetDetails(group, artistPanel);

            // Without a picture of a certain shape, a few of them can fill the line.
            if (tile.Face is not null) tile.Flex().Node.Get<LayoutHint>()!.MinWidth = tile.Node.Rect.Width;
        }
        list.Node.Arranged(() =>
        {
            float scale = Scale, room = hasCovers ? height + Cover.Growth : height;
            list.Content.LocalScale = new Vector3(scale);
            list.Content.Get<RowLayout>()!.Padding = new Insets(Places.Margin / scale, 0);
            list.Content.GetOrAdd<LayoutHint>().MinWidth = Page.IsWide ? Page.Area.Width / scale : 0;
            list.View.Band(Anchor.Bottom, 0, scale * room, -Places.Margin);
            list.Sized(-1, head + scale * room);

            // A few of them can fill the line.
            float place = Page.IsWide ? Tiles.WidthOf(list.Content.ChildCount, Page.Room / scale) : 0;
            foreach (var cover in list.Content.AllInChildren<Cover>()) cover.Fill(place, room);

            // It may end beyond the window's edge, but the tabs would cut it.
            if (Page.IsWide) light.Place(Anchor.Left, -Places.Margin, 0, 380, 130);
            else light.Place(Anchor.Left, -Places.Margin - 217, 0, 744, 130);
        });
        list.SeeAll!.Reacts(-1, seeAll);

        return list.Node.Add(new MenuGroupSetection { list = list });
    }
}
