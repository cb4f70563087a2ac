using Lyr;
using Lyr.Events;
using Lyr.UI;
using Quillon.UI.Kit;

namespace Quillon.Bench;

/// <summary>Popups opened and closed over a screen, the first of the program's run among them.</summary>
internal sealed class PopupOpening : WindowMeasurement
{
    const int Period = 90;

    /// <summary>Before the menu, which comes after four seconds, no popup asks anything.</summary>
    const int First = 4 * Period;

    public override void Run()
    {
        var popups = new UIPopUp();
        void Build()
        {
            CompileEarly();
            QuillonGame.Register();
            _ = MainEntry.Instance;
            LocalizationManager.Instance.ReadLocalFile();
            // As every scene does while it loads.
            UIPopupPanel.Rehearse();
            var screen = new Node("Screen").Add<Canvas>().Node;
            screen.Backdrop();
            screen.Card("Card", "ID_101_SN", "", SixtyCards.Art(1)).Place(Anchor.Top, 0, -208);
            screen.PrimaryButton("Play", "ID_PLAY", "play").Place(Anchor.Top, 0, -1040);
        }

        void Step(int frame)
        {
            if (frame < First) return;
            if (frame % Period == 0)
                popups.ShowPopUp(new UIPopUPEvent("Id_Pop_LeaveGame", "Id_Pop_Wanttoleave", null, noEvent: null));
            if (frame % Period == Period / 2) popups.OnBackKeyPressed();
        }

        var frames = Frames(First + 6 * Period, Build, Step);
        Report("Longest frame while the first popup opens", frames[First..(First + Period)].Max(frame => frame.Whole), "ms", 33);
        Report("Longest frame while five more open", frames[(First + Period)..].Max(frame => frame.Whole), "ms", 33);
    }
}
