using System.Collections;
using Lyr;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// Has the lobby show the first tip that can be shown of those that wait, whenever <see cref="CheckTutorialEvent"/> asks for one.
/// Their tables come from the content host, so that tips can change without a new game, or else from the game itself.
/// </summary>
public sealed class TutorialChecker : Component
{
    const SequenceOrganizer.SequenceOrder Turn = SequenceOrganizer.SequenceOrder.Tip;
    const int Waits = 1, Shown = 2;
    const string rootTutorialPath = "GameContent/TutorialDetails/", HostPath = "/Games/Quillon/v1/Tutorial/TutorialSequence/";

    /// <summary>Lets a tip wait for its turn, unless it has had it.</summary>
    public static void MakeDue(TutorialMode tip)
    {
        if (Prefs.GetInt($"{tip}") == 0) Prefs.SetInt($"{tip}", Waits);
    }

    protected override void OnEnabled() => Utils.EM.AddListener<CheckTutorialEvent>(CheckTutorialTip);

    protected override void OnDisabled() => Utils.EM.RemoveListener<CheckTutorialEvent>(CheckTutorialTip);

    void CheckTutorialTip(CheckTutorialEvent message) => Run(QueueTips());

    static IEnumerator QueueTips()
    {
        string host = new Uri(AppNetController.config.configURL).GetLeftPart(UriPartial.Authority);
        foreach (var mode in Enum.GetValues<TutorialMode>())
        {
            if (mode == TutorialMode.Last || Prefs.GetInt($"{mode}") != Waits) continue;
            yield return APIManager.instance.DownloadJSON($"{host}{HostPath}{mode}.txt",
                table => SequenceOrganizer.Say(Turn, () => CheckCondition(mode, table), -1));
        }
    }

    static void CheckCondition(TutorialMode mode, string table)
    {
        // It points at the play button, and the song in front has to go on as it says.
        if (mode == TutorialMode.HighlightPlay && !Constants.IsEndless(MainMenuUIScreen.instance!.cardgenerator.Song)) return;

        // The player has found it by himself.
        bool isOver = mode == TutorialMode.ClaimReward && HUDScreenUI.instance.OrNull() is { isDailyRewardCollected: true };
        Prefs.SetInt($"{mode}", isOver ? 0 : Shown);
        if (!isOver) TutorialManager.Instance.ShowTutorial(rootTutorialPath + mode, onComplete: null, table);
    }
}
