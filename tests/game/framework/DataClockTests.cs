/*
 * Checks the game clock and its countdowns in simulated time. The time service is a file in a
 * temporary folder, addressed by a file URI, whose text is the seconds since 1970; the test
 * rewrites it to play a missing, a good and a bad answer. Countdowns are started and withdrawn by
 * messages, and `ended` records the order in which they finish. The steps build on one another, so
 * a changed duration shifts the later expectations.
 */
using Lyr;
using Lyr.Engine;

namespace Quillon.Tests;

public class DataClockTests
{
    [Fact]
    public void Countdowns_follow_the_service_and_each_ends_once()
    {
        using var folder = new TempFolder();
        Isolated.Run(() => BareGame.Play(() =>
        {
            string service = folder.File("seconds");
            var clock = TimeUtils.Instance;
            clock.url = new Uri(service).AbsoluteUri;
            Node owner = new("Owner");
            List<string> ended = [];
            Label left = new Node().Add<Label>(), date = new Node().Add<Label>(), wrong = new Node().Add<Label>();
            var bar = new Node().Add(new Slider { Value = 1 });
            var dawn = new DateTime(1970, 1, 2);
            var soon = dawn.AddSeconds(90);
            // The label shows the time to targetTime, not the remaining 3 s: one second after dawn
            // it reads 1:29, as 90 - 1 = 89 s.
            Count("short", new() { remainingTime = 3, targetTime = soon, rtDisplayPattern = @"m\:ss", text = left });
            Count("sliding", new() { remainingTime = 9, slider = bar });
            // The pattern is no valid format. The label must stay empty, and the countdown must
            // end all the same.
            Count("faulty", new() { remainingTime = 9, rtDisplayPattern = "!", text = wrong });
            var taken = Count("taken back", new() { remainingTime = 1 });
            var nextDay = dawn.AddDays(1);
            // In the verbatim pattern \n is a backslash and an n, but the label must show a real
            // line break.
            Count("date", new()
            {
                timerType = TimerType.targetTime,
                targetTime = nextDay,
                ttDisplayPattern = @"d MMM\nyyyy",
                text = date,
            });

            // Without an answer nothing counts, and the service is asked again after two minutes.
            Headless.StepSeconds(100);
            Assert.Equal((default, ""), (Now(), left.Text));
            File.WriteAllText(service, "86400");
            // 100 + 20.5 s passes the two minutes. The clock moves in whole seconds, so the extra
            // half does not show yet.
            Headless.StepSeconds(20.5);
            Assert.Equal(dawn, Now());

            Utils.EventAsync(new RemoveTimerComponentEvents(taken));
            Headless.StepSeconds(1);
            Assert.Equal((dawn.AddSeconds(1), "1:29", "3 Jan\n1970", ""), (Now(), left.Text, date.Text, wrong.Text));
            Headless.StepSeconds(2);
            Assert.Equal(["short Owner"], ended);
            Assert.Equal(0.95f * 0.95f, bar.Value, 0.04f);

            // An answer that is no time changes nothing; a good one sets the clock, here to the day of the fixed date.
            File.WriteAllText(service, "soon");
            Headless.SetFocus(false);
            Headless.SetFocus(true);
            Headless.StepSeconds(1);
            // The clock simply counts on: 1 + 2 + 1 = 4 seconds since dawn.
            Assert.Equal(dawn.AddSeconds(4), Now());
            File.WriteAllText(service, $"{(nextDay - DateTime.UnixEpoch).TotalSeconds - 2}");
            clock.GetTime();
            Headless.StepSeconds(9);
            // The date is 2 s away after the new answer and so overtakes the two countdowns of 9
            // s, which have run for 4.
            Assert.Equal(["short Owner", "date Owner", "sliding Owner", "faulty Owner"], ended);

            Scenes.Register("Next", 9, () => { });
            Scenes.LoadNow("Next");
            // The variable still holds the old clock, which compares equal to null once its scene
            // is gone. Its successor starts without a time.
            Assert.True(clock == null && TimeUtils.Instance != null && Now() == default);

            TimerComponentEvent Count(string name, TimerComponent timer)
            {
                TimerComponentEvent message = new(timer, owner, node => ended.Add($"{name} {node!.Name}"));
                Utils.EventAsync(message);
                return message;
            }

            // MaxValue would remain if nobody answered, which keeps that case apart from a clock
            // without a time. The answer has to arrive before EventAsync returns.
            static DateTime Now()
            {
                DateTime now = DateTime.MaxValue;
                Utils.EventAsync(new GetCurrentTimeEvent(answer => now = answer));
                return now;
            }
        }));
    }
}
