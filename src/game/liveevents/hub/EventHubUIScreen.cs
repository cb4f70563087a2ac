/*
 * Lays out the hub's page and hands its nodes to an EventHud, which lists the events and can open
 * their dialogs. Build makes the list, the page for when there is nothing to show, and the
 * spinner. Leaving the screen sends EventTabDisableEvent, the sign for what was opened from here
 * to close.
 */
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
        var nothing = soon.Empty("Nothing", "trophy", "", "ID_PLAY");
        nothing.Action!.Reacts(0, () => SwitchScreen((int)MainMenuScreenType.MainMenuPanel));
        var picture = nothing.Icon.Node.Art("Picture", 44).Hidden();
        // Both sizes keep the picture at about 2.4 to 1, so a new size should too.
        nothing.Node.Arranged(
            upright: () => picture.Place(Anchor.Bottom, 0, 0, 800, 333),
            wide: () => picture.Place(Anchor.Bottom, 0, 0, 480, 200));
        Node.ScreenHead("Head", "ID_TAB_EVENTS", belowTopBar: true);

        // The empty page goes over in pieces, its text still blank and its picture hidden.
        var hud = view.Node.Add(new EventHud
        {
            content = view.Content!,
            commingSoon = soon,
            commingSoondefault = nothing.Icon,
            commingSoonImg = picture,
            UnlocksAtLvl = nothing.Text,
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
