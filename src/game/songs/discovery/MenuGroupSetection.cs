using Quillon;

/// <summary>A row of discovery with its title, and with the first of its songs or tiles.</summary>
public sealed class MenuGroupSetection : Component
{
    /// <summary>The most cards or tiles in a row; the rest stands behind "See all".</summary>
    public const int maxsongCounts = 10;

    /// <summary>A landscape window has room for larger ones.</summary>
    public static float Scale => Page.IsWide ? 1.25f : 1;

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
        list.Node.Arranged(() =>
        {
            float scale = Scale;
            list.Content.LocalScale = new Vector3(scale);
            list.Content.Get<RowLayout>()!.Padding = new Insets(Places.Margin / scale, 0);
            list.View.Band(Anchor.Bottom, 0, scale * height, -Places.Margin);
            list.Sized(-1, head + scale * height);
        });
        list.SeeAll!.Reacts(-1, seeAll);

        var light = list.Title.Node.Parent!.Box("Light", Color.White, 0).Place(Anchor.Left, -Places.Margin - 217, 0, 744, 130);
        light.Fill = ShapeFill.Radial(new(0.5f), new(0.5f), [row.Color.WithAlpha(0.3f), row.Color.WithAlpha(0)]);
        light.Node.IgnoreLayout().MoveToBack();

        foreach (var song in row.Songs.Take(maxsongCounts)) RecentSongButton.AddTo(list.Content).Setdetails(song);
        foreach (var group in row.Groups.Take(maxsongCounts))
            GroupButton.AddTo(list.Content, row.Kind).SetDetails(group, artistPanel);
        return list.Node.Add(new MenuGroupSetection { list = list });
    }
}
