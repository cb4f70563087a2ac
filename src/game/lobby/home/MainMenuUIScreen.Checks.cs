/*
 * Runs the lobby's recurring checks and answers changes of the connection. RunChecks starts a
 * delayed report, offers the headset calibration, queues news and recounts the goals; only with a
 * connection does it go on to the song data. What must outlast a visit lies elsewhere: the
 * purchase flag in Constants, the headset offer in Prefs.
 */
using System.Collections;
using Lyr;
using Lyr.Events;

namespace Quillon;

// What the lobby looks after whenever it shows.
public sealed partial class MainMenuUIScreen
{
    const string bluetoothDelayPlayerPref = "BluetoothDelayTip";

    void RunChecks()
    {
        Run(Report());
        CheckBluetoothStatusAndPlayerPrefs();
        ProgressNews.Queue(Node.Parent!);
        InGameNotificationPopup.GetData(visitCounter.Counter);
        // Dropping the pending call first leaves one recount, two seconds after the latest run,
        // however quickly the runs follow each other.
        CancelCalls(ShowGoals);
        After(2, ShowGoals);
        // Offline the purchase flag stays raised, so a later run with a connection still fetches
        // the new song.
        if (!NetworkUtils.IsConnected) return;

        if (Constants.newsongpurchase)
        {
            // Lowered before the answer comes, so a run in the meantime takes the other branch and
            // does not ask twice.
            Constants.newsongpurchase = false;
            UpdateSongDetails(came =>
            {
                // The player may have left the lobby by the time the answer arrives.
                if (came && ActiveAndEnabled) PopulateSongs();
            });
        }
        else RefreshUserSongProgress();
    }

    /// <summary>Tells server and tutorials of the visit, once nothing covers the lobby any more.</summary>
    IEnumerator Report()
    {
        yield return Wait.Seconds(0.5f);
        // A missing HUD counts as not loading, so the report does not wait for one.
        yield return Wait.Until(() => HUDScreenUI.instance.OrNull() is not { IsLoadingPanelActive: true });
        Constants.CallUserSession(nameof(EventScreen.Lobby), canCallFireBaseEvent: true);
        if (TutorialManager.IsInstatiated) TutorialManager.Instance.Notify("MenuScreen");
    }

    void FetchPowerups() => Constants.CallApi<PowerupsInfoResponse>(new PowerupsInfoRequest(), answer =>
    {
        if (answer.Succeeded) UserStates.Change<PowerupState>(state => state.OnUpdatePowerUpRequest(answer));
    });

    void NetworkConnectionStatusChanged()
    {
        customRecyclableScroll.Refresh();
        if (cardgenerator.State != LobbyMainCardsGenereator.Readiness.Ready) cardgenerator.LoadAgain();
        if (NetworkUtils.IsConnected && songDetail is { songId: { } id } && !APIManager.instance.GetGameplayResponseStatus(id))
            APIManager.instance.SendGameplaysongrequest(id);
    }

    /// <summary>Offers once to measure by how much a wireless headset is late.</summary>
    public void CheckBluetoothStatusAndPlayerPrefs()
    {
        const SequenceOrganizer.SequenceOrder Turn = SequenceOrganizer.SequenceOrder.Bluetooth;
        // These exits leave the preference at 0, so a headset connected later still brings the
        // offer.
        if (!Constants.IsBluetoothHeadsetConnected || !Has(MainMenuScreenType.OptionsPanel)
            || Prefs.GetInt(bluetoothDelayPlayerPref) != 0)
            return;
        SequenceOrganizer.Say(Turn, () =>
        {
            Constants.ShowPopUPError(
                new UIPopUPEvent("ID_LOBBY_HEADSET", "ID_LOBBY_HEADSETTEXT", OpenAudioSyncPanelFromPopup, noEvent: null),
                InfoIconType.Bluetooth);
            // Stored once the popup is asked for, whatever the answer, so a no also ends the
            // offers.
            Prefs.SetInt(bluetoothDelayPlayerPref, 1);
        }, (int)Turn);
    }

    /// <summary>Opens the options at the calibration of the sound.</summary>
    public void OpenAudioSyncPanelFromPopup()
    {
        Constants.mainmenuScreenAudioSyncPanel = true;
        GoToScreen(MainMenuScreenType.OptionsPanel);
    }

    /// <summary>Asks whether an imported song is to go; the callback hears of a yes.</summary>
    public void OpenRemovePanel(Action<bool> callback, string songName) => Constants.ShowPopUPError(
        new UIPopUPEvent("ID_LOBBY_REMOVESONG", songName, () => callback(true), noEvent: null)
        {
            YesDestroys = true,
            Answers = ("ID_FRIENDS_REMOVE", "ID_BUTTON_NO"),
        },
        InfoIconType.fileNotSupported);
}
