/*
 * Checks that Isolated.Run executes a body in another process with its captured values, returns
 * the text it prints, and turns an exception there into one here whose message keeps the cause.
 */
namespace Kite.Tests;

public class IsolatedTests
{
    [Theory]
    [InlineData(7, "seven")]
    public void A_body_runs_elsewhere_with_what_it_captured(int number, string word)
    {
        int parent = Environment.ProcessId;
        string printed = Isolated.Run(() => Console.WriteLine($"{number} {word} {Environment.ProcessId != parent}"));
        Assert.Contains("7 seven True", printed);
    }

    [Fact]
    public void A_body_that_throws_fails_its_test()
    {
        var failure = Assert.ThrowsAny<Exception>(() => Isolated.Run(() => throw new InvalidOperationException("broken")));
        Assert.Contains("broken", failure.Message);
    }
}
