using Lyr;
using Quillon.Art;
using Quillon.UI;

namespace Quillon;

/// <summary>The loading scene: the ball hops towards the sun while a bar fills. All of it stays until the bar is full.</summary>
public static class LoadingScene
{
    const float SinkingSeconds = 0.4f, AppearingSeconds = 0.2f;

    /// <summary>Seconds in which nearly every start is over.</summary>
    const float LongAfter = 5;

    /// <summary>The intro shows the same sunset: it goes on, and only what is new appears.</summary>
    static bool GoesOnFromIntro => Scenes.PreviousName == nameof(SceneType.Intro);

    public static void Register() => Scenes.Register(nameof(SceneType.Loading), (int)SceneType.Loading, Build);

    /// <summary>The bar at the foot of the road. When it has stood there for long, words below say that the game still tries.</summary>
    internal static Slider AddBar(Node parent)
    {
        var bar = parent.Bar("Bar").Place(Anchor.Bottom, 0, 150, 720, 32);
        bar.Node.Get<Shape>()!.Color = Palette.Edge;
        var words = bar.Node.Words("StillTrying", "ID_LOADING_LONGER", TextStyle.Body.Sized(38));
        words.Place(Anchor.Bottom, 0, -142, 1000, 56).Node.Add<CanvasGroup>();
        var appearing = new MotionClip().Track("", Channel.GroupAlpha, (0, 0), (LongAfter, 0), (LongAfter + AppearingSeconds, 1));
        words.Node.Add(new ClipPlayer { Clips = { ["In"] = appearing }, PlayWhenShown = "In", InRealTime = true });
        return bar.Node.Add(new Slider { Bar = bar.Fill.Node, Interactable = false });
    }

    /// <summary>What stands below the bar.</summary>
    internal static Label AddPercentage(Node parent) =>
        parent.Text("Percentage", "0 %", TextStyle.Number.In(Palette.SoftText)).Place(Anchor.Bottom, 0, 70, 300, 60);

    /// <summary>
    /// What covers the way into a run: the curtain brings it up, and the loading scene goes on with it, so both look the same.
    /// </summary>
    internal static Node AddSongPicture(Node parent)
    {
        var picture = parent.AddChild("SongPicture").Stretch();
        PlaceAsInRun(AddSunset(picture), 1);
        SongPoster.AddTo(picture);
        return picture;
    }

    static Sunset AddSunset(Node parent) =>
        parent.AddChild("Sunset").Stretch().Add(new Sunset { Ball = 1, CatchesPointer = true, FillsWindow = true });

    /// <summary>
    /// Brings horizon and sun to where the run has them, or a part of the way, so that one picture turns into the other.
    /// </summary>
    static void PlaceAsInRun(Sunset sunset, float share)
    {
        sunset.Lift = share * (Sunset.Horizon - Scenery.Horizon);
        sunset.SunHeight = float.Lerp(Sunset.RestingSun, Scenery.Horizon - Scenery.Light.Y, share);
    }

    static void Build()
    {
        var root = new Node("LoadingSceneProgress");
        root.Add(new Canvas { Order = CanvasOrders.LoadingScene });
        if (Constants.isGamePlayBtnClicked) AddSongPicture(root);
        else AddTitle(root);

        var foot = root.AddChild("Foot").Stretch();
        if (GoesOnFromIntro) foot.Appear(AppearingSeconds);
        var bar = AddBar(foot);
        root.Add(new SongLoader { loadingBar = bar.Node.Get<Bar>()!.Fill });
        root.Add(new LoadingSceneProgress
        {
            loadingBarSlider = bar,
            loadingBarText = AddPercentage(foot),
            progressSpeed = 5,
        });
    }

    static void AddTitle(Node root)
    {
        var sunset = AddSunset(root);
        if (Scenes.PreviousName == nameof(SceneType.Game))
            Tween.Between(sunset, 1, 0, SinkingSeconds, share => PlaceAsInRun(sunset, share)).Eased(Ease.InOutQuad);

        // A newcomer has seen the ball in the welcome.
        if (GoesOnFromIntro && Constants.IsTutorialCompleted)
            Tween.Between(sunset, 0, 1, AppearingSeconds, share => sunset.Ball = share);
        root.AddChild("Logo").Stretch().Add(new Logo { IsAtRest = true });
    }
}
