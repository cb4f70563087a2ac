namespace Quillon.UI.Kit;

/// <summary>What <see cref="Surfaces.Scrim"/> darkens with.</summary>
sealed class Scrim : Image
{
    // A field behind it would go on taking what is typed.
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Pointers.Selected = null;
    }
}
