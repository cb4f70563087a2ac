using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>Where the player changes name and picture, and chooses among the decorations.</summary>
[Screen(MainMenuScreenType.EditProfilePanel, Area = PageArea.Column)]
public sealed partial class EditProfileUIScreen : BaseScreenUI<MainMenuScreenType>
{
    /// <summary>What is to happen once the changes are saved or given up.</summary>
    Action? afterwards;

    bool IsInfoShown => tabs.Current == 0;

    bool HasChanges => IsInfoShown ? editProfile.IsProfileEdited : decorations.IsChangedSelection;

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        switch (button.Node.Name)
        {
            case "CloseBtn": OnBackKeyPressed(); break;
            case "SaveBtn": afterwards = null; Save(); break;
            case "KeepBtn": saveChangesGrp.Close(); Save(); break;
            case "DiscardBtn": Discard(); break;
            case "ProfilePrivacyBtn": privacyGrp.Open(); break;
        }
    }

    /// <summary>Goes back to the screen over which this was opened, after a question if something would be lost.</summary>
    public override void OnBackKeyPressed() => Leave(HUDScreenUI.LeaveScreen);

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
        Leave(() => ShowTab(tab));
    }

    void ShowTab(int tab)
    {
        tabs.Show(tab);
        editProfile.Node.Active = decorations.Node.Active = false;
        (editProfile.Node.Active, decorations.Node.Active) = (tab == 0, tab == 1);
    }

    void Leave(Action way)
    {
        if (isSaving) return;
        if (!HasChanges)
        {
            way();
            return;
        }
        afterwards = way;
        saveChangesGrp.Open();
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
            if (succeeded && ActiveAndEnabled) (afterwards ?? HUDScreenUI.LeaveScreen)();
            afterwards = null;
        }
    }

    void Discard()
    {
        saveChangesGrp.Close();
        var way = afterwards;
        afterwards = null;
        way?.Invoke();
    }

    /// <summary>Nothing here can be changed without the server.</summary>
    void CheckInternet()
    {
        if (!NetworkUtils.IsConnected) Constants.ShowNotAvailable(HUDScreenUI.LeaveScreen);
    }
}
