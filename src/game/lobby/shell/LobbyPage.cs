using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>A screen that belongs to the lobby: wherever it was opened, it closes there, and the bar marks the lobby.</summary>
public abstract class LobbyPage : BaseScreenUI<MainMenuScreenType>
{
    public override void OnBackKeyPressed() => MenuScreenUIController.instance!.SwitchScreen((int)MainMenuScreenType.MainMenuPanel);
}
