/*
 * Checks the contract of the event bus: TriggerEvent delivers at once, while QueueEvent stores a
 * message that a later Update delivers. Listeners write their name and the message's number to
 * `heard`, so one comparison covers who was called, how often and in which order. xUnit creates a
 * new object for each test, so bus and list start empty.
 */
using Lyr;

namespace Quillon.Tests;

public class EventBusTests
{
    record Ping(int Number) : GameEvent;

    sealed record LoudPing(int Number) : Ping(Number);

    readonly EventManager bus = new();
    readonly List<string> heard = [];

    [Fact]
    public void A_listener_is_called_once_and_only_for_its_exact_type()
    {
        bus.AddListener<Ping>(First);
        bus.AddListener<Ping>(Second);
        // The method group makes a new delegate, but delegates with the same target and method are
        // equal, so the bus can recognise the repetition.
        bus.AddListener<Ping>(First);
        bus.TriggerEvent(new Ping(1));
        // LoudPing derives from Ping and still reaches no Ping listener; the null after it is
        // ignored without an error.
        bus.TriggerEvent(new LoudPing(2));
        bus.TriggerEvent(null);
        bus.RemoveListener<Ping>(First);
        bus.RemoveListener<Ping>(First);
        bus.TriggerEvent(new Ping(3));

        Assert.Equal(["first 1", "second 1", "second 3"], heard);
    }

    [Fact]
    public void Queued_messages_arrive_one_a_frame_and_only_if_somebody_listened_when_they_were_sent()
    {
        Assert.False(bus.QueueEvent(new Ping(0)));
        bus.AddListener<Ping>(First);
        for (int number = 1; number <= 3; number++) Assert.True(bus.QueueEvent(new Ping(number)));
        Assert.Empty(heard);

        bus.Update();
        Assert.Equal(["first 1"], heard);
        bus.Update();
        // Message 3 was accepted while First was listening, but it is no longer heard when its
        // turn comes.
        bus.RemoveListener<Ping>(First);
        bus.Update();
        Assert.Equal(["first 1", "first 2"], heard);
        Assert.False(bus.QueueEvent(new Ping(4)));
    }

    [Fact]
    public void Listeners_that_come_or_go_during_a_delivery_count_from_the_next_message()
    {
        bus.AddListener<Ping>(_ =>
        {
            bus.RemoveListener<Ping>(First);
            bus.AddListener<Ping>(Second);
        });
        bus.AddListener<Ping>(First);
        // First is removed during this delivery and still hears message 1, while Second, added at
        // the same moment, does not. Message 2 finds the changed list.
        bus.TriggerEvent(new Ping(1));
        bus.TriggerEvent(new Ping(2));

        Assert.Equal(["first 1", "second 2"], heard);
    }

    [Fact]
    public void A_nested_message_is_delivered_first_and_an_error_reaches_the_sender()
    {
        bus.AddListener<Ping>(ping =>
        {
            if (ping.Number == 1) bus.TriggerEvent(new Ping(2));
            if (ping.Number == 3) throw new InvalidOperationException();
        });
        bus.AddListener<Ping>(First);
        bus.TriggerEvent(new Ping(1));

        // The throwing listener comes before First, so First never hears message 3.
        Assert.Throws<InvalidOperationException>(() => bus.TriggerEvent(new Ping(3)));
        Assert.Equal(["first 2", "first 1"], heard);
    }

    [Fact]
    public void An_emptied_bus_has_lost_listeners_and_queue_but_goes_on_working()
    {
        bus.AddListener<Ping>(First);
        bus.QueueEvent(new Ping(1));
        bus.Release();
        // Second is added before Update, so a queued message that had survived Release would be
        // heard.
        bus.AddListener<Ping>(Second);
        bus.Update();
        bus.TriggerEvent(new Ping(2));

        Assert.Equal(["second 2"], heard);
    }

    [Fact]
    public void Delivering_allocates_nothing()
    {
        int sum = 0;
        var ping = new Ping(1);
        bus.AddListener<Ping>(message => sum += message.Number);
        // One delivery before the measurement takes the one-time costs, such as compiling the
        // methods. The message is also made beforehand, so the loop measures the bus alone.
        bus.TriggerEvent(ping);

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) bus.TriggerEvent(ping);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    void First(Ping ping) => heard.Add($"first {ping.Number}");

    void Second(Ping ping) => heard.Add($"second {ping.Number}");
}
