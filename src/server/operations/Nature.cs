namespace Quillon.Server;

/// <summary>How a resident is and plays, from 0 to 1 each.</summary>
sealed record Nature(int Number, double Skill, double Zeal, int Avatar)
{
    public static Nature Of(int number)
    {
        var character = new Random(number + 1);
        return new Nature(number, character.NextDouble(), character.NextDouble(), character.Next(Pictures.Avatars));
    }
}
