using System.Collections;
using Quillon.UI;

namespace Quillon;

/// <summary>
/// The last picture before all of the screen changes, fading over what comes. Show it before the change: of a scene or screen
/// that is left, nothing stays to fade.
/// </summary>
public sealed class Afterimage : Component
{
    const float Seconds = 0.12f;

    /// <summary>The most of a fade that one frame can take.</summary>
    const float LongestStep = 0.04f;

    /// <summary>What covers all would leave nothing behind it to be drawn.</summary>
    const float AllButWhole = 0.995f;

    /// <summary>The longest wait for what comes, in frames: a slow machine has no short ones.</summary>
    const int Patience = 8;

    // Half as sharp as a large window.
    const int Pixels = 540 * 960;

    RawImage picture = null!;

    public static void Show()
    {
        var root = new Node("Afterimage");
        root.KeepAcrossScenes();
        root.Add(new Canvas { Order = CanvasOrders.Afterimage, TakesPointer = false });
        var picture = root.AddChild("Picture").Stretch().Add(new RawImage { Texture = Window.Capture(Pixels), FillsWindow = true });
        root.Add(new Afterimage { picture = picture });
    }

    /// <summary>
    /// Takes away what covers a new scene or screen. Its first frames may each be longer than the whole fade, which would then
    /// stand still with two pictures in one: so it begins after the first short one.
    /// </summary>
    public static IEnumerator Fade(Node cover, float seconds)
    {
        var group = cover.GetOrAdd<CanvasGroup>();

        // What comes has just been made. It is drawn a frame later, since both take their time.
        group.Alpha = 1;
        yield return null;
        group.Alpha = AllButWhole;
        double start;
        int frames = 0;
        do
        {
            start = Time.Real;
            yield return null;
        }
        while (Time.Real - start > LongestStep && ++frames < Patience);

        for (float left = 1; left > 0; left -= Math.Min(Time.UnscaledDelta, LongestStep) / seconds)
        {
            // It falls fast at first: while both pictures are strong, nothing can be read.
            group.Alpha = left * left * left;
            yield return null;
        }
    }

    protected override void OnStart() => Run(Leave());

    protected override void OnDestroyed() => picture.Texture?.Destroy();

    IEnumerator Leave()
    {
        yield return Run(Fade(Node, Seconds));
        Node.Destroy();
    }
}
