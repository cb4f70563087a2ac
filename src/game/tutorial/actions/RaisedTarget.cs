namespace Lyr;

/// <summary>A target that stands above the tint until it is put back as it was.</summary>
sealed class RaisedTarget
{
    public const int Order = 100;

    readonly List<(Node Node, int Layer)> layers;

    /// <summary>Only those that could be pressed before: another screen may have locked the rest for good reason.</summary>
    readonly List<Button> locked;

    public RaisedTarget(TutorialTarget target, int order, IEnumerable<Node> partsOfTheWorld, IEnumerable<Button> buttons)
    {
        Target = target;
        layers = target.IsUI ? [] : [.. partsOfTheWorld.Select(node => (node, node.Layer))];
        foreach (var (node, _) in layers) node.Layer = TutorialManager.TutorialLayer;
        target.SetLayer(order);
        locked = [.. buttons.Where(button => button.Interactable)];
        foreach (var button in locked) button.Interactable = false;
    }

    public TutorialTarget Target { get; }

    public static void PutBack(List<RaisedTarget> all)
    {
        all.ForEach(raised => raised.PutBack());
        all.Clear();
    }

    void PutBack()
    {
        foreach (var (node, layer) in layers)
            if (node != null) node.Layer = layer;
        foreach (var button in locked)
            if (button != null) button.Interactable = true;
        if (Target != null) Target.SetLayer(0);
    }
}
