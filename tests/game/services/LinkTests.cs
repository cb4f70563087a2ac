/*
 * Feeds link addresses to ProcessDeepLinkService and compares the parameters it reads from them.
 */
namespace Quillon.Tests;

public class LinkTests
{
    [Theory]
    [InlineData("q://open?type=playSong&songID=S12", "type=playSong songID=S12")]
    [InlineData("q://open?type=openScreen&debug&screen=3", "type=openScreen debug= screen=3")]
    [InlineData("q://open?a%20b=a%20b=c&a%20b=d+e", "a%20b=d e")]
    [InlineData("x?y=1?z=2", "y=1")]
    [InlineData("q://open?", "=")]
    [InlineData("q://open", "kept=1")]
    public void A_links_query_is_read_name_by_name(string address, string expected) => Isolated.Run(() =>
    {
        var service = new Node("Links").Add<ProcessDeepLinkService>();
        service.OnDeepLinkActivated("q://before?kept=1");
        service.OnDeepLinkActivated(address);
        Assert.Equal(address, service.deeplinkURL);
        Assert.Equal(expected, string.Join(' ', service.parameters!.Select(pair => $"{pair.Key}={pair.Value}")));
    });
}
