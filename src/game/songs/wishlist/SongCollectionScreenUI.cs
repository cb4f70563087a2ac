/*
 * Fills the page below the top 176 units with the player's songs and keeps that strip for a head
 * with stars and a back button.
 */
using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>The player's songs on a page of their own.</summary>
[Screen(MainMenuScreenType.SongCollectionPanel)]
public sealed class SongCollectionScreenUI : BaseScreenUI<MainMenuScreenType>
{
    public override void Build()
    {
        Node.Backdrop();
        BestSongs.AddTo(Node).Stretch(top: 176);
        var head = Node.ScreenHead("Head", "ID_SONGTABNAME_MYSONGS");
        head.Balance("Stars", EconomyType.STARS);
        head.HeadButton("Back", "x");
    }
}
