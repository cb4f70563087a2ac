/*
 * Lets the player pick or create an account and hands it to the callback given to Open. Open
 * builds the sheet, shows it and fetches the accounts; a pressed row and a newly made account both
 * end in Finish. Every way out, be it a choice, closing or destruction, passes through Choose,
 * which lets only the first answer out. Show switches the middle of the sheet between waiting,
 * failure, no accounts and the list.
 */
using Quillon.UI;

namespace PluginManager.Social;

/// <summary>
/// The sign-in page of an account service: its accounts, and a line for a new one. It always answers once, with null when the
/// player leaves it or the scene ends.
/// </summary>
sealed class AccountChooser : Component
{
    const float Height = 1240, RowHeight = 148;
    const int LongestName = 20;

    AccountService service = null!;
    Action<NetworkAccount?>? chosen;
    SelfClosingDialog sheet = null!;
    ScrollView list = null!;
    Image spinner = null!;
    Empty failure = null!, none = null!;
    TextInput owner = null!;
    Button open = null!;

    public static void Open(AccountService service, Action<NetworkAccount?> chosen)
    {
        var chooser = Template.Build(() =>
        {
            var root = new Node("AccountChooser");
            root.Add(new Canvas { Order = CanvasOrders.Popup });
            var built = root.Add(new AccountChooser { service = service, chosen = chosen });
            built.Build();
            return built;
        });
        chooser.sheet.Open();
        chooser.owner.Focus();
        chooser.Fetch();
    }

    /// <summary>
    /// Answers for a chooser that goes without its sheet being closed; after an earlier answer this
    /// does nothing.
    /// </summary>
    protected override void OnDestroyed() => Choose(null);

    void Build()
    {
        sheet = SelfClosingDialog.OnSheet(Node, "Accounts", "", Height);
        sheet.Head!.Title.Show("ID_ACCOUNTS_CHOOSE", service.Title);
        sheet.Closed += () =>
        {
            // After Finish the answer is already out, so this null counts only when the player
            // closes the sheet without a choice.
            Choose(null);
            Node.Destroy(1);
        };
        list = sheet.Card.ScrollList("List").Stretch(top: 186, bottom: 250);
        sheet.FitTo(list);
        spinner = sheet.Card.Spinner("Waiting").Place(Anchor.Centre, 0, 40);
        failure = sheet.Card.Empty("Failure", "plugs", "ID_POP_NETWORKERRORDES1", "ID_ACCOUNTS_AGAIN");
        failure.Place(Anchor.Centre, 0, 40);
        failure.Action!.OnClick.Add(Fetch);
        none = sheet.Card.Empty("None", "users", "ID_ACCOUNTS_NONE").Place(Anchor.Centre, 0, 40);

        owner = sheet.Card.Field("Owner", "ID_ACCOUNTS_NEW", LongestName, "user-plus").Place(Anchor.BottomLeft, 40, 84, 680, 120);
        open = sheet.Card.SecondaryButton("OpenAccount", "ID_ACCOUNTS_ADD").Place(Anchor.BottomRight, -40, 78, 290, 132);
        owner.Submits = open;
        // The field starts empty and its change event has not been raised yet, so the button is
        // shut by hand here.
        open.Interactable = false;
        owner.OnValueChanged.Add(text => open.Interactable = !string.IsNullOrWhiteSpace(text));
        open.OnClick.Add(OpenNew);
    }

    void Fetch()
    {
        Show(spinner);
        service.FetchAccounts(accounts =>
        {
            // The service may answer after the sheet was closed and destroyed.
            if (this == null) return;
            // Null means that the service did not answer and brings the notice with the retry
            // button; an empty list is a valid answer with its own notice.
            Show(accounts is null ? failure : accounts is [] ? none : list);
            foreach (var account in accounts ?? []) AddRow(account);
        });
    }

    void AddRow(NetworkAccount account)
    {
        var row = list.Content!.Plate($"Account{account.id}").Place(Anchor.Centre, 0, 0, 1000, RowHeight).Node;
        var portrait = row.Portrait("Portrait", 104).Place(Anchor.Left, 28);
        Lyr.LiveEvents.ImageHelper.SetImage(AccountService.PictureOf(account.id), portrait.Art);
        row.Text("Name", account.name, TextStyle.Name.Left).Stretch(164, 24, 40, 66);
        row.Text("Mail", account.email, TextStyle.Small.Left).Stretch(164, 84, 40, 26);
        row.PivotAt(Anchor.Centre).Pressable().OnClick.Add(() => Finish(account));
    }

    void OpenNew()
    {
        open.Wait();
        // The new account counts as chosen at once, without a second press in the list. Null, for
        // a refusal or no answer, shows the same failure notice as a failed fetch.
        service.OpenAccount(owner.Text, account =>
        {
            if (this == null) return;
            open.Wait(false);
            if (account is not null) Finish(account);
            else Show(failure);
        });
    }

    void Finish(NetworkAccount account)
    {
        // Must come before Close, whose Closed handler calls Choose(null) and would otherwise
        // report that the player had left.
        Choose(account);
        sheet.Close();
    }

    void Choose(NetworkAccount? account)
    {
        var answer = chosen;
        // Cleared before the call, so that a callback which closes or destroys the chooser finds
        // nothing left to answer.
        chosen = null;
        answer?.Invoke(account);
    }

    void Show(Component content)
    {
        // The field and button for a new account are not among the four, so they remain in view
        // whichever is shown.
        foreach (var each in (Component[])[spinner, failure, none, list]) each.Node.Active = each == content;
    }
}
