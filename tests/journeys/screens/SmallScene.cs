/*
 * Builds a small menu in code and drives it by button names and the back key. Open prepares the
 * services, registers the node tree of Build as a template and adds the Handler, which names that
 * template and creates the menu controller. The pages differ in id and back rules but share the
 * same buttons. Tap and Back let time pass after the input, so a test can look at the result at
 * once.
 */
using Lyr;
using Lyr.UI;
using Quillon.UI.Kit;

namespace Quillon.Journeys;

/// <summary>A scene with the real handler and menu controller, whose screens only lead to each other.</summary>
static class SmallScene
{
    public const int Home = 0, Store = 28, Profile = 11, Gifts = 34;

    /// <summary>
    /// Usable only after Open, because the Handler's Initialize creates the controller.
    /// </summary>
    public static MenuScreenUIController Menu => MenuScreenUIController.instance!;

    /// <summary>
    /// Open subscribes to the journal on each call and nothing empties this list, so call Open once
    /// in a process, or each error is recorded twice.
    /// </summary>
    public static List<string> Errors { get; } = [];

    public static void Open(string dataFolder)
    {
        Device.DataFolder = dataFolder;
        Journal.ConsoleLevel = Severity.Warning;
        Journal.Written += (severity, line) =>
        {
            if (severity == Severity.Error) Errors.Add(line);
        };
        QuillonGame.Register();
        _ = MainEntry.Instance;
        LocalizationManager.Instance.ReadLocalFile();
        UIUtil.SetCustomButtonAnimator(new CustomButtonAnimator());
        // The template must be registered before the Handler is added, as the Handler asks for it
        // by the name "Small".
        Content.RegisterTemplate("uiprefabs/Small", Build);
        new Node("Handler").Add(new Handler { uiPrefabPath = "Small", startScreen = Home });
        Headless.Step(5);
    }

    public static Vector2 PlaceOf(string name) =>
        (Scenes.Find(name) ?? throw new($"\"{name}\" is not shown.")).ScreenBox().Center;

    /// <summary>Taps, and waits until the button has sprung back and what it queued has been delivered.</summary>
    public static void Tap(string name)
    {
        Headless.Tap(PlaceOf(name));
        Headless.StepSeconds(0.4);
    }

    public static void Back()
    {
        Headless.PressKey(Key.Escape);
        Headless.StepSeconds(0.4);
    }

    static Node Build()
    {
        var root = new Node("Small").Add<Canvas>().Node;
        root.Backdrop();
        Page(MainMenuScreenType.LoadingPanel).SetParent(root);
        Page(MainMenuScreenType.MainMenuPanel).SetParent(root);
        Page(MainMenuScreenType.Store).SetParent(root);
        Page(MainMenuScreenType.ProfileUI).SetParent(root);
        // The gifts page is handed over as a function, so unlike the other four it is not built
        // together with the root.
        var gifts = new Template(() => Page(MainMenuScreenType.FreeGifts));
        root.Add(new DynamicScreenContainer { dynamicScreens = [new(Gifts, gifts)] });
        return root;
    }

    static Node Page(MainMenuScreenType id)
    {
        var page = new Node($"{id}").Stretch();
        page.Text("Title", $"{id}", TextStyle.Title).Band(Anchor.Top, -60, 100);
        page.RoundButton("Back", "arrow-left").Place(Anchor.TopLeft, 40, -66);
        page.PrimaryButton("ToStore", "Store", "storefront").Place(Anchor.Bottom, 0, 500);
        page.SecondaryButton("ToProfile", "Profile").Place(Anchor.Bottom, 0, 320);
        page.SecondaryButton("ToGifts", "Gifts").Place(Anchor.Bottom, 0, 140);
        return page.Add(new CountingScreen
        {
            screenID = id,
            canGoBack = id != MainMenuScreenType.MainMenuPanel,
            addToPreviousStack = id is not (MainMenuScreenType.LoadingPanel or MainMenuScreenType.FreeGifts),
            uIPairs = [new("ToStore", Store), new("ToStore", Profile), new("ToProfile", Profile), new("ToGifts", Gifts)],
        }).Node;
    }

    sealed class Handler : SceneHandler
    {
        protected override bool Initialize()
        {
            AddSceneController(new MenuScreenUIController());
            return true;
        }
    }

    /// <summary>
    /// A click is counted after the base class has handled it, a back key before, so a back key
    /// counts even if the base call fails.
    /// </summary>
    public sealed class CountingScreen : BaseScreenUI<MainMenuScreenType>
    {
        public int Clicks, BackKeys;

        public override void OnClick(Button button)
        {
            base.OnClick(button);
            Clicks++;
        }

        public override void OnBackKeyPressed()
        {
            BackKeys++;
            base.OnBackKeyPressed();
        }
    }
}
