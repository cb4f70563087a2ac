/*
 * Shows which account the player signed in with and what it earned, then hands over to the reward
 * popup. Queue asks the SequenceOrganizer for a turn, and the lobby shows the panel when that
 * comes. The state is shared through Constants: QLLoginHandler sets ShowLoginPopup and the reward
 * list, and whichever way out finds the flag set clears it. Both ways end in CollectDiamond, which
 * gives the turn back.
 */
using Lyr;
using ProductReward;
using Quillon;

/// <summary>Thanks the player for signing in with an account, over the lobby.</summary>
public sealed class LoginPanel : Component, IBackKeyTarget
{
    public const string TemplatePath = "uiprefabs/HUDScreenPopUPS/LoginPanel";

    const float Vanishing = 0.2f;
    const SequenceOrganizer.SequenceOrder Turn = SequenceOrganizer.SequenceOrder.DiamondsAdded;

    UITextLocalize logindiamondcount = null!, loginInfoText = null!;
    Label network = null!;

    public static Node Build()
    {
        var root = new Node("LoginPanel").Stretch();
        root.Add(new Animator { Chart = Dialogs.Motion });
        var card = root.Dialog();
        card.Medallion("Medallion", "user", Candy.Mint).OnTheRim();
        var network = card.Text("Network", "", TextStyle.Name);
        var gift = card.Row("Gift", 24).Node;
        gift.Icon("Icon", "gift", 110, Palette.Pink);
        var panel = new LoginPanel
        {
            network = network,
            logindiamondcount = gift.Words("Count", "", TextStyle.Score.Sized(120)),
            loginInfoText = card.Words("Info", "", TextStyle.Body),
        };
        card.AddChild("Gap").Prefer(height: 0);
        card.PrimaryButton("OkBtn", "ID_BUTTON_OK").OnClick.AddFixed(panel.OnClickCloseButton);
        // The panel joins the node only now, with its labels set, because OnEnabled writes to
        // them.
        return root.Add(panel).Node;
    }

    /// <summary>Has the lobby show the panel when its turn comes.</summary>
    public static void Queue() => SequenceOrganizer.Initialize?.Invoke(
        Turn, () => HUDScreenUI.instance.OrNull()?.ShowAfterLoginPopup(true), (int)Turn);

    public void UpdateRewardcount(int count) => logindiamondcount.UpdateKeyword("ID_REWARD_ARG", true, count);

    public void UpdateInfo(string key) => loginInfoText.UpdateKeyword(key, true);

    public void UpdateLoginLogo() => network.Text = $"{NameEntryUI.SavedLogin}";

    public void OnBackKeyPressed() => OnClickCloseButton();

    public void OnClickCloseButton()
    {
        Node.Close();
        Node.Destroy(Vanishing);
        if (!Constants.ShowLoginPopup) return;
        // Cleared before the delayed destruction disables the panel, so OnDisabled does not
        // collect as well. A second press in those 0.2 seconds stops at the check above.
        Constants.ShowLoginPopup = false;
        // The list is null when the answer counted rewards but carried no rewardData.
        ProductRewardManager.Instance.ShowProductRewardPopup(
            Constants.SocialLoginProductRewardList ?? [], CollectDiamond, autoCollct: false, callingFromEndEventDialouge: false);
    }

    protected override void OnEnabled()
    {
        // Counts the entries of the list, not their worth: one reward gives 1, a null list 0.
        UpdateRewardcount(Constants.SocialLoginProductRewardList?.Count ?? 0);
        UpdateInfo("ID_LOGINPANEL_DES");
        UpdateLoginLogo();
    }

    // However else the panel goes away, the reward is the player's.
    protected override void OnDisabled()
    {
        if (!Constants.ShowLoginPopup) return;
        Constants.ShowLoginPopup = false;
        CollectDiamond();
    }

    /// <summary>The server has paid already, so the balances only have to be fetched.</summary>
    static void CollectDiamond()
    {
        Constants.SocialLoginProductRewardList = null;
        TopHUD.OnUpdateTopHUD?.Invoke();
        SequenceOrganizer.SequenceComplete?.Invoke(Turn);
    }
}
