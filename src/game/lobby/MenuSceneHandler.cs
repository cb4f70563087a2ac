namespace Dozir;

/// <summary>The menu scene.</summary>
public sealed class MenuSceneHandler : Lyr.SceneHandler
{
    public static bool isUnExpectedErrorRaised;

    /// <summary>Makes the next menu fetch everything again, as after a fresh start.</summary>
    public static void ResetDataOnGoogleLogin() => Quillon.Constants.reloadApplication = true;
}
