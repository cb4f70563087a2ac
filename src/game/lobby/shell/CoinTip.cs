/*
 * Dims the parent and points a speech bubble at the target. Build leaves CloseButton and Closed
 * for its caller to connect; until Closed is set, the back key does nothing here.
 */
using Lyr;

namespace Quillon;

/// <summary>Darkens the lobby and points at the first reward case.</summary>
sealed class CoinTip : Component, IBackKeyTarget
{
    public Button CloseButton = null!;
    public Action? Closed;

    public static CoinTip Build(Node parent, Node target)
    {
        var root = parent.AddChild("TutorialCoins").Stretch();
        root.Scrim();
        var speech = root.Speech("Tip", "ID_PRODUCTTYPE_COINS", "ID_COINTIP");
        speech.Node.AddChild("Gap").Prefer(height: 28);
        var button = speech.Node.PrimaryButton("CloseTutCoins", "ID_BUTTON_OK", textSize: 52).Sized(-1, 132);
        speech.PointAt(target);
        return root.Add(new CoinTip { CloseButton = button });
    }

    public void OnBackKeyPressed() => Closed?.Invoke();
}
