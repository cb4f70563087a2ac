using System.Collections;
using Quillon.AppEvents;

namespace Quillon;

// The guided tours, of which each shows once.
public sealed partial class MainMenuUIScreen
{
    /// <summary>The medal of the song in front, as the tours know it, and the number on it.</summary>
    const string MedalTarget = "b023d4b7-32db-4537-8b85-a80a9572f3ad", MedalScoreTarget = "e66173ba-e2d9-48fa-9f59-71ab50717c47";

    /// <summary>Seconds in which a newcomer sees the lobby before it is explained.</summary>
    const float FirstLook = 1.5f;

    /// <summary>Seconds in which all else that the lobby has to tell comes before a tip.</summary>
    const float Courtesy = 5;

    /// <summary>Seconds between the last coin or star that flies in and the tour, which darkens the lobby.</summary>
    const float AfterFlights = 0.5f;

    /// <summary>A tour is about to start: only the coins and stars of the last run come before it.</summary>
    public bool IsTourDue { get; private set; }

    /// <summary>Starts the tour that is due, once nothing covers the lobby.</summary>
    IEnumerator CallForTutorials()
    {
        IsTourDue = Constants.GetNextToolTip() >= 0 && Interruption.IsFree;
        yield return Wait.Until(() => HUDScreenUI.instance.OrNull() is { IsLoadingPanelActive: false }
            && !Constants.ShowLoginPopup && !Constants.isMedalPopupActive);
        if (Constants.GetNextToolTip() == (int)Constants.ToolTip.playandsongslot_lobby) yield return Wait.Seconds(FirstLook);
        do yield return Wait.Seconds(AfterFlights);
        while (IsTourDue && SequenceOrganizer.HasProgress);
        yield return Wait.Until(() =>
            cardgenerator.GetDefaultCard() is not null && !Constants.eventspopupactive && !IsAnyPopupActive());
        cardgenerator.GetDefaultCard()!.AddTutorialTarget(MedalTarget);
        cardgenerator.GetDefaultCard()!.AddTutorialTargetToChild(MedalScoreTarget);
        bool hasTour = Constants.GetNextToolTip() >= 0;
        if (!hasTour || Interruption.Take()) Constants.FetchTutorialsAndEvents(nameof(EventScreen.Lobby));
        IsTourDue = false;
        if (hasTour) yield break;
        yield return Wait.Seconds(Courtesy);
        Utils.EventAsync(new CheckTutorialEvent());
    }

    /// <summary>The second tour comes after the next run.</summary>
    static void OnTutTipEnd()
    {
        const int first = (int)Constants.ToolTip.playandsongslot_lobby, second = (int)Constants.ToolTip.secondtimelobby;
        if (Constants.IsToolTipFinish(first) && !Constants.IsToolTipFinish(second)) Constants.SetToolTipEnable(second);
    }
}
