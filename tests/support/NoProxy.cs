using System.Net;
using System.Runtime.CompilerServices;

namespace Quillon.Testing;

/// <summary>
/// Tests and measurements speak only with servers on this machine. Where the environment names a proxy, as in many companies, it
/// would be asked for them, and could not reach them.
/// </summary>
static class NoProxy
{
    [ModuleInitializer]
    internal static void Use() => HttpClient.DefaultProxy = new WebProxy();
}
