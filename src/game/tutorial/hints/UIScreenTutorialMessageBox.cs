using Quillon;
using Quillon.UI;
using Quillon.UI.Kit;

namespace Lyr.UI;

/// <summary>What a <see cref="UIScreenTutorial"/> says, with a switch for players who want no more tips.</summary>
public sealed class UIScreenTutorialMessageBox : Component, IBackKeyTarget
{
    const string SwitchName = "DisableTutorial", OkName = "OK_Tutorial";

    Action done = null!;

    /// <summary>Makes the box. The component belongs on what darkens the screen, since the back key closes both.</summary>
    /// <param name="front">Lies over the screen.</param>
    /// <param name="entry">The box points at its button.</param>
    /// <param name="done">Called when the player has read it.</param>
    public static UIScreenTutorialMessageBox Build(Node front, UIScreenTutorial.TutorialButtonInfo entry, Action done)
    {
        var speech = front.Speech("Message", entry.title, entry.highlightMessage);
        var (node, box) = (speech.Node, new UIScreenTutorialMessageBox { done = done });
        node.Get<ColumnLayout>()!.Spacing = 14;
        if (entry.tapType == UIScreenTutorial.TapType.OnlyOKButton)
            node.PrimaryButton(OkName, "ID_HINT_GOTIT", textSize: 44).Sized(360, 116).OnClick.Add(done);
        if (entry.tapType == UIScreenTutorial.TapType.AnywhereOnScreen) speech.AddGoOn();
        var line = node.Row("Foot", 20).Node.Prefer(height: 100);
        line.Words("Words", "ID_TOUR_NOMORE", TextStyle.Small);
        line.Switch(SwitchName).Sized(144, 80).OnValueChanged.Add(box.OnValueChange);
        speech.PointAt(entry.tutorialButton);
        return box;
    }

    public void OnBackKeyPressed() => done();

    void OnValueChange(bool isOn)
    {
        UIScreenTutorial.AreWanted = !isOn;
        if (isOn) done();
    }
}
