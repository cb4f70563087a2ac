using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

/// <summary>What a run may cost: no garbage while it is played, and nothing left behind when it is over.</summary>
public class LeanRunJourney
{
    [Fact]
    public void A_round_of_hops_landings_and_praise_allocates_nothing() => Isolated.Run(() => Journey.Play(game =>
    {
        (float Left, float Middle, float Right)[] kinds = [(1, 0, 0), (0, 1, -2), (0, -3, 0), (0, 0, 2), (0, 1, 1)];
        var rows = Enumerable.Range(1, 60).Select(row => kinds[row % kinds.Length])
            .Select((kind, row) => (2f * (row + 1), kind.Left, kind.Middle, kind.Right));
        var player = game.StartWithDocument(OwnTracks.Document(rows), endless: true);

        // Stars, gems, levels and streaks are over after two rounds, and with them the notices that need a new text.
        game.PlayUntil(player, () => Clock.roundNo == 2);
        player.Aim = 0.1f;
        game.PlayUntil(player, () => Clock is { roundNo: 3, timer: > 5 });
        long bytes = 0;
        int streak = Run.inputHandler.streakCount;
        while (Clock.timer < 55 && !Ball.isHopFailed)
        {
            player.Aim = Time.Frame / 100 % 2 * 0.1f;
            player.Steer();
            long before = GC.GetAllocatedBytesForCurrentThread();
            Engine.Step();
            bytes += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.Equal((50, 0), (Run.inputHandler.streakCount - streak, bytes));
    }));

    [Fact]
    public void Runs_in_a_row_leave_nothing_behind() => Isolated.Run(() => Journey.Play(game =>
    {
        string document = OwnTracks.Document((1, 0, 1, 0), (2, 0, -3, 0), (4, 1, 0, 0), (5, 0, 1, 0));
        List<WeakReference> runs = [];
        List<(int Parts, long Bytes)> inMenu = [];
        for (int run = 0; run < 10; run++)
        {
            var player = game.StartWithDocument(document);
            runs.Add(new WeakReference(Run));
            if (run % 2 == 0) game.PlayToTheEnd(player);
            else game.Miss(player);
            game.Tap(run % 2 == 0 ? "nextBtn" : "CloseBtn");
            if (run % 2 == 1) game.Tap("nextBtn");
            game.ReachMenu();
            game.Wait(3);
            inMenu.Add((Scenes.FindAll<Component>(hiddenToo: true).Count, GC.GetTotalMemory(forceFullCollection: true)));
        }

        // A listener that was never removed would keep its whole run alive; only the last is still known as the instance.
        Assert.DoesNotContain(runs[..^1], run => run.IsAlive);
        // From the third finished run on the lobby shows events. It can also have less to say than before, since events and cases
        // follow the real clock.
        Assert.InRange(inMenu[^1].Parts, 0, inMenu[5].Parts);
        Assert.InRange(inMenu[^1].Bytes, 0, inMenu[5].Bytes + 1_000_000);
    }));
}
