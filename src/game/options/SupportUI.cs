namespace Quillon;

/// <summary>The page with all ways to help: questions and answers, mail, website, and the player's own data.</summary>
public sealed class SupportUI : BaseUI
{
    /// <summary>What a landscape page leaves free below the ways, for the one out of the game.</summary>
    public const float Foot = 150;

    public static SupportUI Build(Node page, Node rows)
    {
        Outward("FAQBtn", "question", Candy.Sky, "ID_HELP_QUESTIONS", "ID_HELP_QUESTIONS_DES", Constants.supportUrl);
        string? mail = Constants.supportEmail;
        Outward("SupportMailButton", "envelope", Candy.Mint, "ID_HELP_WRITE", "ID_HELP_WRITE_DES", mail);
        Outward("SupportWebButton", "globe", Candy.Violet, "ID_HELP_WEBSITE", "ID_HELP_WEBSITE_DES", "known");
        Outward("PrivacyPolicyBtn", "shield-check", Candy.Coral, "ID_TERMS_PRIVACY", "ID_HELP_PRIVACY_DES", "known");
        const float Height = 110;
        var deletion = page.Words("DeleteAccount", "ID_HELP_DELETEACCOUNT", TextStyle.Name.In(Palette.Danger));
        deletion.Node.Pressable();
        page.Arranged(() => deletion.Place(Anchor.Bottom, 0, Page.IsWide ? (Foot - Height) / 2 : 80, 640, Height));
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
