namespace Quillon;

/// <summary>One ball large on its tile. It drops in, throws up its sparks, and turns.</summary>
public sealed class BallViewer : Component
{
    public const float Height = 830;

    /// <summary>How far the sun rises above that in a landscape window.</summary>
    public const float Beyond = 200;

    const float Size = 320, Foot = 110, DropHeight = 190, DropSeconds = 0.55f, HopSeconds = 0.62f;

    /// <summary>How much larger all of it is in a landscape window.</summary>
    const float Larger = 1.67f;

    /// <summary>The share of the drop that is the fall itself; the rest is a small bounce.</summary>
    const float Fall = 0.45f;

    BallStage stage = null!;
    BallView ball = null!;
    Particles sparks = null!;

    public static BallViewer AddTo(Node page)
    {
        var node = page.AddChild("Viewer");
        var stage = node.AddChild("Stage").Stretch().Add(new BallStage());
        // In a landscape window the other balls stand beside it, and there is room above.
        node.Arranged(() =>
        {
            float larger = Page.IsWide ? Larger : 1;
            (stage.FillsWindow, stage.Fade) = (!Page.IsWide, Page.IsWide ? 120 : 0);
            node.Place(Anchor.Top, 0, 0, Screen.Width / larger, Height).PivotAt(Anchor.Bottom).LocalScale = new Vector3(larger);
        });
        var ball = BallView.Build(node, "Ball", Size).Place(Anchor.Bottom, 0, Foot);

        // As in a run, with the ball's own size as the measure.
        var place = node.AddChild("Sparks").Place(Anchor.Bottom, 0, Foot, 0, 0);
        place.LocalScale = new Vector3(Size / (2 * BallPrefabs.Radius));
        var sparks = place.Add(new Particles
        {
            PlaysWhenShown = false,
            MaxCount = 60,
            Size = new(0.05f, 0.11f),
            Speed = new(0.25f, 0.62f),
            Life = new(0.5f, 0.9f),
            Direction = new(0, 0.7f, 0),
            Spread = new(1.1f, 0.5f, 0),
            Gravity = new(0, -0.9f, 0),
            Drag = 1.4f,
        });
        return node.Add(new BallViewer { stage = stage, ball = ball, sparks = sparks });
    }

    public void ShowBall(ProductInfo product)
    {
        ball.Show(product.assetPath);
        BallDesign.Of(product.assetPath).Dress(sparks);
        Tween.KillAll(ball);
        Tween.Between(ball, 0, 1, DropSeconds, done => Lift(DropHeight * Drop(done))).Eased(Ease.Linear);
        ball.CancelCalls(Land);
        ball.After(Fall * DropSeconds, Land);
    }

    /// <summary>It hops for joy.</summary>
    public void Hop()
    {
        Tween.KillAll(ball);
        Tween.Between(ball, 0, 1, HopSeconds, done => Lift(DropHeight * 4 * done * (1 - done))).Eased(Ease.Linear)
            .OnComplete(() => sparks.Emit(50));
        sparks.Emit(24);
    }

    static float Drop(float done)
    {
        float bounced = (done - Fall) / (1 - Fall);
        return done < Fall ? 1 - done * done / (Fall * Fall) : 0.16f * 4 * bounced * (1 - bounced);
    }

    void Land() => sparks.Emit(14);

    void Lift(float height)
    {
        stage.Lift = height;
        ball.Place(Anchor.Bottom, 0, Foot + height);
    }
}
