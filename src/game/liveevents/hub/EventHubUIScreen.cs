using Lyr;
using Lyr.GameEvents;
using Lyr.LiveEvents;
using Lyr.UI;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>The running events, one below the other. What opens from here closes itself when the player goes elsewhere.</summary>
[Screen(MainMenuScreenType.HubPanel)]
public sealed class EventHubUIScreen : BaseScreenUI<MainMenuScreenType>
{
    /// <summary>Below the top bar and the screen's title.</summary>
    const float ListTop = 296;

    public override void Build()
    {
        Node.Backdrop();
        var view = Node.ScrollList("Events", 32).Stretch(top: ListTop, bottom: HUDScreenUI.BarHeight);
        view.Content!.Get<ColumnLayout>()!.Padding = new Insets(Places.Margin, 12, Places.Margin, 60);
        view.Content!.Get<ColumnLayout>()!.LeastColumn = EventCell.PosterWidth;
        Node.ScreenHead("Head", "ID_TAB_EVENTS", belowTopBar: true);

        var soon = Node.AddChild("ComingSoon").Stretch(Places.Margin, ListTop + 12, Places.Margin, HUDScreenUI.BarHeight);
        view.Node.Add(new EventHud
        {
            content = view.Content!,
            commingSoon = soon,
            commingSoonImg = soon.Art("Picture", 80).Band(Anchor.Top, 0, 420),
            UnlocksAtLvl = soon.Words("UnlocksAt", "", TextStyle.Heading.In(Palette.SoftText)).Band(Anchor.Top, -460, 80),
            loading = Node.Spinner("Loading").Node,
        });
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Constants.CallUserSession(nameof(EventScreen.Events));
    }

    protected override void OnDisabled() => Utils.EventAsync(new EventTabDisableEvent());
}
