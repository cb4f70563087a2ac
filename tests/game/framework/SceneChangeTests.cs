/*
 * Checks the course of a scene change: which objects end, which messages survive and in what order
 * the new scene comes to life. Small controllers, handlers and actors write what happens to them
 * into one static list, which the tests compare as a whole. Open registers two scenes, A and B,
 * and loads the first. Note the delivery: EventAsync acts within the call, while EventSync queues
 * a message that a scene handler passes on in a later frame.
 */
using Lyr;
using Lyr.Events;
using Lyr.GameEvents;

namespace Quillon.Tests;

public class SceneChangeTests
{
    /// <summary>
    /// Static, so that objects created inside the scene factories can write to it. Opening a scene
    /// already adds lines, so tests clear it before the part they compare.
    /// </summary>
    static readonly List<string> Story = [];

    sealed record Ping(string Text) : GameEvent;

    sealed class Listener(string name) : Controller
    {
        public override void Release() => Story.Add($"{name} released");

        protected override void Listen(EventManager bus, bool on)
        {
            // The same line subscribes and unsubscribes. The lambda uses nothing but this
            // instance, so the delegates made by both calls compare equal and a removal can find
            // the earlier one.
            bus.Listen<Ping>(ping => Story.Add($"{Name} hears {ping.Text}"), on);
            bus.Listen<UIPrefabLoadedEvent>(OnInterface, on);
        }

        string Name => name;

        void OnInterface(UIPrefabLoadedEvent loaded)
        {
            // The application's controller stays silent here, since it outlives the scenes and
            // would add a second line beside that of the scene's own controller.
            if (name != "app") Story.Add($"{name} gets {loaded.uiGameObject!.Name} at {loaded.intialScreenID}");
        }
    }

    sealed class Handler : SceneHandler
    {
        /// <summary>
        /// Progress in percent that the handler claims while it initializes. Less than 100 keeps
        /// the loading bar standing until a later report.
        /// </summary>
        public float Reports = 100;

        protected override bool Initialize()
        {
            Story.Add($"{Node.Name} starts in state {BareGame.Registry.CurrentState}");
            AddSceneController(new Listener($"controller of {Node.Name}"));
            initProgressCallback?.Invoke(Reports);
            return true;
        }

        protected override void CreateGUI(Node gui) => Story.Add($"{Node.Name} makes {gui.Name}");
    }

    sealed class Actor : Component
    {
        protected override void OnWake() => Story.Add($"{Node.Name} wakes, volume {Constants.MusicVolume}");

        protected override void OnDestroyed() => Story.Add($"{Node.Name} goes");
    }

    /// <summary>
    /// Looked up afresh on each use, so it gives null as soon as the bar is gone.
    /// </summary>
    static LoadingSceneProgress? Bar => Scenes.Find<LoadingSceneProgress>();

