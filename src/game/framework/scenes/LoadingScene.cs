using Lyr;
using Quillon.Art;
using Quillon.UI;

namespace Quillon;

/// <summary>The loading scene: the ball hops towards the sun while a bar fills. All of it stays until the bar is full.</summary>
public static class LoadingScene
{
    /// <summary>Before a run it comes out of the curtain.</summary>
    const float FadeSeconds = 0.2f;

    public static void Register() => Scenes.Register(nameof(SceneType.Loading), (int)SceneType.Loading, Build);

    /// <summary>The bar at the foot of the road.</summary>
    internal static Slider AddBar(Node parent)
    {
        var bar = parent.Bar("Bar").Place(Anchor.Bottom, 0, 150, 720, 32);
        bar.Node.Get<Shape>()!.Color = Palette.Edge;
        return bar.Node.Add(new Slider { Bar = bar.Fill.Node, Interactable = false });
    }

    static void Build()
    {
        var root = new Node("LoadingSceneProgress");
        root.Add(new Canvas { Order = CanvasOrders.LoadingScene });
        root.AddChild("Sunset").Stretch().Add(new Sunset { ShowsBall = true, CatchesPointer = true });
        // A song's cover takes its place.
        if (!Constants.isGamePlayBtnClicked) root.AddChild("Logo").Stretch().Add(new Logo { IsAtRest = true });
        var bar = AddBar(root);
        SongLoader.AddTo(root, bar.Node.Get<Bar>()!.Fill);
        if (LoadingTransition.IsInstatiated && LoadingTransition.Instance.IsCovering)
            root.Add(new CanvasGroup { Alpha = 0 }).FadeTo(1, FadeSeconds);
        root.Add(new LoadingSceneProgress
        {
            loadingBarSlider = bar,
            loadingBarText =
                root.Text("Percentage", "0 %", TextStyle.Number.In(Palette.SoftText)).Place(Anchor.Bottom, 0, 70, 300, 60),
            progressSpeed = 5,
        });
    }
}
