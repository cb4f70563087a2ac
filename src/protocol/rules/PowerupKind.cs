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
/// <param name="IsTakenAlong">
/// It is chosen before the run. The others are pressed in it, where only one is offered: of those that the player has, the one
/// that multiplies the score most.
/// </param>
/// <param name="Icon">One of the drawings in <c>content/icons</c>.</param>
/// <param name="Card">How its card in the store tells how strong it is.</param>
/// <param name="About">What it does, as an id of the text table; for what lasts for a time, with the place of its seconds.</param>
/// <param name="Title">Stands above the choice before the run, as an id of the text table.</param>
/// <param name="Promise">Tells there how strong the chosen one is.</param>
public sealed record PowerupTraits(
    bool IsTakenAlong, string Icon, string Card, string About, string Title = "", string Promise = "");

/// <summary>What each kind of power-ups is and does. Store, run and server ask here and nowhere else.</summary>
public static class PowerupKinds
{
    public static PowerupTraits Traits(this PowerupKind kind) => kind switch
    {
        PowerupKind.shield =>
            new(IsTakenAlong: true, "shield-check", "{0}", "ID_SHIELD_ABOUT", "ID_PRODUCTTYPE_SHIELDPOWERUP", "ID_SHIELD_SAVES"),
        PowerupKind.booster => new(IsTakenAlong: false, "lightning", "{0}X", "ID_BOOSTER_ABOUT"),
    };

    /// <summary>The falls that it takes.</summary>
    public static int SavedFalls(this PowerupKind kind, int strength) => kind switch
    {
        PowerupKind.shield => strength,
        PowerupKind.booster => 0,
    };

    /// <summary>By how much it multiplies the score.</summary>
    public static int ScoreFactor(this PowerupKind kind, int strength) => kind switch
    {
        PowerupKind.shield => 1,
        PowerupKind.booster => strength,
    };
}
