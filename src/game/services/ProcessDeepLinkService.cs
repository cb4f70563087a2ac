/// <summary>Hands on the link that has opened the game. Nothing opens it by a link yet, so there is none.</summary>
public sealed class ProcessDeepLinkService : SingleTon<ProcessDeepLinkService>
{
    public void SaveDeeplinkData() { }

    protected override void OnWake() => DoNotDestroyOnLoad = true;
}
