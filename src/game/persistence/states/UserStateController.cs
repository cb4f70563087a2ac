using Lyr;

/// <summary>The application controller that loads every user state and keeps their handlers on the bus.</summary>
public sealed class UserStateController : Controller
{
    Quillon.UserState? userState;

    public override void Initialize() => userState = new Quillon.UserState();

    public override void Release() => userState?.Clear();

    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<Quillon.ForgetPlayerHandle>(OnForgetPlayer, on);
        if (on) userState?.RegisterListener();
        else userState?.UnregisterListener();
    }

    void OnForgetPlayer(Quillon.ForgetPlayerHandle message) => userState?.ResetAllBut(message.spared);
}
