/*
 * Fills a dialog card with a song's cover, name, singer and ownership, then opens it. AddTo builds
 * the card with empty texts, and Registerevents puts PopupCreated into the static onpopupClick,
 * through which a song is shown without a reference to the popup. The same card serves one song
 * after another.
 */
using Quillon.UI;

namespace Quillon;

/// <summary>Tells what a song is, and whether the player has it.</summary>
public sealed class PopupUI : BaseUI
{
    /// <summary>Shows a song on the popup that was made last.</summary>
    public static Action<SongDetails>? onpopupClick;

    public SelfClosingDialog SongDetailsPanel = null!;
    public Label songName = null!, songDescription = null!;
    public UITextLocalize ownedText = null!;
    public RawImage songImage = null!;

    SongDetails? song;

    public static PopupUI AddTo(Node parent)
    {
        var panel = SelfClosingDialog.OnCard(parent, "SongDetailsPanel");
        var picture = panel.Card.Column("Picture", 0).Sized(-1, 420).Node.AddChild("Cover").Add(new RawImage { Radius = 48 });
        return panel.Node.Add(new PopupUI
        {
            SongDetailsPanel = panel,
            songImage = picture.Sized(400, 400),
            songName = panel.Card.Text("Name", "", TextStyle.Title.Wrapped),
            songDescription = panel.Card.Text("Singer", "", TextStyle.Body.ForNames),
            ownedText = panel.Card.Words("Owned", "", TextStyle.Name.In(Palette.Mint)),
        });
    }

    public void PopupCreated(SongDetails details)
    {
        // Set before the cover is fetched, because isWanted compares against it: once song B is
        // shown, a cover still loading for A is no longer wanted.
        song = details;
        Assignsongname(details.songName ?? "");
        songDescription.Text = details.singerName ?? "";
        ownedText.Show(details.owned ? "OWNED" : "NOT OWNED");
        songImage.FetchCover(details, ImageResolutionType.DefaultCardArt, isWanted: () => song == details);
        Open();
    }

    public void Assignsongname(string name) => songName.Text = name;

    public override void Open() => SongDetailsPanel.Open();

    public override void Close() => SongDetailsPanel.Close();

    /// <summary>
    /// Assigns rather than adds, so a later popup replaces an earlier one.
    /// </summary>
    protected override void Registerevents() => onpopupClick = PopupCreated;
}
