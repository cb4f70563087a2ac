namespace Quillon.UI.Kit;

/// <summary>Pages that come in from the right over the one that they belong to, and leave again. They fill their parent.</summary>
public static class Slides
{
    /// <summary>The page that is covered moves only so much of the way, behind the one that comes.</summary>
    const float Parallax = 0.33f;

    /// <summary>From edge to edge of the window, whatever the pages take of it.</summary>
    static float Way => Renderer.Right - Renderer.Left;

    /// <param name="page">Is shown.</param>
    /// <param name="seconds">How long it takes.</param>
    /// <param name="below">Moves a little aside, and is hidden in the end.</param>
    public static void SlideIn(this Node page, float seconds, Node? below = null)
    {
        page.Active = true;
        page.MoveToFront();
        page.Rect.AnchoredPosition = page.Rect.AnchoredPosition with { X = Way };
        page.SlideTo(0, seconds);
        below?.SlideTo(-Parallax * Way, seconds).OnComplete(() => below.Active = false);
    }

    public static void SlideOut(this Node page, float seconds, Node? below = null)
    {
        below?.Active = true;
        below?.SlideTo(0, seconds);
        page.SlideTo(Way, seconds).OnComplete(() => page.Active = false);
    }

    static Tween SlideTo(this Node page, float x, float seconds)
    {
        Tween.KillAll(page);
        page.GetOrAdd<SlidingPage>();
        return page.Rect.MoveTo(Axis.X, x, seconds).Eased(Ease.OutQuad);
    }
}
