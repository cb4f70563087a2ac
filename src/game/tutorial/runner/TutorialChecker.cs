using Lyr;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// Has the lobby show the first tip of those that wait, whenever <see cref="CheckTutorialEvent"/> asks for one. Its table
/// comes from the content host, so that tips can change without a new game, or else from the game itself.
/// </summary>
public sealed class TutorialChecker : Component
{
    const int Waits = 1, Shown = 2;
    const string rootTutorialPath = "GameContent/TutorialDetails/", HostPath = "/Games/Quillon/v1/Tutorial/TutorialSequence/";

    /// <summary>Lets a tip wait for its turn, unless it has had it.</summary>
    public static void MakeDue(TutorialMode tip)
    {
        if (Prefs.GetInt($"{tip}") == 0) Prefs.SetInt($"{tip}", Waits);
    }

    protected override void OnEnabled() => Utils.EM.AddListener<CheckTutorialEvent>(CheckTutorialTip);

    protected override void OnDisabled() => Utils.EM.RemoveListener<CheckTutorialEvent>(CheckTutorialTip);

    void CheckTutorialTip(CheckTutorialEvent message)
    {
        // Off line there are no gifts.
        var waiting = Enum.GetValues<TutorialMode>().Where(mode => mode != TutorialMode.Last && Prefs.GetInt($"{mode}") == Waits
            && (mode != TutorialMode.ClaimReward || NetworkUtils.IsConnected));
        if (waiting.ToList() is not [var first, ..]) return;
        string host = new Uri(AppNetController.config.configURL).GetLeftPart(UriPartial.Authority);
        Run(APIManager.instance.DownloadJSON($"{host}{HostPath}{first}.txt",
            table => SequenceOrganizer.Say(SequenceOrganizer.SequenceOrder.Tip, () => CheckCondition(first, table), -1)));
    }

    static void CheckCondition(TutorialMode mode, string table)
    {
        // The player has found it by himself.
        bool isOver = mode == TutorialMode.ClaimReward && HUDScreenUI.instance.OrNull() is { isDailyRewardCollected: true };
        Prefs.SetInt($"{mode}", isOver ? 0 : Shown);
        if (!isOver) TutorialManager.Instance.ShowTutorial(rootTutorialPath + mode, onComplete: null, table);
    }
}
