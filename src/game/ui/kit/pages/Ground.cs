namespace Quillon.UI.Kit;

/// <summary>Marks the picture that the things of a screen, sheet or panel lie on.</summary>
public sealed class Ground : Component
{
    /// <summary>The nearest ground under a thing that has its place: one that holds it, or one that was drawn before.</summary>
    public static Picture? Behind(Node thing)
    {
        var place = thing.ScreenBox().Center;
        for (var around = thing.Parent; around is not null; (thing, around) = (around, around.Parent))
        {
            var ground = around.Children.Take(thing.SiblingIndex).Prepend(around)
                .LastOrDefault(node => node.Get<Ground>() != null && node.ScreenBox().Contains(place));
            if (ground is not null) return ground.Get<Picture>();
        }
        return null;
    }
}
