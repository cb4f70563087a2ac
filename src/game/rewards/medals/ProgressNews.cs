using static SequenceOrganizer;

namespace Quillon;

/// <summary>What the last run has changed about the player, told in the lobby: a better medal, a new level.</summary>
public static class ProgressNews
{
    /// <param name="menu">The menu's interface, over all of which it lies.</param>
    public static void Queue(Node menu)
    {
        var song = UserStates.Read<SongsCollectionState>().CreateSongItemWithSongID(SaveManager.LastPlayedSongID);
        if (song is not null && MedalModel.FormerMedalOf(song) is { } former)
        {
            Initialize?.Invoke(SequenceOrder.MedalChangeAlert, () =>
            {
                MedalModel.Remember(song);
                MedalAlert.AddTo(menu).For(song).Initialize($"{former}", song.achievedMedal!, null);
            }, -1);
        }

        int level = UserStates.Read<UserProfileState>().userVenue;
        var levels = LevelUpPanelManager.Instance;
        levels.InitializeLevelUpPanelManager(level);
        if (levels.CanShowLevelUpPanel(level))
        {
            Initialize?.Invoke(SequenceOrder.LevelUpAlert, () => levels.CheckAndEnableLevelUpPopup(level, menu, ""), -1);
        }
    }
}
