using Lyr;
using Lyr.UI;

namespace Quillon;

// What the screen says in a note: on the songs to get, which open for it, how one is got, and on the player's own that there are more.
public sealed partial class SongSelectionUIScreen
{
    // What the tables of the notes point at.
    const string AllTabTarget = "51840264-a379-4118-9c12-b93590c36382", FirstSongTarget = "1069a19e-2cad-4a0b-a881-7fb4e94be91c";

    const int TabsTour = (int)Constants.ToolTip.firsttimesongcollection, SongTour = (int)Constants.ToolTip.allsongs_collection;

    /// <summary>Seconds in which the player sees the songs before they are explained.</summary>
    const float FirstLook = 0.8f;

    /// <summary>The lobby's own tours come first.</summary>
    static bool AreToursDue => Constants.IsToolTipFinish((int)Constants.ToolTip.secondtimelobby);

    static bool IsSongTourDue => AreToursDue && !Constants.IsToolTipFinish(SongTour);

    void CallForTours()
    {
        CancelCalls(StartTour);
        if (AreToursDue) After(FirstLook, StartTour);
    }

    void StartTour()
    {
        var (tour, target, node) = currentTabname == ownedsongstabname
            ? (TabsTour, AllTabTarget, tabs.Tabs.FirstOrDefault(tab => tab.Button.Node.Name == Constants.AllSongs)?.Button.Node)
            : (SongTour, FirstSongTarget, page.FirstOnSale?.Node);
        int due = Constants.GetNextToolTip();
        if (node is not { ActiveInHierarchy: true } || Constants.IsToolTipFinish(tour) || due >= 0 && due < tour) return;
        if (TutorialManager.IsRunning || Scenes.Find<SongStorePopup>() is { IsOpen: true }) return;

        // Who wants no tips has had this one: other things wait for it.
        if (!UIScreenTutorial.AreWanted) Constants.SetToolTipFinish(tour, updateOnServer: true);
        if (!UIScreenTutorial.AreWanted || !SequenceOrganizer.TakeRoom()) return;

        node.GetOrAdd<TutorialTarget>().OverrideUniqueID(target);
        Constants.SetToolTipEnable(tour);
        Constants.FetchTutorialsAndEvents(Constants.MySongs);
    }

    static void OnTourEnded()
    {
        if (Constants.GetNextToolTip() is var tour and (TabsTour or SongTour)) Constants.SetToolTipFinish(tour, updateOnServer: true);
    }
}
