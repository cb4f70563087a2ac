using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>The player's profile. No scene has this screen yet.</summary>
public sealed class PlayerprofileUIScreen : BaseScreenUI<MainMenuScreenType>
{
    /// <summary>Asked for when the profile has changed on the server; there are no details on show to refresh.</summary>
    public void GetUserDetails() { }
}
