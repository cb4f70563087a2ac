namespace Quillon;

// Stored values that nobody needs to hear of: they go straight to the preference store.
public static partial class Constants
{
    const string ScrollSpeedKey = "MainMenuScrollSpeed", ScrollVelocityKey = "MaxScrollVelocity";
    const string ScrollDampingKey = "AutoScrollDampingSpeed", DisableLogsKey = "DisableLogs", SlotCountKey = "SlotCount";
    const string NewEventKey = "QL_OnNewEvent", ToolTipKey = "LocalToolTip", SocialIdKey = "QLSocialID";
    const string _LastPlayedSongscore = "LastPlayedSongscore", reachedTutorial = "reachedTutorial";

    public static float MainMenuScrollSpeed
    {
        get => Prefs.GetFloat(ScrollSpeedKey, 1);
        set => Prefs.SetFloat(ScrollSpeedKey, value);
    }

    public static float MaxScrollVelocity
    {
        get => Prefs.GetFloat(ScrollVelocityKey, 1500);
        set => Prefs.SetFloat(ScrollVelocityKey, value);
    }

    public static float AutoScrollDampingSpeed
    {
        get => Prefs.GetFloat(ScrollDampingKey, 2);
        set => Prefs.SetFloat(ScrollDampingKey, value);
    }

    public static bool DisableLogs
    {
        get => Prefs.GetInt(DisableLogsKey, 0) != 0;
        set => Prefs.SetInt(DisableLogsKey, value ? 1 : 0);
    }

    /// <summary>Seconds of the offline time budget.</summary>
    public static float OfflineTimeSpanUsed
    {
        get => Prefs.GetFloat(OfflineTimeSpanUsedKey, 600);
        set => Prefs.SetFloat(OfflineTimeSpanUsedKey, value);
    }

    /// <summary>A fresh copy at every read; empty when nothing readable is stored.</summary>
    public static Dictionary<string, int> CurrentRank
    {
        get => Json.TryRead(Prefs.GetText(CurrentRankKey), out Dictionary<string, int>? ranks) ? ranks : [];
        set => Prefs.SetText(CurrentRankKey, Json.Write(value));
    }

    /// <summary>How many more songs the player can get. The screens that show it hear of a change.</summary>
    public static int SlotCount
    {
        get => Prefs.GetInt(SlotCountKey, 0);
        set
        {
            if (value == SlotCount) return;
            Prefs.SetInt(SlotCountKey, value);
            SongSelectionUIScreen.SlotCountAction?.Invoke();
        }
    }

    /// <summary>−1 until the frame-rate test has run.</summary>
    public static int VsyncResult { get => Prefs.GetInt(vsyncTestkey, -1); set => Prefs.SetInt(vsyncTestkey, value); }

    public static string EventEndDialogVisited
    {
        get => Prefs.GetText(eventEndDialogSeenkey, "");
        set => Prefs.SetText(eventEndDialogSeenkey, value);
    }

    /// <summary>The address of the profile picture.</summary>
    public static string ProfilePic { get => Prefs.GetText(ProfilePicKey, ""); set => Prefs.SetText(ProfilePicKey, value); }

    /// <summary>The lobby shows its new-event dot while this is above 0. Setting 0 only takes back a 1.</summary>
    public static int NewEventNotifier
    {
        get => Prefs.GetInt(NewEventKey, -1);
        set
        {
            if (value != 0 || NewEventNotifier == 1) Prefs.SetInt(NewEventKey, value);
            OnNewEventNotifier?.Invoke();
        }
    }

    /// <summary>One digit for each <see cref="ToolTip"/>: 0 not reached, 1 due, 2 finished.</summary>
    public static string ToolTipData { get => Prefs.GetText(ToolTipKey, "1000000000"); set => Prefs.SetText(ToolTipKey, value); }

    public static int LastPlayedSongscore
    {
        get => Prefs.GetInt(_LastPlayedSongscore, 0);
        set => Prefs.SetInt(_LastPlayedSongscore, value);
    }

    /// <summary>1 once the player has seen the songs of which one is the first to be played.</summary>
    public static int ReachedTutorial { get => Prefs.GetInt(reachedTutorial, 0); set => Prefs.SetInt(reachedTutorial, value); }

    public static string socialId { get => Prefs.GetText(SocialIdKey, ""); set => Prefs.SetText(SocialIdKey, value); }

    public static string LogcollectionDirectory => Path.Combine(Device.DataFolder, "LogCollections");
}
