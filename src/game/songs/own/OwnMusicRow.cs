namespace Quillon;

/// <summary>Leads from the lobby's list to the player's music files, and says what the next song of them costs.</summary>
public sealed class OwnMusicRow : Component
{
    static readonly ShapeFill Ground = ShapeFill.Vertical(Color.Hex(0xFF7FB0), Color.Hex(0x8A45F0));

    Button whole = null!, import = null!, importForVideo = null!;

    public static OwnMusicRow AddTo(Node parent)
    {
        var row = parent.ListRow("OwnMusic", "ID_OWN_ADD", "ID_OWN_ADDTEXT");
        (row.Art.Texture, row.Art.Fill) = (Texture.White, Ground);
        row.Art.Node.Icon("Notes", "music-notes", 72);
        row.Node.Add(new Lyr.TutorialTarget("lobby-own-music"));
        return row.Node.Add(new OwnMusicRow
        {
            whole = row.Node.PivotAt(Anchor.Centre).Pressable(),
            import = row.RowButton("UploadBtn", Candy.Violet, null, "plus"),
            importForVideo = row.RowButton("UploadAdBtn", Candy.Violet, null, "film-slate"),
        });
    }

    public void Show()
    {
        bool costsVideo = MainMenuUIScreen.ImportCostsVideo;
        importForVideo.Node.Active = costsVideo && NetworkUtils.IsConnected;
        import.Node.Active = !importForVideo.Node.Active;

        // Off line it only says that this works online, but the price is the same.
        import.Node.Get<ButtonBody>()!.Icon!.Sprite = Icon.Named(costsVideo ? "film-slate" : "plus");
    }

    protected override void OnWake()
    {
        whole.Reacts(-1, () => (import.Node.Active ? import : importForVideo).Press());
        import.Reacts(-1, () => MainMenuUIScreen.instance!.CheckAudioPermission());
        importForVideo.Reacts(-1, () => MainMenuUIScreen.instance!.WatchADTransaction());
    }
}
