using Lyr;
using PluginEvents.AdNetwork;
using Quillon;

namespace PluginManager.Ads;

/// <summary>Hears which screen is showing, and has the banner come or go as the server's configuration says.</summary>
public sealed class ScreenNotifier
{
    public static Action<screens>? OnScreenChange;

    screens currentscreen;

    ScreenNotifier() { }

#pragma warning disable CS8981 // The name is part of the ad layer's interface.
    public enum screens
#pragma warning restore CS8981
    {
        loading, tutorial, lobby, gameplay, tilemiss, ballselection, surpriserewards, results, options, musiclibrary, profile,
        achievements, freegifts, store,
    }

    public static ScreenNotifier Instance => field ??= new ScreenNotifier();

    public static void SetCurrentScreen(screens screen) => Instance.setscreen(screen);

    /// <summary>A screen of the menu under its name here; those that have none count as the lobby.</summary>
    public static screens NameOf(MainMenuScreenType screen) => screen switch
    {
        MainMenuScreenType.BallSelection => screens.ballselection,
        MainMenuScreenType.OptionsPanel => screens.options,
        MainMenuScreenType.OwnMusic => screens.musiclibrary,
        MainMenuScreenType.ProfileUI or MainMenuScreenType.EditProfilePanel => screens.profile,
        MainMenuScreenType.Achievements => screens.achievements,
        MainMenuScreenType.FreeGifts => screens.freegifts,
        MainMenuScreenType.Store => screens.store,
        _ => screens.lobby,
    };

    /// <summary>The configuration has one digit for each screen; 0 means none, as does whatever is no digit.</summary>
    public static bool IsBannerAdEnabled(screens screen) =>
        Constants.BannerAdsVisibility?.ElementAtOrDefault((int)screen) is >= '1' and <= '9';

    void setscreen(screens screen)
    {
        currentscreen = screen;
        OnScreenChange?.Invoke(screen);

        // In a run the balls are chosen over the road, where the strip would lie on them.
        bool isOverRun = screen == screens.ballselection && Scenes.ActiveName == nameof(SceneType.Game);
        bool isShown = IsBannerAdEnabled(screen) && !isOverRun;
        Log.Print($"++ screen:{currentscreen}-> banner visibility:{isShown}", LogFilter.GameEvent);
        Utils.EventSync(isShown ? new ShowBannerAdEvent() : new HideBannerAdEvent());
    }
}