    /// <summary>
    /// The story must be the same with and without the loading scene in between.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_change_destroys_empties_wakes_tells_and_starts(bool throughLoading) => Isolated.Run(() => BareGame.Play(() =>
    {
        Constants.MusicVolume = 0.5f;
        Open("A");
        // This listener must stay silent in the story below. A change empties the bus, and only
        // the application's controller is still heard afterwards.
        Utils.EM.AddListener<Ping>(_ => Story.Add("a stray listener hears"));
        Scenes.Loaded += (scene, _) =>
        {
            // Sent when B has loaded, which falls after its actor wakes and before its handler
            // starts. That is why B's own controller does not hear it.
            if (scene == "B") Utils.EventAsync(new Ping("of B"));
        };

        // Queued in the old scene's last frame.
        Engine.At(Phase.Pointer, () =>
        {
            if (Scenes.ActiveName == "A") Utils.EventSync(new BackKeyPressed());
        });
        int late = 0;
        Utils.EM.AddListener<BackKeyPressed>(_ => late += Scenes.ActiveName == "A" ? 0 : 1);

        Story.Clear();
        Utils.EventAsync(new LoadSceneEvent("B", throughLoading));
        // Checked without a frame in between: the state changes within the request itself.
        Assert.Equal(GameConsts.GameState.Loading, BareGame.Registry.CurrentState);
        Headless.StepSeconds(1);

        // The old controller is released before its scene's objects go. The volume of 0.5 shows
        // that a setting survives the change, and the interface comes last, with the start screen
        // 7 given in Open.
        Assert.Equal(
        [
            "controller of A released", "actor of A goes", "actor of B wakes, volume 0.5", "app hears of B",
            "B starts in state Menu", "B makes GUI[Panel]", "controller of B gets GUI[Panel] at 7",
        ], Story);
        Assert.Equal(0, late);
        Assert.Single(BareGame.Registry.SceneControllers);
        Assert.Null(Bar);
    }, new Listener("app")));

    [Fact]
    public void The_bar_waits_for_the_handler_and_goes_a_moment_after_it_is_full() => Isolated.Run(() => BareGame.Play(() =>
    {
        Open("A", reportOfB: 80);
        Utils.EventAsync(new LoadSceneEvent("B", true, delay: 0.5f));
        Headless.Step(3);
        Assert.Equal("Loading", Scenes.ActiveName);
        // Three frames and 0.45 s make up the 0.5 s delay, so the loading scene is still up and
        // the progress has not begun.
        Headless.StepSeconds(0.45);
        Assert.Equal(("Loading", 0), (Scenes.ActiveName, Bar!.totalLoadProgress));

        Headless.StepSeconds(5);
        // B is active, but its handler reported only 80, so the bar holds at 84 even after five
        // seconds.
        Assert.Equal(("B", "84 %"), (Scenes.ActiveName, Bar!.loadingBarText!.Text));
        // The delay is used up by this change and does not carry over to the next request.
        Assert.Equal(0, Lyr.Engine.LevelLoadManager._delayTimeToLoadScene);
        Assert.Equal(0.84f, Bar.loadingBarSlider!.Value, 3);

        // The missing report fills the bar. It is still there, full, after 0.25 s and gone 0.1 s
        // later.
        Scenes.Find<Handler>()!.initProgressCallback!(100);
        Headless.StepSeconds(0.25);
        Assert.Equal(1, Bar!.loadingBarSlider!.Value);
        Headless.StepSeconds(0.1);
        Assert.Null(Bar);
    }));

    [Fact]
    public void No_request_leaves_a_bar_standing_or_loads_for_ever() => Isolated.Run(() => BareGame.Play(() =>
    {
        Open("A", reportOfB: 10);
        Scenes.Register("Bare", 9, () => { });
        List<string> loaded = [];
        Scenes.Loaded += (scene, _) => loaded.Add(scene);

        // Awkward targets in a row: the loading scene itself, no name, B whose handler stops at
        // 10, A which must clear B's bar, and Bare, which has no handler to report at all. Only B
        // may keep a bar.
        foreach (string scene in new[] { "Loading", "", "B", "A", "Bare" })
        {
            Utils.EventAsync(new LoadSceneEvent(scene, true));
            Headless.StepSeconds(1);
            Assert.Equal(scene == "B" ? 1 : 0, Scenes.FindAll<LoadingSceneProgress>().Count);
        }
        // The first three requests together bring a single pass through Loading, so the first two
        // start no cycle of their own.
        Assert.Equal(["Loading", "B", "Loading", "A", "Loading", "Bare"], loaded);
        BareGame.TakeError("No Level name provided to load");
    }));

    [Fact]
    public void A_request_in_the_middle_of_a_change_replaces_its_target() => Isolated.Run(() => BareGame.Play(() =>
    {
        Open("A");
        Utils.EventAsync(new LoadSceneEvent("B", true, delay: 0.5f));
        // 0.2 s lies within the delay of 0.5 s, so B has not been loaded when the new target
        // arrives.
        Headless.StepSeconds(0.2);
        Assert.Equal("Loading", Scenes.ActiveName);
        Utils.EventAsync(new LoadSceneEvent("A", true));
        Headless.StepSeconds(2);
        Assert.Equal("A", Scenes.ActiveName);
        Assert.Null(Bar);
    }));

    /// <summary>
    /// Two requests for the same scene load it once, and an overtaken Bare never appears. In the
    /// last row the second request asks for a direct change but still passes through Loading,
    /// because the first has already led there.
    /// </summary>
    [Theory]
    [InlineData("B", false, false, "B")]
    [InlineData("B", true, true, "Loading B")]
    [InlineData("Bare", true, true, "Loading B")]
    [InlineData("Bare", true, false, "Loading B")]
    public void The_last_of_two_quick_requests_is_met_once(string first, bool firstThroughLoading, bool thenThroughLoading,
        string changes) => Isolated.Run(() => BareGame.Play(() =>
    {
        Open("A");
        Scenes.Register("Bare", 9, () => { });
        List<string> loaded = [];
        Scenes.Loaded += (scene, _) => loaded.Add(scene);
        Utils.EventAsync(new LoadSceneEvent(first, firstThroughLoading));
        Headless.Step();
        Utils.EventAsync(new LoadSceneEvent("B", thenThroughLoading));
        Headless.StepSeconds(1);
        Assert.Equal(changes, string.Join(' ', loaded));
    }));

    [Fact]
    public void A_scene_delivers_one_queued_message_a_frame() => Isolated.Run(() => BareGame.Play(() =>
    {
        // Without a scene handler nothing empties the queue, so five frames leave both messages
        // waiting. Once one is added they come out one per frame, in the order sent.
        Utils.EventSync(new Ping("early"));
        Utils.EventSync(new Ping("later"));
        Headless.Step(5);
        Assert.Empty(Story);

        new Node("Plain").Add<SceneHandler>();
        Headless.Step();
        Assert.Equal(["app hears early"], Story);
        Headless.Step();
        Assert.Equal(["app hears early", "app hears later"], Story);
    }, new Listener("app")));

    [Fact]
    public void Quitting_sets_the_state_releases_controllers_and_ends_the_scene() => Isolated.Run(() => BareGame.Play(() =>
    {
        Open("A");
        var registry = BareGame.Registry;
        Utils.EM.AddListener<ApplicationQuitEvent>(_ => Story.Add($"quit in state {registry.CurrentState}"));
        // A controller of a class that is already present is not taken on: only the first reports
        // its release below.
        Utils.EventAsync(new AddAppController(new Listener("a second of its class")));
        Story.Clear();
        Engine.Shutdown();

        // The state is Quitting before the quit message goes out, and listeners hear it while the
        // scene still stands.
        Assert.Equal(["app released", "quit in state Quitting", "controller of A released", "actor of A goes"], Story);
    }, new Listener("app")));

    sealed class Lonely : SingleTon<Lonely>;

    [Fact]
    public void A_singleton_is_made_once_and_never_again_after_its_end() => Isolated.Run(() =>
    {
        // A component on an inactive node does not count as the instance, so the first access
        // makes a node of its own.
        new Node("Hidden") { Active = false }.Add<Lonely>();
        Assert.False(Lonely.IsInstatiated);
        var made = Lonely.Instance;
        Assert.Equal($"(singleton) {typeof(Lonely).FullName}", made.Node.Name);
        Assert.Same(made, Lonely.Instance);

        made.Node.DestroyNow();
        var placed = new Node("Placed").Add<Lonely>();
        // After the instance is destroyed, access gives null even though another component is in
        // place. Clearing the flag lets the placed one be found.
        Assert.Null(Lonely.Instance);
        Lonely.CheckForAppQuitting = false;
        Assert.Same(placed, Lonely.Instance);
    });

    /// <summary>
    /// Both scenes share one factory, and the loop variable is new in each round, so each factory
    /// keeps its own name. The template must be registered before the load, as the handler builds
    /// its interface from it. The first letter serves as the scene's number, and three frames let
    /// the handler start before the test goes on.
    /// </summary>
    static void Open(string first, float reportOfB = 100)
    {
        Content.RegisterTemplate("uiprefabs/Panel", () => new Node("Panel"));
        foreach (string name in new[] { "A", "B" })
        {
            Scenes.Register(name, name[0], () =>
            {
                new Node(name).Add(new Handler
                {
                    gameState = GameConsts.GameState.Menu,
                    uiPrefabPath = "Panel",
                    startScreen = 7,
                    Reports = name == "B" ? reportOfB : 100,
                });
                new Node($"actor of {name}").Add<Actor>();
            });
        }
        Scenes.LoadNow(first);
        Headless.Step(3);
    }
}
