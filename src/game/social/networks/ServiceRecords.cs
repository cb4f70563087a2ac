/*
 * Shows the records that an account service holds, either its score boards or the signed-in
 * player's achievements, on a popup sheet. Open builds the page, opens the sheet and then starts
 * Fetch, which shows a spinner until the service answers. The answer decides which one of the
 * list, the empty notice or the failure notice takes the spinner's place. The failure notice has a
 * button that runs Fetch again.
 */
using Quillon;
using Quillon.UI;

namespace PluginManager.Social;

/// <summary>An account service's own page: its boards, or the achievements of the signed-in player.</summary>
sealed class ServiceRecords : Component
{
    const float Height = 1440;

    AccountService service = null!;
    NetworkRecordKind kind;
    SelfClosingDialog sheet = null!;
    ScrollView list = null!;
    Image spinner = null!;
    Empty none = null!, failure = null!;

    public static void Open(AccountService service, NetworkRecordKind kind)
    {
        var page = Template.Build(() =>
        {
            var root = new Node("ServiceRecords");
            root.Add(new Canvas { Order = CanvasOrders.Popup });
            var built = root.Add(new ServiceRecords { service = service, kind = kind });
            built.Build();
            return built;
        });
        page.sheet.Open();
        page.Fetch();
    }

    void Build()
    {
        string title = kind == NetworkRecordKind.Score ? "ID_TAB_LEADERBOARD" : "ID_GOALS_ACHIEVEMENTS";
        sheet = SelfClosingDialog.OnSheet(Node, "Records", title, Height);
        sheet.Closed += () => Node.Destroy(1);
        list = sheet.Card.ScrollList("List").Stretch(top: 186, bottom: 60);
        sheet.FitTo(list);
        spinner = sheet.Card.Spinner("Waiting").Place(Anchor.Centre);
        none = sheet.Card.Empty("None", "trophy", "ID_RECORDS_NONE").Place(Anchor.Centre);
        failure = sheet.Card.Empty("Failure", "plugs", "ID_POP_NETWORKERRORDES1", "ID_ACCOUNTS_AGAIN").Place(Anchor.Centre);
        // Fetch adds rows without clearing old ones. That holds because it is run again only from
        // the failure notice, which appears when no row was added.
        failure.Action!.OnClick.Add(Fetch);
    }

    void Fetch()
    {
        Show(spinner);
        service.FetchRecords(records =>
        {
            // The answer can arrive after the player has closed the sheet and the page is
            // destroyed.
            if (this == null) return;
            string? own = service.Details?.SocialID;
            // Boards keep the records of all owners, achievements only the player's own. Null
            // records stay null here, which tells a failed fetch from an empty result.
            var shown = records?.FindAll(record =>
                record.kind == kind && (kind == NetworkRecordKind.Score || record.owner.id == own));
            Show(shown is null ? failure : shown is [] ? none : list);
            // Places count from 1 within each name and follow the order in which the records came,
            // as nothing is sorted here. Three records of one board get 1, 2 and 3, and the next
            // board starts at 1 again.
            foreach (var board in (shown ?? []).GroupBy(record => record.name))
                foreach (var (place, record) in board.Index()) AddRow(record, place + 1, record.owner.id == own);
        });
    }

    /// <summary>A board's rows name it in small letters; an achievement's row tells how much of it is done.</summary>
    void AddRow(NetworkRecord record, int place, bool isOwn)
    {
        bool isScore = kind == NetworkRecordKind.Score;
        var row = list.Content!.RankRow($"{record.name}{place}");
        // An achievement passes place 0 and no highlight, since its rows are not ranked.
        row.Show(isScore ? place : 0, isScore && isOwn);
        row.Name.Text = isScore ? record.owner.name : record.name;
        row.Detail.Show(isScore ? record.name : record.owner.name);
        row.Score.Text = isScore ? Constants.FormatNumbers(record.value) : $"{record.value} %";
        Lyr.LiveEvents.ImageHelper.SetImage(AccountService.PictureOf(record.owner.id), row.Portrait.Art);
    }

    void Show(Component content)
    {
        // Exactly one of the four is active afterwards, so new content for the sheet must join
        // this array.
        foreach (var each in (Component[])[spinner, none, failure, list]) each.Node.Active = each == content;
    }
}
