using ProductReward;
using static SequenceOrganizer;

namespace Quillon;

/// <summary>What runs have changed about the player, told in the lobby: better medals, a new level.</summary>
public static class ProgressNews
{
    /// <param name="menu">The menu's interface, over all of which it lies.</param>
    public static void Queue(Node menu)
    {
        if (MedalModel.News().Count > 0)
        {
            Initialize?.Invoke(SequenceOrder.MedalChangeAlert, () =>
            {
                // A window before it may have told of them.
                if (MedalModel.News() is [_, ..] medals) MedalAlert.AddTo(menu).Tell(medals);
                else SequenceComplete?.Invoke(SequenceOrder.MedalChangeAlert);
            }, (int)SequenceOrder.MedalChangeAlert);
        }

        int level = UserStates.Read<UserProfileState>().userVenue;
        var levels = LevelUpPanelManager.Instance;
        levels.InitializeLevelUpPanelManager(level);
        if (levels.CanShowLevelUpPanel(level))
        {
            Initialize?.Invoke(SequenceOrder.LevelUpAlert, () => levels.CheckAndEnableLevelUpPopup(level, menu, ""),
                (int)SequenceOrder.LevelUpAlert);
        }
    }
}
