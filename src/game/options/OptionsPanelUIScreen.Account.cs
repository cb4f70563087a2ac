using System.Collections;
using Lyr;
using Lyr.Events;
using Lyr.GameEvents;
using Quillon;
using Quillon.AppEvents;

// Deleting the account, and quitting.
public sealed partial class OptionsPanelUIScreen
{
    const float deleteAccDelay = 0.2f, ConfirmationDelay = 0.1f;

    /// <summary>Seconds that the report of leaving has to get on its way.</summary>
    const float QuitDelay = 0.5f;

    /// <summary>The player has been told that the account is gone, and the device's part of it is still there.</summary>
    bool isDeletePopUpActive;

    // Who switches to something else then does not come back to press OK.
    protected override void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus && isDeletePopUpActive) DeleatingAcc();
    }

    void AskToDelete()
    {
        Constants.ShowPopUPError(new UIPopUPEvent("Id_Pop_DeleteAccount", "Id_Pop_WanttoDelete", Delete, noEvent: null)
        {
            YesDestroys = true,
            messageParam = [UserStates.Read<UserProfileState>().userName],
        }, InfoIconType.LeaveGame);
    }

    /// <summary>A guest has nothing at the server that he could ever reach again, so only the device forgets him.</summary>
    void Delete()
    {
        if (Constants.socialId == "")
        {
            Tell(Confirm);
            return;
        }
        Utils.EventAsync(new LoadingScreen(true));
        Constants.CallApi<DeleteAccountResponse>(new DeleteAccountRequest { socialId = Constants.socialId }, answer =>
        {
            Utils.EventAsync(new LoadingScreen(false));
            if (answer.SucceededOnline) Tell(Confirm);
            else if (answer is { IsOffline: false }) Tell(() => Constants.ShowError(answer, null));
            else Tell(() => Constants.ShowNetworkError(null));
        });
    }

    /// <summary>The question may still be vanishing, and a popup that is asked for meanwhile would be dropped.</summary>
    static void Tell(Action popup)
    {
        Utils.EventAsync(new StartCoroutineEvent(WhenFree()));

        IEnumerator WhenFree()
        {
            yield return Wait.Seconds(ConfirmationDelay);
            yield return Wait.Until(() => MenuScreenUIController.instance is not { } screens || !screens.IsPopupActive());
            popup();
        }
    }

    void Confirm()
    {
        isDeletePopUpActive = true;

        // However the game ends now.
        AccountDeletion.Begin();
        Constants.ShowNotAccountDelete(DeleatingAcc, "ID_POP_DELETEACCOUNT_SUCCESSFUL");
    }

    void DeleatingAcc()
    {
        if (!isDeletePopUpActive) return;
        isDeletePopUpActive = false;

        // Not a call of this screen: without the focus its time stands still, and the wipe takes the scene away.
        Calls.After(deleteAccDelay, () =>
        {
            Constants.ClearAllAccountData();
            Engine.Quit();
        }, realTime: true);
    }

    void AskToQuit() => Constants.ShowPopUPError(
        new UIPopUPEvent("Id_Pop_LeaveGame", "Id_Pop_Wanttoleave", QuitGame, () => APIManager.Onreconnect?.Invoke()),
        InfoIconType.LeaveGame);

    static void QuitGame()
    {
        Constants.CallApi(new QuitGameRequest());
        Engine.QuitAfter(QuitDelay);
    }
}
