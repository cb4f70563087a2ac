namespace Quillon;

/// <summary>The page with all ways to help: questions and answers, mail, website, and the player's own data.</summary>
public sealed class SupportUI : BaseUI
{
    public static SupportUI Build(Node page, Node rows)
    {
        Outward("FAQBtn", "question", Candy.Sky, "ID_HELP_QUESTIONS", "ID_HELP_QUESTIONS_DES", Constants.supportUrl);
        string? mail = Constants.supportEmail;
        Outward("SupportMailButton", "envelope", Candy.Mint, "ID_HELP_WRITE", "ID_HELP_WRITE_DES", mail);
        Outward("SupportWebButton", "globe", Candy.Violet, "ID_HELP_WEBSITE", "ID_HELP_WEBSITE_DES", "known");
        Outward("PrivacyPolicyBtn", "shield-check", Candy.Coral, "ID_TERMS_PRIVACY", "ID_HELP_PRIVACY_DES", "known");
        var deletion = page.Plate("DeleteAccount");
        deletion.Node.Words("Caption", "ID_HELP_DELETEACCOUNT", TextStyle.Name.In(Palette.Danger)).Stretch(30, 0, 30);
        deletion.Node.Pressable();
        page.Arranged(() =>
        {
            // Beside the title, where a portrait page has no room.
            deletion.Enabled = Page.IsWide;
            if (Page.IsWide) deletion.Place(Anchor.TopRight, -Places.Margin, -42, 640, 108);
            else deletion.Place(Anchor.Bottom, 0, 80, 700, 110);
        });
        return page.Add<SupportUI>();

        void Outward(string name, string icon, Candy candy, string title, string detail, string? address)
        {
            var row = rows.Way(name, icon, candy, title, detail);
            row.Arrow.Sprite = Icon.Named("arrow-right");
            row.Arrow.Node.PivotAt(Anchor.Centre).LocalAngles = new Vector3(0, 0, 45);
            row.Dull(string.IsNullOrEmpty(address));
        }
    }

    public override void Open() => Node.Active = true;

    public override void Close() => Node.Active = false;
}
