using System.Collections;
using Quillon.UI;

namespace Lyr;

/// <summary>An invisible sheet over all screens, which takes every press while its node is shown. It outlives scenes.</summary>
public sealed class UIBlocker : SingleTon<UIBlocker>
{
    public const string TemplatePath = "UI/UIBlocker";

    /// <summary>
    /// A screen shows the sheet for two frames and hides it again, but not if it was hidden itself meanwhile.
    /// After this many seconds without a timed block the sheet lets go by itself, or the player would be stuck.
    /// </summary>
    const float LongestUntimed = 1;

    Element blocker = null!;

    public void TurnOn(float seconds) => Run(EnableBlocker(seconds));

    /// <summary>Blocks for some seconds of real time, unless a screen that is entered hides the sheet earlier.</summary>
    public IEnumerator EnableBlocker(float seconds)
    {
        CancelCalls();
        blocker.Node.Active = true;
        yield return Wait.RealSeconds(seconds);
        LetGo();
    }

    protected override void OnWake()
    {
        Node.KeepAcrossScenes();
        Node.Add(new Canvas { Order = CanvasOrders.InputBlocker });
        Node.Add<PointerArea>();
        blocker = Node.AddChild("Timed").Stretch().Add<PointerArea>();
        blocker.Node.Active = false;
    }

    protected override void OnEnabled() => AfterRealTime(LongestUntimed, LetGo);

    protected override void OnDisabled() => CancelCalls();

    void LetGo() => Node.Active = blocker.Node.Active = false;
}
