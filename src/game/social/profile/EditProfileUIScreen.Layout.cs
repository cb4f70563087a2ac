/*
 * Builds the screen for editing the profile: two tabs over one shared save button, and the dialogs
 * for unsaved changes and privacy. The form comes before the decorations, which are handed its
 * player portrait. Clicks arrive in OnClick by node name, so the names given here are part of the
 * control flow; a chosen tab goes to ToggleInfoDeco, which asks first if changes would be lost.
 */
using Quillon.UI;

namespace Quillon;

public sealed partial class EditProfileUIScreen
{
    /// <summary>
    /// The tabs are 76 high and end at 252, which leaves 24 above the page.
    /// </summary>
    const float TabsTop = 176, PageTop = 276, SaveGap = 36, FadeHeight = 48;

    TabStrip tabs = null!;
    EditProfileInfo editProfile = null!;
    DecoUI decorations = null!;
    Button saveBtn = null!;
    SelfClosingDialog saveChangesGrp = null!, privacyGrp = null!;
    /// <summary>
    /// Set by Save until its answer comes. Meanwhile LetGo just remembers the way out, and OnStep
    /// leaves the save button alone.
    /// </summary>
    bool isSaving;

    public override void Build()
    {
        Node.Backdrop();
        Node.ScreenHead("Head", "ID_EDITPROFILE_TITLE").BackButton("CloseBtn");
        var form = Node.AddChild("Form");
        float height = 982 + (AccountLink.IsOpen ? LinkOffer.Height : 0);
        var picture = Node.PictureBeside(form, height, TabsTop, SaveGap).In(Candy.Dusk);
        tabs = form.Chips("Tabs").Band(Anchor.Top, -TabsTop, 76);
        tabs.Chip("InfoBtn", "ID_EDITPROFILE_INFO");
        tabs.Chip("DecoBtn", "ID_EDITPROFILE_DECO");
        tabs.Chosen += ToggleInfoDeco;

        editProfile = EditProfileInfo.AddTo(form, Node, "Info", picture);
        decorations = DecoUI.AddTo(form, "Decorations", picture, editProfile.Player).Hidden();
        var veil = form.FootVeil("Veil");
        saveBtn = form.PrimaryButton("SaveBtn", "ID_EDITPROFILE_SAVE");
        form.Arranged(() =>
        {
            // A landscape window shows the form larger.
            float saveHeight = Page.IsWide ? 116 : 160, foot = saveHeight + 2 * SaveGap;
            foreach (var tab in (Component[])[editProfile, decorations]) tab.Stretch(top: PageTop, bottom: foot);
            // The veil reaches 48 above the page's lower edge: upright, foot is 232 and the veil
            // covers 136 to 280.
            veil.Band(Anchor.Bottom, foot - 2 * FadeHeight, 3 * FadeHeight);
            saveBtn.Band(Anchor.Bottom, SaveGap, saveHeight, Page.IsWide ? Places.Margin : 200);
        });

        saveChangesGrp = SelfClosingDialog.OnCard(Node, "Unsaved");
        saveChangesGrp.Card.Medallion("Medallion", "pencil-simple", Candy.Violet).OnTheRim();
        saveChangesGrp.Card.Words("Question", "ID_EDITPROFILE_UNSAVED", TextStyle.Heading.Wrapped);
        saveChangesGrp.Card.PrimaryButton("KeepBtn", "ID_EDITPROFILE_SAVE");
        saveChangesGrp.Card.SecondaryButton("DiscardBtn", "ID_EDITPROFILE_DISCARD");

        privacyGrp = SelfClosingDialog.OnCard(Node, "Privacy");
        privacyGrp.Card.Medallion("Medallion", "shield-check", Candy.Mint).OnTheRim();
        privacyGrp.Card.Words("Title", "ID_EDITPROFILE_WHOSEES", TextStyle.Heading.Wrapped);
        privacyGrp.Card.Words("Text", "ID_EDITPROFILE_PRIVACY", TextStyle.Body);
        LegalPages.AddLinks(privacyGrp.Card).Sized(-1, 72);
        privacyGrp.Card.PrimaryButton("PrivacyOk", "ID_BUTTON_OK").OnClick.AddFixed(privacyGrp.Close);
    }
}
