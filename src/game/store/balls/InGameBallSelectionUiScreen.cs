/*
 * Lays the list of balls in a sheet over the run and puts each viewed ball's skin on the player's
 * ball. The base class handles choice and purchase, and calls ShowBall, Celebrate and
 * OnVideoWatched here. The HUD gets the container on enabling, and OnStep watches whether it is
 * active.
 */
using Lyr;
using Lyr.GameEvents;
using Lyr.UI;
using PluginManager.Ads;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>The balls before a run, over its lower half: the one that waits on the road shows how each looks there.</summary>
[Screen(GameScreenType.InGameBallSelection)]
public sealed class InGameBallSelectionUiScreen : BallSelectionBaseScreen<GameScreenType>
{
    const float Height = 980;

    InGameBallPopUp ballpopUp = null!;

    /// <summary>All but the offer. The store has it hidden while it lies over the run.</summary>
    Node container = null!;

    bool isInStore;

    static GameHUDScreen Hud => GameHUDScreen.Instance!;

    public override void Build()
    {
        container = Node.AddChild("Container").Stretch();
        container.Add<PointerArea>();
        var sheet = container.RisingSheet("Sheet", Height);
        AddChoice(sheet, 150);
        // The list begins at 150 + 268 = 418, right below the name and the button.
        AddBalls(sheet).Stretch(top: 150 + ChoiceHeight);
        AddEnds(sheet.SheetHead("Head", "ID_PRODUCTTYPE_BALL"));
        // It hangs on the screen's own node, so hiding the container leaves it alone.
        ballpopUp = InGameBallPopUp.AddTo(Node);
    }

    public override void OnBackKeyPressed()
    {
        // While the store panel is open, the back key must not close the list beneath it.
        if (Hud.inGameStorePanel is { Active: true }) return;
        Afterimage.Show();
        // Looking at a ball already puts it on, even one that is not owned, so the one in use goes
        // back on before the run.
        if (BallInUse is { } ball) ShowBall(ball);
        Utils.EventAsync(new UIScreenEvent((int)GameScreenType.GameHUD));
        Utils.EventAsync(new OnInGameBallSelectionOpnenEvent(false));
        Hud.OnBallChosen();
        ScreenNotifier.SetCurrentScreen(ScreenNotifier.screens.gameplay);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Constants.enableUserInput = false;
        GameManager.Instance!.isIngameBallSelectionEnabled = true;
        Hud.inGameBallContainer = container;
    }

    protected override void OnStep()
    {
        base.OnStep();
        bool wasInStore = isInStore;
        isInStore = !container.Active;
        // Gems may have been bought meanwhile, which changes the price button's colour. This runs
        // once, in the step that finds the container active again.
        if (wasInStore && !isInStore) ShowStates();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // The manager may be gone already when the scene is torn down.
        GameManager.Instance.OrNull()?.isIngameBallSelectionEnabled = false;
    }

    protected override void ShowBall(ProductInfo ball)
    {
        // Without a template the player keeps the skin worn before.
        if (Content.Load<Template>(BallController.SkinFolder + ball.assetPath) is { } skin)
            GameManager.Instance!.trackPlayer.trackManager.player?.Wear(skin);
    }

    protected override void Celebrate() => ballpopUp.Close();

    protected override void OnVideoWatched(ProductInfo ball) => ballpopUp.SetBallData(ball);
}
