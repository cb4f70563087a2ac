namespace Quillon.Bench;

/// <summary>The ten answers that the first menu waits for, asked all at once as the game does.</summary>
internal sealed class ServerMenuLoad : ServerMeasurement
{
    public override void Run() => WithPlayer(songs: 500, player =>
    {
        Report("The menu's ten answers, 500 songs: the first time", Milliseconds(Load), "ms", 100);
        Report("The menu's ten answers, 500 songs: median", Median(Sample(30, Load)), "ms", 100);

        void Load() => Task.WaitAll(MenuRequests.Select(request => Json.Write(player.Address(request)))
            .Select(json => Task.Factory.StartNew(() => player.Send(json), TaskCreationOptions.LongRunning)));
    });
}
