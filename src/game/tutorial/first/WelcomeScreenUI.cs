using Lyr;
using Lyr.GameEvents;
using Lyr.UI;

namespace Quillon;

/// <summary>Three slides that tell a newcomer what the game is. They come once, and lead to the menu.</summary>
[Screen(IntroScreenType.WelcomeScreen)]
public sealed partial class WelcomeScreenUI : BaseScreenUI<IntroScreenType>
{
    /// <summary>It is there once the slides were seen.</summary>
    public const string completedWelcomeScreen = "welcomeScreenPassed";

    /// <summary>The test that may show the slides in other ways.</summary>
    const string SlidesTest = "LS";

    const float SlideSeconds = 0.45f;

    List<Node> screens = [];
    int currentScreen;
    bool playClicked;

    /// <summary>The way to the menu leads over the slides.</summary>
    public static bool IsDue => !Constants.IsTutorialCompleted && !Prefs.Has(completedWelcomeScreen);

    /// <summary>The way from the intro to the menu, for newcomers past the slides.</summary>
    public static void GoToMenu()
    {
        if (IsDue) Utils.EventSync(new UIScreenEvent((int)IntroScreenType.WelcomeScreen));
        else Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), isLoadingSceneRequired: true));
    }

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        if (button.Node.Name == NextButton) GoOn();
    }

    /// <summary>Leaves out the slides that are left.</summary>
    public override void OnBackKeyPressed() => Finish();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Utils.EM.AddListener<SwipeEvent>(OnSwipe);
        Run(ExecuteTest());
        Show(0);

        // What comes next is fetched meanwhile.
        TutorialSongsLoader.Prepare();
    }

    protected override void OnDisabled() => Utils.EM.RemoveListener<SwipeEvent>(OnSwipe);

    System.Collections.IEnumerator ExecuteTest()
    {
        yield return Wait.Until(() => ABTestingService.Instance.abTestingInitialize);
        ABTestingService.Instance.ExecuteABTest(SlidesTest, new() { [EnableGameObjectCommand.ParentTargetKey] = Node });
    }

    void OnSwipe(SwipeEvent swipe)
    {
        if (swipe.swipeDirection == GameConsts.SwipeDirection.Left) GoOn();
    }

    void GoOn()
    {
        if (currentScreen + 1 < screens.Count) Show(currentScreen + 1);
        else Finish();
    }

    void Finish()
    {
        if (playClicked) return;
        playClicked = true;
        next.Wait();
        RetryAndLoad();
    }

    void RetryAndLoad() => Run(NetworkUtils.Instance.ForceCheckInternet(() =>
    {
        if (NetworkUtils.IsConnected) LoadIntoGame();
        else Constants.ShowNoInternet("", "", RetryAndLoad, autoCallBack: true);
    }));

    void LoadIntoGame()
    {
        Prefs.SetInt(completedWelcomeScreen, 0);
        TurnIntoTitle(GoToMenu);
    }
}
