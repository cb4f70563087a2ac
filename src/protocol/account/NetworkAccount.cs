/// <summary>Somebody's account at one of the two account services.</summary>
public sealed class NetworkAccount
{
    public string id = "";
    public string name = "";
    public string email = "";
}
