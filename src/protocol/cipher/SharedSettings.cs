namespace Quillon;

/// <summary>The keys that game and server must agree on, from "shared-settings.json" beside the program.</summary>
public sealed class SharedSettings
{
    public static SharedSettings Current { get; } =
        Json.Read<SharedSettings>(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "shared-settings.json")));

    /// <summary>The fixed ingredient of the daily key.</summary>
    public string secretKey = "";

    /// <summary>The key of the server's time, which must be readable before the game knows what day it is.</summary>
    public string offlineModeEncryptionKey = "";

    /// <summary>How far a player's tag turns the letters of the user id: 1 to 25.</summary>
    public int letterDistance;

    /// <summary>How far a player's tag turns the digits of the user id: 1 to 9.</summary>
    public int digitDistance;

    /// <summary>The key of the install attribution service, on a platform that has one.</summary>
    public string devkey = "";

    /// <summary>The key of the device data bridge, on a platform that has one.</summary>
    public string token = "";
}
