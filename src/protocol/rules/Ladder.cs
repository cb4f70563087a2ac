namespace Quillon;

/// <summary>Levels and medals are steps, each of which takes so much: stars, or the sum of a song's scores.</summary>
public static class Ladder
{
    /// <summary>The number of steps reached, from the lowest up.</summary>
    public static int Reached(IEnumerable<int> steps, long sum) => steps.TakeWhile(step => sum >= step).Count();

    /// <summary>The highest medal reached. Without one its name is null.</summary>
    public static KeyValuePair<string, int> Medal(Dictionary<string, int> medals, long sum) =>
        medals.ElementAtOrDefault(Reached(medals.Values, sum) - 1);

    public static KeyValuePair<string, int> NextMedal(Dictionary<string, int> medals, long sum) =>
        medals.ElementAtOrDefault(Reached(medals.Values, sum));
}
