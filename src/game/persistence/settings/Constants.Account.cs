namespace Quillon;

public static partial class Constants
{
    /// <summary>Seconds that the game may be played without a connection.</summary>
    public static long OfflineTimeLimit => OfflineTimeLimitVal;

    /// <summary>Forgets the player's preferences and states.</summary>
    public static void ClearAllAccountData()
    {
        Prefs.DeleteAll();
        Utils.EventAsync(new ForgetPlayerHandle());
        Utils.EventAsync(new AppEvents.ResetSessionData());
    }
}
