using Lyr;

namespace Quillon;

// The two tours of the screen: first what the tabs are, then how a song is got.
public sealed partial class SongSelectionUIScreen
{
    // What the tables of the tours point at.
    const string OwnTabTarget = "51840264-a379-4118-9c12-b93590c36385", AllTabTarget = "51840264-a379-4118-9c12-b93590c36382",
        FirstSongTarget = "1069a19e-2cad-4a0b-a881-7fb4e94be91c";

    const int TabsTour = (int)Constants.ToolTip.firsttimesongcollection, SongTour = (int)Constants.ToolTip.allsongs_collection;

    /// <summary>Seconds in which the player sees the songs before they are explained.</summary>
    const float FirstLook = 0.8f;

    /// <summary>The card of which the second tour speaks.</summary>
    UniversalSongcard? explained;

    static int NextTour => !Constants.IsToolTipFinish(TabsTour) ? TabsTour : !Constants.IsToolTipFinish(SongTour) ? SongTour : -1;

    /// <summary>The lobby's own tours come first.</summary>
    void CallForTours()
    {
        CancelCalls(StartTour);
        if (NextTour >= 0 && Constants.IsToolTipFinish((int)Constants.ToolTip.secondtimelobby)) After(FirstLook, StartTour);
    }

    void StartTour()
    {
        int tour = NextTour, due = Constants.GetNextToolTip();
        if (!ActiveAndEnabled || Scenes.Find<SongStorePopup>() is { IsOpen: true } || TutorialManager.IsRunning || due >= 0 && due != tour) return;

        if (tour == SongTour) Open(Constants.AllSongs);
        foreach (var tab in tabs.Tabs.Select(tab => tab.Button.Node))
        {
            if (tab.Name == ownedsongstabname) Mark(tab, OwnTabTarget);
            if (tab.Name == Constants.AllSongs) Mark(tab, AllTabTarget);
        }
        explained = tour == SongTour ? page.FirstOnSale : null;
        if (explained is not null) Mark(explained.Node, FirstSongTarget);
        Constants.SetToolTipEnable(tour);
        Constants.FetchTutorialsAndEvents(Constants.MySongs);
    }

    void OnTourEnded()
    {
        int tour = Constants.GetNextToolTip();
        if (tour is not (TabsTour or SongTour)) return;

        // A change of the window makes the cards anew, and what was said of one has to be said again.
        if (explained is not { IsDestroyed: true }) Constants.SetToolTipFinish(tour, updateOnServer: true);
        CallForTours();
    }

    static void Mark(Node node, string target) => node.GetOrAdd<TutorialTarget>().OverrideUniqueID(target);
}
