using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Quillon.Server;

/// <summary>Under which address and names others in the house reach this machine.</summary>
static class ThisMachine
{
    /// <summary>Ends of names that nobody can own in the internet. Home routers have others too, such as their own brand.</summary>
    static readonly string[] PrivateDomains = ["local", "lan", "home", "home.arpa", "internal"];

    static readonly string Name = Dns.GetHostName();

    static readonly Lazy<HashSet<string>> Names = new(() =>
    {
        // What the router has told this machine stands beside its addresses.
        var domains = NetworkInterface.GetAllNetworkInterfaces().Select(line => line.GetIPProperties().DnsSuffix)
            .Where(domain => domain != "").Concat(PrivateDomains);
        string first = Name.Split('.')[0];
        return new([Name, first, .. domains.Select(domain => $"{first}.{domain}")], StringComparer.OrdinalIgnoreCase);
    });

    public static bool IsCalled(string name) => Names.Value.Contains(name);

    /// <summary>The one from which this machine would call others. Nothing is sent to find out.</summary>
    /// <param name="listening">Where the server listens, which may be everywhere.</param>
    public static IPAddress AddressAt(IPAddress listening)
    {
        bool isNew = listening.Equals(IPAddress.IPv6Any);
        if (!isNew && !listening.Equals(IPAddress.Any)) return listening;
        try
        {
            using var probe = new Socket(listening.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
            probe.Connect(IPAddress.Parse(isNew ? "2001:db8::1" : "192.0.2.1"), 9);
            return ((IPEndPoint)probe.LocalEndPoint!).Address;
        }
        catch (SocketException)
        {
            // It has no network.
            return isNew ? IPAddress.IPv6Loopback : IPAddress.Loopback;
        }
    }
}
