namespace Quillon;

/// <summary>The player's ball rolls along with the score's bar, and hops when it has arrived.</summary>
public sealed class ScoreBall : Component
{
    const float Size = 68, HopHeight = 90, HopSeconds = 0.5f;

    Bar bar = null!;
    BallView ball = null!;
    float value;
    bool hasHopped;

    public static void AddTo(Bar bar)
    {
        var ball = BallView.Build(bar.Node, "Ball", Size);
        bar.Node.Add(new ScoreBall { bar = bar, ball = ball });
    }

    protected override void OnStart()
    {
        Utils.EventAsync(new GetCurrentBallProductEvents(used => ball.Show(used?.assetPath)));

        // It only rolls: turning for ever, it would have the whole screen drawn anew.
        ball.Enabled = false;
        Place(0);
    }

    protected override void OnStep()
    {
        if (bar.Value != value)
        {
            value = bar.Value;
            Place(0);
        }
        else if (value > 0 && !hasHopped)
        {
            hasHopped = true;
            Tween.Between(ball, 0, 1, HopSeconds, done => Place(HopHeight * 4 * done * (1 - done))).Eased(Ease.Linear);
        }
    }

    void Place(float height)
    {
        bar.Mark(ball.Node, value, height);
        ball.Node.LocalAngles = new(0, 0, -360 * value * bar.Node.Rect.Width / (MathF.PI * Size));
    }
}
