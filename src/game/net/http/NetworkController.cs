namespace Lyr.Net;

/// <summary>The base of a controller that talks to a server.</summary>
public abstract class NetworkController : Controller
{
    protected override void Listen(EventManager bus, bool on) { }
}
