using Quillon.AppEvents;
using static Quillon.Constants;
using Order = SequenceOrganizer.SequenceOrder;

namespace Quillon;

// What the lobby may have to say to somebody who comes from a run or from the start-up. The SequenceOrganizer gives it its turn.
public sealed partial class MainMenuUIScreen
{
    /// <summary>The medal of the song in front, as the tours know it, and the number on it.</summary>
    const string MedalTarget = "b023d4b7-32db-4537-8b85-a80a9572f3ad", MedalScoreTarget = "e66173ba-e2d9-48fa-9f59-71ab50717c47";

    void QueueNews()
    {
        if (Constants.ShowLoginPopup) LoginPanel.Queue();
        QueueTour();
        Utils.EventAsync(new CheckTutorialEvent());
    }

    /// <summary>
    /// The second tour comes as soon as there is room for a tip after the first: it tells of the next level, and the first songs
    /// bring levels quickly. Only what coins are for is more urgent, as they fill the first box with the next song.
    /// </summary>
    void QueueTour()
    {
        const int first = (int)ToolTip.playandsongslot_lobby, second = (int)ToolTip.secondtimelobby;
        onftui = false;
        if (IsToolTipFinish(first) && !IsToolTipFinish(second)) SetToolTipEnable(second);
        if (!IsToolTipAvailable(nameof(EventScreen.Lobby))) return;
        var turn = GetNextToolTip() == first ? Order.FTUE : Order.Tip;
        SequenceOrganizer.Say(turn, () =>
        {
            cardgenerator.GetDefaultCard()?.AddTutorialTarget(MedalTarget);
            cardgenerator.GetDefaultCard()?.AddTutorialTargetToChild(MedalScoreTarget);

            // "Press Play" wants a song in front that can be played, and a medal is explained where there is one.
            bool waits = (ToolTip)GetNextToolTip() switch
            {
                ToolTip.playandsongslot_lobby => cardgenerator.SongForSale is not null,
                ToolTip.masterymedal => SongMasteryConfig.ColorOf(cardgenerator.Song?.achievedMedal) is null,
                _ => false,
            };
            if (!waits) FetchTutorialsAndEvents(nameof(EventScreen.Lobby));
        }, (int)turn);
    }
}
