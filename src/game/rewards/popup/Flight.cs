using System.Collections;
using Quillon.AppEvents;
using Quillon.UI;

namespace Quillon;

/// <summary>Things that were won burst out where they lay and fly to their counter, which then counts up.</summary>
public static class Flight
{
    const int Most = 8;
    const float Size = 84, Spread = 150, BurstSeconds = 0.24f, FlySeconds = 0.4f, Gap = 0.045f;

    /// <summary>Start it before the new balance is fetched, or the counter runs ahead.</summary>
    /// <param name="kind">What flies: only what has a counter arrives.</param>
    /// <param name="amount">How many there are; a few stand for many.</param>
    /// <param name="from">Where they come from.</param>
    /// <returns>The seconds until the last one has arrived; none when no shown screen counts such things.</returns>
    public static float Start(EconomyType kind, int amount, Node from)
    {
        if (amount > 0 && kind == EconomyType.COINS) HUDScreenUI.instance.OrNull()?.topHUD.MakeRoomForCoins();
        if (amount < 1 || BalanceCounter.Of(kind) is not { } counter) return 0;

        int count = Math.Min(amount, Most);
        counter.Await(count);
        int landed = 0;
        return Fly(kind, count, from, counter.Node.Get<Pill>()!.Icon!.Node,
            () => Land(kind, counter, isHeard: ++landed == 1 || landed == count));
    }

    /// <summary>Whether a shown screen counts such things, or makes room for it.</summary>
    public static bool HasGoal(EconomyType? kind) => BalanceCounter.Of(kind) is not null
        || kind == EconomyType.COINS && HUDScreenUI.instance.OrNull() is { topHUD.ActiveAndEnabled: true };

    /// <summary>The same towards anything that is filled with such things.</summary>
    /// <param name="landed">Run for each thing as it arrives.</param>
    public static float Fly(EconomyType kind, int count, Node from, Node to, Action landed)
    {
        var sky = new Node(nameof(Flight)).Add(new Canvas { Order = CanvasOrders.Flight, TakesPointer = false }).Node;
        Vector2 start = from.ScreenBox().Center, end = to.ScreenBox().Center;
        float scale = sky.Get<Canvas>()!.Scale;
        for (int i = 0; i < count; i++)
        {
            var thing = sky.Icon($"{kind}{i}", kind.Item().drawing, Size, kind.Item().color).Node;
            thing.Position = new Vector3(start, 0);
            thing.LocalScale = Vector3.Zero;
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.6f * Random.Shared.NextSingle()) / count);
            var burst = start + scale * Spread * float.Lerp(0.5f, 1, Random.Shared.NextSingle()) * new Vector2(cos, sin);
            Tween.Sequence(thing)
                .ThenWait(i * Gap)
                .Then(thing.MoveTo(new Vector3(burst, 0), BurstSeconds))
                .Alongside(thing.ScaleTo(1, BurstSeconds).Eased(Ease.OutBack))
                .Then(thing.MoveTo(new Vector3(end, 0), FlySeconds).Eased(Ease.InQuad))
                .Alongside(thing.ScaleTo(0.6f, FlySeconds).Eased(Ease.InQuad))
                .ThenCall(() =>
                {
                    thing.Active = false;
                    landed();
                })
                .InRealTime();
        }
        float seconds = (count - 1) * Gap + BurstSeconds + FlySeconds;
        sky.Destroy(seconds + 0.5f);
        sky.Get<Canvas>()!.Run(EndWith(to));
        return seconds;

        // Over the next screen they would fly to nowhere.
        IEnumerator EndWith(Node goal)
        {
            yield return Wait.Until(() => goal == null || !goal.ActiveInHierarchy);
            sky.Active = false;
        }
    }

    /// <param name="isHeard">Each has a run of notes, and eight of them at once are a din: the first and the last ring.</param>
    static void Land(EconomyType kind, BalanceCounter counter, bool isHeard)
    {
        if (counter == null || !counter.ActiveAndEnabled) return;
        counter.Arrive();
        if (!isHeard) return;
        if (kind == EconomyType.COINS) Utils.EventAsync(new CoinsCollectedEvent());
        else Utils.EventAsync(new DiamondsCollectEvent());
    }
}
