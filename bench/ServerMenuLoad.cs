namespace Quillon.Bench;

/// <summary>The ten answers that the first menu waits for, asked one after the other.</summary>
internal sealed class ServerMenuLoad : ServerMeasurement
{
    public override void Run() => WithPlayer(songs: 500, player =>
    {
        Report("The menu's ten answers, 500 songs: the first time", Milliseconds(Load), "ms");
        Report("The menu's ten answers, 500 songs: median", Median(Sample(30, Load)), "ms", 100);

        void Load()
        {
            foreach (var request in MenuRequests) player.Send(Json.Write(player.Address(request)));
        }
    });
}
