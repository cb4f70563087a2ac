namespace Quillon.UI.Kit;

/// <summary>What <see cref="Surfaces.Scrim"/> darkens with.</summary>
sealed class Scrim : Image
{
    static readonly List<Scrim> Shown = [];

    /// <summary>The last that has come darkens the node: it is not of the same popup.</summary>
    public static bool Darkens(Node node) => Shown is [.., var top] && !node.IsWithin(top.Node.Parent!);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Shown.Add(this);

        // A field behind it would go on taking what is typed.
        Pointers.Selected = null;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Shown.Remove(this);
    }
}
