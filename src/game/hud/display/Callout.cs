namespace Quillon;

/// <summary>A word that pops up over the track, drifts upwards and fades. Shown again, it starts over.</summary>
public sealed class Callout : Component
{
    const float PopSeconds = 0.16f, FadeSeconds = 0.15f;

    public UITextLocalize Words = null!;

    /// <summary>How many times as large as usual it pops up.</summary>
    public float Size = 1;

    Tween? life;
    Callout[] neighbours = [];
    float seconds;
    double endsAt;

    /// <summary>Adds a hidden call-out that lasts so many seconds.</summary>
    public static Callout AddTo(Node parent, string name, string id, TextStyle style, float seconds)
    {
        var node = parent.AddChild(name);
        var body = node.AddChild("Body").Stretch();
        body.Add<CanvasGroup>();
        return node.Add(new Callout { Words = body.Words("Words", id, style), seconds = seconds }).Hidden();
    }

    /// <summary>Lets call-outs that stand in the same place wait for each other.</summary>
    public static void TakeTurns(params Callout[] callouts)
    {
        foreach (var callout in callouts) callout.neighbours = [.. callouts.Where(other => other != callout)];
    }

    public void Show(string id, int argument = 0)
    {
        Words.UpdateKeyword(id, true, argument);
        Show();
    }

    public void Show(int number)
    {
        Words.UpdateKeyword($"{number}", false);
        Show();
    }

    public void Show()
    {
        Node.Active = true;
        life ??= Tween.Between(this, 0, seconds, seconds, Pose).Eased(Ease.Linear).OnComplete(Hide);
        double startsAt = Time.Now;
        foreach (var other in neighbours) startsAt = Math.Max(startsAt, other.endsAt);
        endsAt = startsAt + seconds;
        life.Delayed((float)(startsAt - Time.Now)).Restart();
        Pose(startsAt > Time.Now ? seconds : 0);
    }

    // Only made transparent: words that are switched on look their text up again, at every landing.
    public void Hide()
    {
        endsAt = 0;
        life?.Kill();
        Pose(seconds);
    }

    void Pose(float time)
    {
        var body = Node.Child(0);
        body.LocalScale = new Vector3(Size * float.Lerp(0.6f, 1, Ease.OutBack.At(Maths.Clamp01(time / PopSeconds))));
        body.Rect.AnchoredPosition = new Vector2(0, 24 * time / seconds);
        body.Get<CanvasGroup>()!.Alpha = Maths.Clamp01((seconds - time) / FadeSeconds);
    }
}
