using Lyr;
using Quillon;
using Quillon.AppEvents;

/// <summary>Has each new level congratulated once, also over restarts.</summary>
public sealed class LevelUpPanelManager
{
    const string levelUpPanelPlayerPrefName = "levelUpPanelShownForLevel";
    const string checkDataClearedPrefName = "checkDataClearedInSocialLogin";

    const float VanishingSeconds = 0.2f;

    LevelUpPanel? levelUpPopup;

    public static LevelUpPanelManager Instance { get; } = new();

    /// <summary>Shows the level if it is new; else the next in the menu's sequence may come at once.</summary>
    public void CheckAndEnableLevelUpPopup(int level, Node parent, string infoMessage)
    {
        if (!CanShowLevelUpPanel(level))
        {
            OnLevelUpPanelClosed();
            return;
        }
        levelUpPopup = LevelUpPanel.AddTo(parent);
        levelUpPopup.SetLevelUpPanel(level, infoMessage);
        SaveLevelUpPanelShownLevel(level);
        levelUpPopup.Dialog.Closed += OnLevelUpPanelClosed;
        levelUpPopup.Dialog.Open();
        Utils.EventAsync(new UnlockItemEvent());
    }

    /// <summary>
    /// What there is to tell of at this level: also of those before it, if the player has reached several since he was last in the
    /// lobby.
    /// </summary>
    public List<JourneyDetails> NewLevels(int level) => UserStates.Read<JourneyState>().journeyList.FindAll(
        each => each.venueId <= level && each.venueId > Prefs.GetInt(levelUpPanelPlayerPrefName));

    /// <summary>Notes with which level an account was taken over, also if that is none: the next one is news.</summary>
    public void InitializeLevelUpPanelManager(int level)
    {
        if (Prefs.Has(checkDataClearedPrefName)) SaveLevelUpPanelShownLevel(level);
    }

    /// <summary>The level of another account, which has just been taken over, is no news.</summary>
    public bool CanShowLevelUpPanel(int level)
    {
        if (level <= 0) return false;
        if (Prefs.GetInt(checkDataClearedPrefName) != 0) SaveLevelUpPanelShownLevel(level);
        return Prefs.GetInt(levelUpPanelPlayerPrefName) < level;
    }

    public void SaveLevelUpPanelShownLevel(int level)
    {
        Prefs.SetInt(levelUpPanelPlayerPrefName, level);
        Prefs.Delete(checkDataClearedPrefName);
    }

    /// <summary>The player has changed the account, and with it the level.</summary>
    public void NotifyPrefDataDeleted() => Prefs.SetInt(checkDataClearedPrefName, 1);

    public void OnLevelUpPanelClosed()
    {
        SequenceOrganizer.SequenceComplete?.Invoke(SequenceOrganizer.SequenceOrder.LevelUpAlert);
        levelUpPopup.OrNull()?.Node.Destroy(VanishingSeconds);
        levelUpPopup = null;
    }
}
