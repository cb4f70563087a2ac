namespace Quillon;

/// <summary>The kinds of power-ups. The economy names them so, and so they travel.</summary>
public enum PowerupKind
{
    /// <summary>Takes as many falls as it is strong.</summary>
    shield,

    /// <summary>Multiplies the score by its strength for some seconds.</summary>
    booster,
}

/// <summary>What the player sees of a kind of power-ups.</summary>
/// <param name="IsTakenAlong">It is chosen before the run. The others are pressed in it.</param>
/// <param name="Icon">One of the drawings in <c>content/icons</c>.</param>
/// <param name="Card">How its card in the store tells how strong it is.</param>
/// <param name="Promise">The id of the sentence that says the same before the run.</param>
public sealed record PowerupTraits(bool IsTakenAlong, string Icon, string Card, string Promise = "");

/// <summary>What each kind of power-ups is and does. Store, run and server ask here and nowhere else.</summary>
public static class PowerupKinds
{
    public static PowerupTraits Traits(this PowerupKind kind) => kind switch
    {
        PowerupKind.shield => new(IsTakenAlong: true, "shield-check", "×{0}", "ID_SHIELD_SAVES"),
        PowerupKind.booster => new(IsTakenAlong: false, "lightning", "{0}X"),
    };

    /// <summary>The falls that it takes.</summary>
    public static int SavedFalls(this PowerupKind kind, int strength) => kind == PowerupKind.shield ? strength : 0;

    /// <summary>By how much it multiplies the score.</summary>
    public static int ScoreFactor(this PowerupKind kind, int strength) => kind == PowerupKind.booster ? strength : 1;
}
