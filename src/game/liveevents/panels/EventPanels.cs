namespace Lyr.LiveEvents;

/// <summary>The panel of each kind of events, under the name by which the dialog asks for it.</summary>
public static class EventPanels
{
    public static void Register()
    {
        Register<SeasonalEvent, SeasonalEventProgressDialog>();
        Register<WeeklyEvent, WeeklyEventProgressDialog>();
        Register<DailyEvent, DailyEventProgressDialog>();
        Register<LiveEvent, LiveEventProgressDialog>();
        Register<CollectionEvent, LiveEventProgressDialog>();
    }

    static void Register<TEvent, TPanel>() where TEvent : BaseEvent where TPanel : Component, IEventProgressDialog, new()
    {
        string name = $"{typeof(TEvent).Name}_Content";
        Content.RegisterTemplate($"uiprefabs/EventSystem/{name}", () => new Node(name).Stretch().Add<TPanel>().Node);
    }
}
