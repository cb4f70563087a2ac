namespace Kite;

/// <summary>The main thread's random numbers; a seed makes a run repeatable.</summary>
public static class Dice
{
    static Random random = new();

    public static void Seed(int seed) => random = new Random(seed);

    public static float Range(float least, float most) => least + (most - least) * random.NextSingle();

    /// <summary>From the first number up to, but without, the second; the first when that leaves none.</summary>
    public static int Range(int least, int beyond) => beyond > least ? random.Next(least, beyond) : least;

    public static T Pick<T>(IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];
}
