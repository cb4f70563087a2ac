using Quillon;
using Quillon.UI;
using Quillon.UI.Kit;

namespace Lyr.UI;

/// <summary>What a <see cref="UIScreenTutorial"/> says, with a switch for players who want no more tips.</summary>
public sealed class UIScreenTutorialMessageBox : Component, IBackKeyTarget
{
    const string SwitchName = "DisableTutorial", OkName = "OK_Tutorial";

    Action done = null!;
    Node target = null!;
    Node? hand;

    /// <summary>Makes the box. The component belongs on what darkens the screen, since the back key closes both.</summary>
    /// <param name="front">Lies over the screen.</param>
    /// <param name="entry">The box points at its button.</param>
    /// <param name="done">Called when the player has read it.</param>
    public static UIScreenTutorialMessageBox Build(Node front, UIScreenTutorial.TutorialButtonInfo entry, Action done)
    {
        var speech = front.Speech("Message", entry.title, entry.highlightMessage);
        var node = speech.Node;
        var box = new UIScreenTutorialMessageBox { done = done, target = entry.tutorialButton };
        node.Get<ColumnLayout>()!.Spacing = 14;
        if (entry.tapType == UIScreenTutorial.TapType.OnlyOKButton)
            node.PrimaryButton(OkName, "ID_HINT_GOTIT", textSize: 44).Sized(360, 116).OnClick.Add(done);
        if (entry.tapType == UIScreenTutorial.TapType.AnywhereOnScreen) speech.AddGoOn();
        var line = node.Row("Foot", 20).Node.Prefer(height: 100);
        line.Words("Words", "ID_TOUR_NOMORE", TextStyle.Small);
        line.Switch(SwitchName).Sized(144, 80).OnValueChanged.Add(box.OnValueChange);
        if (entry.tapType == UIScreenTutorial.TapType.OnObject) box.hand = front.Hand("Hand").Node;
        speech.PointAt(entry.tutorialButton);
        return box;
    }

    public void OnBackKeyPressed() => done();

    protected override void OnLateStep()
    {
        if (hand is null || target == null) return;
        var box = target.ScreenBox();
        hand.Rect.AnchoredPosition = hand.Parent!.FromScreen(new(box.Right, box.Bottom)) + new Vector2(-50, 60);
    }

    void OnValueChange(bool isOn)
    {
        UIScreenTutorial.AreWanted = !isOn;
        if (isOn) done();
    }
}
