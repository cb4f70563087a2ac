namespace Quillon.Tests;

/// <summary>Faults that are found many at a time and told in sentences.</summary>
static class Faults
{
    public static void None(IEnumerable<string> found)
    {
        string[] faults = [.. found];
        Assert.True(faults.Length == 0, $"\n{string.Join('\n', faults)}\n");
    }
}
