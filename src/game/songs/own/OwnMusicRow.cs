/*
 * Builds one lobby row with two alternative buttons at its right, of which one is active after
 * each refresh. AddTo creates the parts and hands them to the component, OnWake connects the
 * presses, and Show picks the button and fits the texts beside it.
 */
namespace Quillon;

/// <summary>Leads from the lobby's list to the player's music files, and says what the next song of them costs.</summary>
public sealed class OwnMusicRow : Component
{
    static readonly ShapeFill Ground = ShapeFill.Vertical(Color.Hex(0xFF7FB0), Color.Hex(0x8A45F0));

    const float VideoWidth = 320;

    /// <summary>
    /// Set by AddTo before the component joins its node; Show and OnWake use them without a null
    /// check.
    /// </summary>
    Button whole = null!, import = null!, importForVideo = null!;
    Captioned look = null!;

    public static OwnMusicRow AddTo(Node parent)
    {
        var row = parent.ListRow("OwnMusic", "ID_OWN_ADD", "ID_OWN_ADDTEXT");
        (row.Art.Texture, row.Art.Fill) = (Texture.White, Ground);
        row.Art.Node.Icon("Notes", "music-notes", 72);
        row.Node.Add(new Lyr.TutorialTarget("lobby-own-music"));
        return row.Node.Add(new OwnMusicRow
        {
            whole = row.Node.PivotAt(Anchor.Centre).Pressable(),
            look = row,
            import = row.RowButton("UploadBtn", Candy.Violet, null, "plus"),
            importForVideo = row.Node.CandyButton("UploadAdBtn", Candy.Violet, "ID_WATCH_AD", "film-slate", TextStyle.Button.Sized(34))
                .Place(Anchor.Right, -30, -6, VideoWidth, 112),
        });
    }

    /// <summary>
    /// Price and connection are read only here, so a change of either needs another call.
    /// </summary>
    public void Show()
    {
        bool costsVideo = MainMenuUIScreen.ImportCostsVideo;
        importForVideo.Node.Active = costsVideo && NetworkUtils.IsConnected;
        import.Node.Active = !importForVideo.Node.Active;
        // The video button takes 320 plus its inset of 30, so 370 leaves the texts a gap of 20.
        float end = importForVideo.Node.Active ? VideoWidth + 50 : 236;
        look.Title.Stretch(192, 36, end, 88);
        look.Detail.Stretch(192, 98, end, 46);

        // Off line it only says that this works online, but the price is the same.
        import.Node.Get<ButtonBody>()!.Icon!.Sprite = Icon.Named(costsVideo ? "film-slate" : "plus");
    }

    protected override void OnWake()
    {
        // A press anywhere on the row goes to the button that Show left active, so both take the
        // same path.
        whole.Reacts(-1, () => (import.Node.Active ? import : importForVideo).Press());
        import.Reacts(-1, () => MainMenuUIScreen.instance!.CheckAudioPermission());
        importForVideo.Reacts(-1, () => MainMenuUIScreen.instance!.WatchADTransaction());
    }
}
