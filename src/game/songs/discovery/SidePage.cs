/// <summary>A page that slides in from the right over the screen it belongs to.</summary>
public abstract class SidePage : Component
{
    protected const float Top = 312;

    const float Seconds = 0.25f;

    /// <summary>In a landscape window, the share of it that the page is aside when its title can no longer be seen.</summary>
    const float TitleFade = 0.25f;

    RawImage ground = null!;
    ScreenHead head = null!;
    CanvasGroup words = null!;

    public bool IsOpen { get; private set; }

    /// <param name="instantly">Nobody sees it go.</param>
    public void Close(bool instantly = false)
    {
        if (!IsOpen) return;
        IsOpen = false;
        if (instantly) Node.Active = false;
        else Node.SlideOut(Seconds);
    }

    /// <param name="back">The name of the arrow, to which the screen listens.</param>
    protected void Build(string back)
    {
        Node.Stretch();
        ground = Node.Backdrop();
        head = Node.ScreenHead("Head", "", belowTopBar: true);
        head.BackButton(back);
        words = head.Node.Add(new CanvasGroup());
        Node.Active = false;
    }

    /// <param name="light">Colours what falls on the page from above; none leaves that as it is.</param>
    protected void Open(string title, Color? light)
    {
        head.Title.Show(title);
        if (light is { } color) ground.Fill = Surfaces.Evening(Color.Lerp(Surfaces.PlumLight, color, 0.35f));
        if (!IsOpen) Node.SlideIn(Seconds);
        IsOpen = true;
    }

    /// <summary>The title stands level with the top bar there, and would slide through it.</summary>
    protected override void OnStep()
    {
        float aside = Node.Rect.AnchoredPosition.X / Page.Window.Width;
        words.Alpha = Page.IsWide ? 1 - Maths.Clamp01(aside / TitleFade) : 1;
    }
}
