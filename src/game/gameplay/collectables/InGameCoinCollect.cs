using System.Collections;

namespace Quillon;

/// <summary>A handful of coins that burst apart and then fly to a counter.</summary>
public sealed class InGameCoinCollect : Component
{
    /// <summary>Seconds after which the first coins are at the counter.</summary>
    const float ArrivalSeconds = 0.6f;

    public static Action? OnCompleteAnimation;

    public List<Coin> childs = [];
    public Ease easeType = Ease.Linear;

    /// <summary>A factor on all durations.</summary>
    public float speedMultiplier = 1;

    public string rotateAnimation = "CoinRotation";

    /// <summary>
    /// A coin, the local place that it bursts to, and the seconds until it is there and until it is at the counter.
    /// </summary>
    public sealed record Coin(Node Node, Vector3 BurstPlace, float blastMoveDuration, float dooberCoinDuration);

    public void SetData(Vector3 dooberPos, Action? actionCallback) => Run(Burst(dooberPos, actionCallback));

    IEnumerator Burst(Vector3 counter, Action? done)
    {
        var animator = Node.Get<Animator>();
        animator?.Play(rotateAnimation);
        var flights = childs.ConvertAll(coin =>
        {
            coin.Node.LocalPosition = Vector3.Zero;
            return Tween.Sequence(coin.Node)
                .Then(coin.Node.MoveLocalTo(coin.BurstPlace, coin.blastMoveDuration * speedMultiplier).Eased(easeType))
                .Then(coin.Node.MoveTo(counter, (coin.dooberCoinDuration - coin.blastMoveDuration) * speedMultiplier)
                    .Eased(easeType));
        });

        yield return Wait.Seconds(ArrivalSeconds);
        OnCompleteAnimation?.Invoke();
        yield return Wait.Until(() => flights.TrueForAll(flight => flight.IsDone));
        animator?.CrossFade("Idle", 0.1f);
        done?.Invoke();
    }
}
