using Lyr;
using Quillon.AppEvents;

namespace Quillon;

// What other screens tell the lobby about the player.
public sealed partial class MainMenuUIScreen
{
    /// <summary>The player's picture, as he has last changed it.</summary>
    public static string PictureFile => Path.Combine(Device.DataFolder, "ProfilePic");

    /// <summary>Notes level and balances after they have changed, and shows anew what depends on them.</summary>
    public void RefreshUserDetailsRequest()
    {
        var profile = UserStates.Read<UserProfileState>();
        bool hasRisen = profile.userVenue > CachedConstants.AvailableLevel;
        CachedConstants.AvailableCoins = (int)profile.Coins;
        CachedConstants.AvailableLevel = profile.userVenue;
        CachedConstants.AvailableDiamonds = profile.Diamonds;
        if (!ActiveAndEnabled) return;
        SetSongCardsCount();
        ShowProgress();
        if (hasRisen) customRecyclableScroll.Refresh();
    }

    public void GetUserDetails() => RefreshUserDetailsRequest();

    /// <summary>Keeps the player's picture for the time without a connection.</summary>
    public void SaveUpdatedProfilePicInLocalFile(Texture picture)
    {
        try
        {
            Disk.Replace(PictureFile, picture.ToPng());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The player's picture cannot be kept: {error.Message}");
        }
    }

    void GetUserData(SetUserDetailsEvent message) => RefreshUserDetailsRequest();
}
