using System.Net;
using Microsoft.AspNetCore.Http;
using Microsoft.Net.Http.Headers;

namespace Quillon.Server;

/// <summary>
/// Tells games from web pages. A page that somebody has open could otherwise play in the player's name: its browser sends
/// an Origin, or reaches this machine under a name that the page's owner has pointed here.
/// </summary>
static class Visitors
{
    public static bool IsGame(HttpContext context)
    {
        var (host, line) = (context.Request.Host, context.Connection);
        return !context.Request.Headers.ContainsKey(HeaderNames.Origin)
            && (host.Port ?? 80) == line.LocalPort && line.LocalIpAddress is { } own && IsNameOf(own, host.Host);
    }

    static bool IsNameOf(IPAddress own, string host) =>
        IPAddress.TryParse(host, out var address) ? address.MapToIPv6().Equals(own.MapToIPv6())
        : host.Equals("localhost", StringComparison.OrdinalIgnoreCase) ? IPAddress.IsLoopback(own)
        : ThisMachine.IsCalled(host);
}
