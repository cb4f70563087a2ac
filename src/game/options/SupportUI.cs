namespace Quillon;

/// <summary>The page with all ways to help: questions and answers, mail, website, and the player's own data.</summary>
public sealed class SupportUI : BaseUI
{
    const float DeletionHeight = 110;

    /// <summary>Wider lines would end far from their arrows.</summary>
    const float MostAnswers = 1900;

    /// <summary>How wide the cards of a landscape page are, at the left and at the right of the answers.</summary>
    static float Questions => Math.Max(0.72f * Ways, Page.Room - Ways - 2 * OptionWall.Gap - MostAnswers);

    static float Ways => 0.29f * Page.Room;

    public static SupportUI Build(Node page, ScrollView ways)
    {
        var rows = ways.Content!;
        string? mail = Constants.supportEmail;
        Outward("SupportMailButton", "envelope", Candy.Mint, "ID_HELP_WRITE", "ID_HELP_WRITE_DES", mail);
        Outward("SupportWebButton", "globe", Candy.Violet, "ID_HELP_WEBSITE", "ID_HELP_WEBSITE_DES", "known");
        Outward("PrivacyPolicyBtn", "shield-check", Candy.Coral, "ID_TERMS_PRIVACY", "ID_HELP_PRIVACY_DES", "known");
        Outward("FAQBtn", "question", Candy.Sky, "ID_HELP_QUESTIONS", "ID_HELP_QUESTIONS_DES", Constants.supportUrl);
        var answers = Answers.Build(rows);
        var plate = rows.Plate("DeletionPlate", Picture.Round).OnlyWide();
        var deletion = rows.Words("DeleteAccount", "ID_HELP_DELETEACCOUNT", TextStyle.Name.In(Palette.Danger))
            .Sized(-1, DeletionHeight);
        deletion.Node.Pressable();
        ways.AsWall((cards, room) =>
        {
            Fill(cards, room);
            answers.Stretch(Questions + OptionWall.Gap, 0, Ways + OptionWall.Gap);
            foreach (var part in (Component[])[plate, deletion]) part.Place(Anchor.BottomRight, 0, 0, Ways, DeletionHeight);
        })[^1].AddRoad();
        return page.Add<SupportUI>();

        void Outward(string name, string icon, Candy candy, string title, string detail, string? address)
        {
            var row = rows.Way(name, icon, candy, title, detail);
            row.Arrow.Sprite = Icon.Named("arrow-right");
            row.Arrow.Node.PivotAt(Anchor.Centre).LocalAngles = new Vector3(0, 0, 45);
            row.Dull(string.IsNullOrEmpty(address));
        }
    }

    /// <summary>The questions are a picture beside their answers. The other ways stand one below the other.</summary>
    static void Fill(OptionCard[] cards, Vector2 room)
    {
        var high = new Vector2(Questions, room.Y);
        cards[^1].PutAt(0, 0, high).ShowAsCard(high);
        var low = new Vector2(Ways, Tiles.WidthOf(cards.Length - 1, room.Y - DeletionHeight - 2 * OptionWall.Gap, OptionWall.Gap));
        foreach (var (i, card) in cards[..^1].Index())
            card.PutAt(room.X - Ways, i * (low.Y + OptionWall.Gap), low).ShowAsCard(low, i);
    }

    public override void Open() => Node.Active = true;

    public override void Close() => Node.Active = false;
}
