using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Lyr.UI;
using Quillon.UI;

namespace Quillon;

/// <summary>
/// Explains a screen of the menu when it is first seen, in a sentence, to players who have taken the lobby's tours, as long as
/// there is room for it. To add one, name a node of the screen and the texts.
/// </summary>
public sealed class ScreenTips : Component
{
    /// <summary>Seconds for which the part that is explained has to lie still and free: it may roll or slide in.</summary>
    const float FirstLook = 1.2f;

    static readonly Dictionary<MainMenuScreenType, (string Part, string Title, string Text)> Tips = new()
    {
        [MainMenuScreenType.JourneyScreen] = ("Ball", "ID_JOURNEY", "ID_TOUR_JOURNEY_TEXT"),
        [MainMenuScreenType.BallSelection] = ("Balls", "ID_PRODUCTTYPE_BALL", "ID_TOUR_BALLS_TEXT"),
    };

    static bool AreWanted => Constants.IsToolTipFinish((int)Constants.ToolTip.secondtimelobby);

    protected override void OnEnabled() => Utils.EM.AddListener<UIManagerScreenChanged>(OnScreen);

    protected override void OnDisabled() => Utils.EM.RemoveListener<UIManagerScreenChanged>(OnScreen);

    void OnScreen(UIManagerScreenChanged change)
    {
        if (!AreWanted || !Tips.TryGetValue((MainMenuScreenType)change.screenId, out var tip)) return;
        var screen = Scenes.FindAll<BaseScreenUI<MainMenuScreenType>>().Find(each => (int)each.screenID == change.screenId);
        if (screen is null || screen.Node.Get<UIScreenTutorial>() is not null) return;
        if (screen.Node.Find(tip.Part, hiddenToo: false) is not { } part) return;
        screen.Node.Add(new UIScreenTutorial
        {
            tutorialButtonsInfo =
            [
                new($"{screen.screenID}", part, tip.Title, tip.Text, UIScreenTutorial.TapType.AnywhereOnScreen, delay: 0)
                {
                    m_NotifyOnTutorialReady = resume =>
                    {
                        if (SequenceOrganizer.TakeRoom()) Run(AwaitRest(part, resume));
                        else resume(false);
                    },
                },
            ],
        });
    }

    static IEnumerator AwaitRest(Node part, Action<bool> resume)
    {
        var (place, since) = (part.ScreenBox(), Time.Now);
        while (part != null && Time.Now < since + FirstLook)
        {
            yield return null;
            if (part != null && (part.ScreenBox() != place || BackKeyController.Topmost() is SelfClosingDialog))
                (place, since) = (part.ScreenBox(), Time.Now);
        }
        resume(true);
    }
}
