using Quillon;

/// <summary>What the groups of a row are, which decides how they look.</summary>
public enum GroupKind { Songs, Genre, Language, Albums, Artist }

/// <summary>An artist, album, language or genre with its songs.</summary>
/// <param name="Place">Counted from 0 in its row; neighbours have different colours.</param>
public sealed record DiscoveryGroup(string Name, string? Poster, GroupKind Kind, int Place, List<SongItem> Songs);

/// <summary>A row of the discovery screen: either songs or groups of songs.</summary>
public sealed record DiscoveryRow(
    string Name, GroupKind Kind, Color Color, List<SongItem> Songs, List<DiscoveryGroup> Groups)
{
    static readonly (string Word, GroupKind Kind)[] Kinds =
    [
        (Constants.artistButtonName, GroupKind.Artist), (Constants.genreButtonName, GroupKind.Genre),
        (Constants.languageButtonName, GroupKind.Language), (Constants.albumButtonName, GroupKind.Albums),
    ];

    /// <summary>
    /// What stands in the row itself; "See all" has the rest. Those played before are the player's first ones, which keep their
    /// places.
    /// </summary>
    public IEnumerable<SongItem> Front => Name.Contains(Constants.recentButtonName)
        ? Songs.TakeLast(MenuGroupSetection.maxsongCounts)
        : Songs.Take(MenuGroupSetection.maxsongCounts);

    /// <summary>
    /// Fills the server's rows. One with a single group has the songs that are tagged with the row's name, or those played
    /// before; one with several has a tile for each. What would be empty is left out.
    /// </summary>
    /// <param name="recent">The songs that the player has played, the newest to him first.</param>
    public static List<DiscoveryRow> Arrange(List<MenuGroup>? menu, List<SongItem> songs, List<SongItem> recent)
    {
        List<DiscoveryRow> rows = [];
        foreach (var group in (menu ?? []).Where(group => group.menuName is not null).OrderBy(group => group.order))
        {
            string name = group.menuName!;
            var color = ColorOf(group.color);
            if (group.groupList is [_])
            {
                var shown = name.Contains(Constants.recentButtonName) ? recent : Tagged(songs, name);
                if (shown.Count > 0) rows.Add(new(name, GroupKind.Songs, color, shown, []));
            }
            else if (GroupsOf(group, songs) is { Count: > 0 } groups)
            {
                rows.Add(new(name, groups[0].Kind, color, [], groups));
            }
        }
        return rows;
    }

    /// <summary>The row's or group's name in the player's language, as far as the text table knows it.</summary>
    public static string Caption(string name)
    {
        string key = name.ToUpperInvariant();
        return Array.Find([$"ID_CATEGORY_{key}", $"ID_LANGUAGE_{key}"],
            id => LocalizationManager.Instance.GetMultiLangText(id) is not null) ?? name;
    }

    static List<DiscoveryGroup> GroupsOf(MenuGroup row, List<SongItem> songs)
    {
        var kind = Array.Find(Kinds, each => row.menuName!.Contains(each.Word, StringComparison.OrdinalIgnoreCase)).Kind;
        if (kind == GroupKind.Songs) return [];
        List<DiscoveryGroup> groups = [];
        foreach (var group in (row.groupList ?? []).Where(group => !string.IsNullOrEmpty(group.groupName))
            .OrderBy(group => group.priorityOrder).DistinctBy(group => group.groupName!.ToLowerInvariant()))
        {
            if (Tagged(songs, group.groupName!) is { Count: > 0 } tagged)
                groups.Add(new(group.groupName!, group.url, kind, groups.Count, tagged));
        }
        return groups;
    }

    static List<SongItem> Tagged(List<SongItem> songs, string tag) => songs.FindAll(song => song.IsOf(tag));

    static Color ColorOf(string? colors) =>
        string.IsNullOrWhiteSpace(colors) ? Palette.Plum : Constants.HexToColor(colors.Split(',')[0].Trim());
}
