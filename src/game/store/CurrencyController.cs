using Lyr;
using Lyr.GameEvents;
using Quillon;

/// <summary>The gems at the head of a screen that has no top bar. A press leads to the store, and the store back here.</summary>
public sealed class CurrencyController : Component
{
    public static Pill AddTo(ScreenHead head)
    {
        var pill = head.Balance("Gems", EconomyType.DIAMONDS);
        pill.Node.PivotAt(Anchor.Centre).Pressable();
        pill.Node.Add<CurrencyController>();
        return pill;
    }

    protected override void OnWake() => Node.Get<Button>()!.Reacts(-1, () =>
    {
        if (Scenes.ActiveName != nameof(SceneType.MainMenu))
        {
            GameHUDScreen.Instance?.onInsuficentGemInGamePlay?.Invoke();
            return;
        }
        Constants.shouldBallUIReload = HUDScreenUI.instance.OrNull()?.CurrentScreen() != (int)MainMenuScreenType.BallSelection;
        Utils.EventSync(new UIScreenEvent((int)MainMenuScreenType.Store));
    });
}
