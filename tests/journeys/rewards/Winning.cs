using Quillon.Journeys.Net;
using Quillon.Journeys.Songs;
using Quillon.Server;

namespace Quillon.Journeys.Rewards;

/// <summary>Gives the player what many runs would.</summary>
static class Winning
{
    /// <summary>Reports finished songs until the player has so many stars. Those of a tournament bring none of the songs along.</summary>
    public static void WinStars(this Journey game, int stars)
    {
        foreach (var song in new Economy(ContentFiles.FindFolder()).Songs)
        {
            int left = stars - (int)game.BalanceOnTheServer(Goods.Stars);
            if (left <= 0) break;
            game.AskLive<UpdateScoreResponse>(
                new UpdateScoreRequest { songId = song.Id, isCompleted = true, starsEarned = Math.Min(3, left), tournamentId = 1 });
        }
        game.RefreshProfile();
    }

    /// <summary>The same for a player who has been told of each new level.</summary>
    public static void RiseTo(this Journey game, int stars)
    {
        game.WinStars(stars);
        LevelUpPanelManager.Instance.SaveLevelUpPanelShownLevel(UserStates.Read<UserProfileState>().userVenue);
    }

    /// <summary>Brings the player to the level from which on songs take slots.</summary>
    public static void ReachSlots(this Journey game)
    {
        var economy = new Economy(ContentFiles.FindFolder());
        game.RiseTo(economy.Journey[economy.Store.SlotsFromLevel - 1].Stars);
    }

    /// <summary>Gives the player at least so many coins, of which the lobby's cases take theirs.</summary>
    public static void WinCoins(this Journey game, int coins)
    {
        for (long goal = game.BalanceOnTheServer(Goods.Coins) + coins; game.BalanceOnTheServer(Goods.Coins) < goal;)
            game.AskLive<UpdateScoreResponse>(new UpdateScoreRequest { songId = "101", isCompleted = true, starsEarned = 1 });
        RewardManager.instance!.Sendrequesttoserver();
        game.RefreshProfile();
    }

    /// <summary>Makes the player as rich as a test needs him.</summary>
    public static void HaveGems(this Journey game, int gems)
    {
        SongCards.EditOnTheServer(player => player.Balances[Goods.Gems] = gems);
        game.RefreshProfile();
    }

    /// <summary>Collects a box of the journey, and claims what was in it.</summary>
    /// <param name="meanwhile">What happens while the player looks at it.</param>
    public static void Collect(this Journey game, string box, Action? meanwhile = null)
    {
        game.Tap($"{box}/Collect");
        game.Find("ProductRewardPopup(Clone)");
        meanwhile?.Invoke();
        game.Wait(1);
        game.PressBack();
        game.Until(() => !game.Shows("ProductRewardPopup(Clone)"));
    }

    public static long BalanceOnTheServer(this Journey game, string key = Goods.Gems) =>
        game.AskLive<UserDetails>(new UserProfileRequest()).userBalance![key];

    public static void RefreshProfile(this Journey game)
    {
        var profile = game.AskLive<UserDetails>(new UserProfileRequest());
        UserStates.Change<UserProfileState>(state => state.OnUserProfileResponse(profile));
        MainMenuUIScreen.instance!.RefreshUserDetailsRequest();
    }
}
