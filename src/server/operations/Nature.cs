namespace Quillon.Server;

/// <summary>How a resident is and plays, from 0 to 1 each.</summary>
sealed record Nature(int Number, double Skill, double Zeal, int Avatar)
{
    public static Nature Of(int number)
    {
        var character = new Random(number + 1);
        return new Nature(number, character.NextDouble(), character.NextDouble(), character.Next(Pictures.Avatars));
    }

    /// <summary>
    /// What a run brings, counted in flawless rounds. The surer the hand, the further it gets into the next, faster rounds: who
    /// plays half as well as can be stops in the first one, and the best in the third.
    /// </summary>
    /// <param name="form">How well it goes, from 0 to 1.</param>
    public static double RoundsOf(double form) => 3 * Math.Pow(form, 3);
}
