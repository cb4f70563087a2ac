using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>Where the player changes name and picture, and chooses among the decorations.</summary>
[Screen(MainMenuScreenType.EditProfilePanel)]
public sealed partial class EditProfileUIScreen : BaseScreenUI<MainMenuScreenType>
{
    /// <summary>Where the player goes once the changes are saved or given up.</summary>
    Action afterwards = null!;

    bool IsInfoShown => tabs.Current == 0;

    bool HasChanges => IsInfoShown ? editProfile.IsProfileEdited : decorations.IsChangedSelection;

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        switch (button.Node.Name)
        {
            case "CloseBtn": OnBackKeyPressed(); break;
            case "SaveBtn": afterwards = OnBackKeyPressed; Save(); break;
            case "KeepBtn": saveChangesGrp.Close(); Save(); break;
            case "DiscardBtn": saveChangesGrp.Close(); GoOn(afterwards); break;
            case "ProfilePrivacyBtn": privacyGrp.Open(); break;
        }
    }

    public override void LetGo(Action way)
    {
        if (!isSaving && !HasChanges)
        {
            way();
            return;
        }
        afterwards = way;
        if (!isSaving) saveChangesGrp.Open();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        NetworkUtils.NetworkConnectionStatus += CheckInternet;
        Constants.CallApi(new UserSessionRequest(EventScreen.EditUserProfile));
        ShowTab(0);
    }

    protected override void OnDisabled() => NetworkUtils.NetworkConnectionStatus -= CheckInternet;

    protected override void OnStep()
    {
        base.OnStep();
        if (!isSaving) saveBtn.Interactable = HasChanges && (!IsInfoShown || editProfile.IsValid);
    }

    /// <summary>The strip has marked the new tab already; it goes back while there is a question.</summary>
    void ToggleInfoDeco(int tab)
    {
        tabs.Show(1 - tab);
        LetGo(() => ShowTab(tab));
    }

    void ShowTab(int tab)
    {
        tabs.Show(tab);
        editProfile.Node.Active = decorations.Node.Active = false;
        (editProfile.Node.Active, decorations.Node.Active) = (tab == 0, tab == 1);
        (tab == 0 ? editProfile.Node : decorations.Node).Get<ScrollView>()!.ScrollToTop();
    }

    void Save()
    {
        if (isSaving || IsInfoShown && !editProfile.IsValid) return;
        isSaving = true;
        saveBtn.Wait();
        if (IsInfoShown) editProfile.UpdatePlayerDetails(End);
        else decorations.OnSave(End);

        void End(bool succeeded)
        {
            if (this == null) return;
            isSaving = false;
            saveBtn.Wait(false);
            if (succeeded) GoOn(afterwards);
        }
    }

    void GoOn(Action way)
    {
        // Shown anew, the page has what is stored, and so nothing more to lose.
        ShowTab(tabs.Current);
        way();
    }

    /// <summary>Nothing here can be changed without the server.</summary>
    void CheckInternet()
    {
        if (!NetworkUtils.IsConnected) Constants.ShowNotAvailable(() => GoOn(OnBackKeyPressed));
    }
}
