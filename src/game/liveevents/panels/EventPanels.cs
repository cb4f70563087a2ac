using Quillon;

namespace Lyr.LiveEvents;

/// <summary>The panel of each kind of events, under the name by which the dialog asks for it.</summary>
public static class EventPanels
{
    public static void Register()
    {
        foreach (var kind in Enum.GetValues<EventKind>())
        {
            string name = $"{kind}_Content";
            Content.RegisterTemplate($"uiprefabs/EventSystem/{name}", () => new Node(name).Stretch().Add(Make(kind)).Node);
        }
    }

    static Component Make(EventKind kind) => kind.Traits().Panel switch
    {
        EventPanel.Tasks => new LiveEventProgressDialog(),
        EventPanel.Sections => new DailyEventProgressDialog(),
        EventPanel.Race => new WeeklyEventProgressDialog(),
        EventPanel.Tiers => new SeasonalEventProgressDialog(),
    };
}
