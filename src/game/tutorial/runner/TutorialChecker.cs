using System.Collections;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// Shows the first tip that waits, whenever <see cref="CheckTutorialEvent"/> asks for one. Its table comes from the content
/// host, so that tips can change without a new game, or else from the game itself.
/// </summary>
public sealed class TutorialChecker : Component
{
    const int Waits = 1, Shown = 2;
    const string rootTutorialPath = "GameContent/TutorialDetails/", HostPath = "/Games/Quillon/v1/Tutorial/TutorialSequence/";

    Routine? check;

    /// <summary>The coins are explained first, and nothing else is being told.</summary>
    static bool IsLobbyFree => Constants.IsMainMenuLoaded && Constants.CanShowCoinTip != 0 && !Lyr.TutorialManager.IsRunning
        && HUDScreenUI.instance.OrNull() is not { IsLoadingPanelActive: true }
        && SequenceOrganizer.GetCurrentSequence() == SequenceOrganizer.SequenceOrder.none
        && MainMenuUIScreen.instance.OrNull()?.IsAnyPopupActive() == false;

    /// <summary>Lets a tip wait for its turn, unless it has had it.</summary>
    public static void MakeDue(TutorialMode tip)
    {
        if (Prefs.GetInt($"{tip}") == 0) Prefs.SetInt($"{tip}", Waits);
    }

    protected override void OnEnabled() => Utils.EM.AddListener<CheckTutorialEvent>(CheckTutorialTip);

    protected override void OnDisabled() => Utils.EM.RemoveListener<CheckTutorialEvent>(CheckTutorialTip);

    void CheckTutorialTip(CheckTutorialEvent message)
    {
        if (check is { IsDone: false } || !Lyr.UI.UIScreenTutorial.AreWanted) return;
        foreach (var mode in Enum.GetValues<TutorialMode>())
        {
            if (mode == TutorialMode.Last || Prefs.GetInt($"{mode}") != Waits) continue;
            check = Run(CheckCondition(mode));
            return;
        }
    }

    IEnumerator CheckCondition(TutorialMode mode)
    {
        string table = "";
        string host = new Uri(AppNetController.config.configURL).GetLeftPart(UriPartial.Authority);
        yield return APIManager.instance.DownloadJSON($"{host}{HostPath}{mode}.txt", text => table = text);

        // Whoever has begun to do something is not interrupted any more: the next visit asks again.
        if (!IsLobbyFree) yield break;
        if (mode == TutorialMode.ClaimReward && HUDScreenUI.instance.OrNull() is { isDailyRewardCollected: true })
        {
            Prefs.SetInt($"{mode}", 0);
            yield break;
        }
        if (!Interruption.Take()) yield break;
        Prefs.SetInt($"{mode}", Shown);
        Lyr.TutorialManager.Instance.ShowTutorial(rootTutorialPath + mode, onComplete: null, table);
    }
}
