using Lyr;
using Lyr.GameEvents;
using Lyr.LiveEvents;
using Lyr.UI;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>The running events. What opens from here closes itself when the player goes elsewhere.</summary>
[Screen(MainMenuScreenType.HubPanel)]
public sealed class EventHubUIScreen : BaseScreenUI<MainMenuScreenType>
{
    /// <summary>Below the top bar and the screen's title.</summary>
    internal const float ListTop = 296;

    /// <summary>Air above the first event.</summary>
    internal const float Above = 12;

    public override void Build()
    {
        Node.Backdrop();
        var view = Node.ScrollList("Events", 32).Stretch(top: ListTop);
        var soon = Node.AddChild("ComingSoon").Stretch().Over(PageArea.Page);
        var nothing = soon.Empty("Nothing", "trophy", "", "ID_PLAY").OnlyWide();
        nothing.Action!.Reacts(0, () => SwitchScreen((int)MainMenuScreenType.MainMenuPanel));
        var banner = soon.AddChild("Banner").Stretch(Places.Margin, ListTop + Above, Places.Margin).OnlyUpright();
        Node.ScreenHead("Head", "ID_TAB_EVENTS", belowTopBar: true);

        var hud = view.Node.Add(new EventHud
        {
            content = view.Content!,
            commingSoon = soon,
            commingSoonImg = banner.Art("Picture", 80).Band(Anchor.Top, 0, 420),
            UnlocksAtLvl = [nothing.Text, banner.Words("UnlocksAt", "", TextStyle.Heading.In(Palette.SoftText)).Band(Anchor.Top, -460, 80)],
            loading = Node.Spinner("Loading").Node,
        });
        Node.Arranged(hud.Arrange);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Constants.CallUserSession(nameof(EventScreen.Events));
    }

    protected override void OnDisabled() => Utils.EventAsync(new EventTabDisableEvent());
}
