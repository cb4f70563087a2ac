namespace Quillon.UI.Kit;

/// <summary>An evening at the foot of an upright page, where things that end high above it would leave the page bare.</summary>
public sealed class EveningBelow : Component
{
    /// <summary>The least room for it, how high it becomes at most, and how much of it shows.</summary>
    const float Least = 480, Most = 1020, Light = 0.7f;

    Vista evening = null!;
    Func<float> taken = null!;

    /// <summary>What the tabs cover of it, which have round corners.</summary>
    float covered;

    public static void AddTo(ScrollView list) => AddTo(list.Node, () => list.Content!.Rect.Height);

    /// <param name="view">Reaches from the first of the things to the page's foot.</param>
    /// <param name="taken">How much of that they take.</param>
    public static void AddTo(Node view, Func<float> taken)
    {
        var evening = view.Parent!.AddChild("Evening").Add(new Vista { Horizon = 0.56f, FillsWindow = true }).Hidden();
        // The page's own ground goes over into it.
        evening.High = evening.High.WithAlpha(0);
        evening.Node.Add(new CanvasGroup { Alpha = Light });
        evening.Node.SiblingIndex = view.SiblingIndex;
        float covered = view.InParents<PageFrame>() is { Area: PageArea.Page } ? TabBar.Height : 0;
        view.Add(new EveningBelow { evening = evening, taken = taken, covered = covered });
    }

    protected override void OnLateStep()
    {
        float things = taken(), free = Node.Rect.Height - things, height = Math.Min(Most, free + covered);
        // What is empty says so in its middle.
        evening.Node.Active = !Page.IsWide && things > Places.Margin && free > Least;
        if (!evening.Node.Active || evening.Node.Rect.Height == height) return;
        evening.Band(Anchor.Bottom, -covered, height).Size = 0.14f * height;
    }

    protected override void OnDisabled() => evening.Node.Active = false;
}
