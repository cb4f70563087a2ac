using Lyr;
using Lyr.Events;
using Quillon.UI;

namespace Quillon;

// The way to the player's own music, and what it costs: the first song nothing, each further one a video.
public sealed partial class MainMenuUIScreen
{
    /// <summary>"True" once the player has let the game read his music, "False" after he has taken that back.</summary>
    const string audioPermission = "audioPermission";

    /// <summary>Set while the next import costs a video.</summary>
    const string hasUploaded = "hasUploaded";

    public static bool ImportCostsVideo => Prefs.Has(hasUploaded);

    /// <summary>A song was imported, so the next one has its price.</summary>
    public static void NoteImport() => Prefs.SetText(hasUploaded, "True");

    /// <summary>Leads to the player's music files, after asking once whether the game may read them.</summary>
    public void CheckAudioPermission()
    {
        bool isGranted = AudioPicker.Instance.checkAudioPermission();
        if (isGranted && Prefs.Has(audioPermission)) Prefs.SetText(audioPermission, "True");
        else if (!isGranted && Prefs.GetText(audioPermission) == "True") Prefs.SetText(audioPermission, "False");

        if (Prefs.GetText(audioPermission) != "True") AskForPermission();
        else if (NetworkUtils.IsConnected) GoToScreen(MainMenuScreenType.OwnMusic);
        else
            Constants.ShowError(
                new UIPopUPEvent("ID_POP_NOINTERNET", "ID_POP_FEATURENOTAVAILABLEOFFLINE"), InfoIconType.NoInternet);
    }

    /// <summary>Pays for the next import with a video.</summary>
    public void WatchADTransaction()
    {
        if (!NetworkUtils.IsConnected)
        {
            Constants.ShowError(
                new UIPopUPEvent("ID_POP_NETWORKERROR", "ID_POP_NETWORKERRORDES1"), InfoIconType.ConnectionError);
            return;
        }
        var request = new UserWatchAdRequest((int)GamePacketType.ValidateWatchAd, nameof(AdType.USERUPLOADSONG), 0, "", "", "", "")
        {
            attributes = [OwnSongs.CountMark],
        };
        Constants.CallApi<UserWatchAdResponse>(request, answer =>
        {
            // However many videos the day has left: this one pays for nothing of the server.
            if (answer.Succeeded) LocalAdInfoManager.ShowRewardVideo(nameof(AdType.USERUPLOADSONG), OnImportVideo);
            else Constants.ShowNetworkError(null, answer);
        });
    }

    void OnImportVideo(statusType status)
    {
        if (status is not (statusType.rewardAdsuccess or statusType.fullscreenAdsuccess or statusType.localAdsuccess)) return;

        // It is paid for until a song has been imported, however often the player looks and goes away again.
        Prefs.Delete(hasUploaded);
        if (Node == null) return;
        customRecyclableScroll.Refresh();
        After(0.1f, CheckAudioPermission);
    }

    void AskForPermission()
    {
        bool wasAsked = Prefs.Has(audioPermission);
        var panel = Template.Build(() => MakePermissionPanel(wasAsked));
        panel.Closed += () => panel.After(1, panel.Node.Destroy);
        panel.Open();
    }

    SelfClosingDialog MakePermissionPanel(bool wasAsked)
    {
        var panel = SelfClosingDialog.OnCard(Node, "permissionPanel");
        panel.Card.Medallion("Medallion", "music-notes", Candy.Sky).OnTheRim();
        panel.Card.Words("Title", "ID_OWN_ADD", TextStyle.Heading.Wrapped);
        panel.Card.Words("Text", wasAsked ? "ID_OWN_ALLOWAGAIN" : "ID_OWN_ALLOW", TextStyle.Body);
        panel.Card.AddChild("Gap").Prefer(height: 0);
        panel.Card.PrimaryButton("askPermissionBtn", wasAsked ? "ID_OWN_OPENFOLDER" : "ID_OWN_CONFIRM").Sized(-1, 168).Reacts(0, () =>
        {
            panel.Close();
            if (wasAsked) AudioPicker.Instance.openSettings();
            else if (AudioPicker.Instance.checkAudioPermission()) PermissionCallBackGranted();
            else PermissionCallBackDenied();
        });
        return panel;
    }

    void PermissionCallBackGranted()
    {
        Prefs.SetText(audioPermission, "True");
        CheckAudioPermission();
    }

    static void PermissionCallBackDenied() => Prefs.SetText(audioPermission, "False");
}
