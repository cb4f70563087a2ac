using Lyr;

/// <summary>Reports that the game was started. Like all that analytics would hear, it ends in the log.</summary>
public sealed class Velmora_appsflyer : Component
{
    protected override void OnStart() => Log.Print("Analytics: gamestrt [gamestarted, 1]", LogFilter.GameEvent);
}
