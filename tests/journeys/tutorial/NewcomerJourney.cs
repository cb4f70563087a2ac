using Lyr;

namespace Quillon.Journeys;

/// <summary>The first minutes of people who have never seen the game.</summary>
public class NewcomerJourney
{
    [Fact]
    public void Look() => Isolated.Run(() => Journey.Play(game =>
    {
        game.Find("NextBtn");
        game.Wait(1);
        game.Picture("first-1-slide");
        game.Tap("NextBtn");
        game.Wait(1.2);
        game.Picture("first-2-slide");
        game.Tap("NextBtn");
        game.Wait(1.8);
        game.Picture("first-3-slide");
        game.Tap("NextBtn");
        game.ReachScene(SceneType.MainMenu);
        game.Step(5);
        game.Picture("first-4-waiting");
        game.UntilSeen("Pick a song");
        game.Wait(2);
        game.Picture("first-5-songs");
        game.Tap("Play");
        game.ReachScene(SceneType.Game);
        game.Wait(3);
        game.Picture("first-6-tint");
        game.Until(() => Scenes.Find<Starter>() is { CanStart: true });
        game.Wait(0.5);
        game.Picture("first-7-tiles");
        double began = Time.Real;
        foreach (string tile in (string[])[Starter.LeftName, Starter.RightName]) game.Tap(Playing.OnScreen(Scenes.Find(tile)!));
        game.Wait(1.9);
        game.Picture("first-8-countdown");
        game.Until(() => Playing.Clock.isGameBegin);
        game.Wait(0.5);
        game.Picture("first-9-touch");
        Console.WriteLine($"Ready after {Time.Real - began}");
        var player = new TestPlayer();
        game.GoOn(player);
        game.Wait(2);
        player.Release();
        game.Miss(player);
        game.Wait(1.6);
        game.Picture("first-a-missed");
        game.GoOn(player);
        game.PlayToTheEnd(player);
        Console.WriteLine($"Played after {Time.Real}");
        game.Find("nextTutBtn");
        game.Wait(1);
        game.Picture("first-b-results");
        game.Tap("nextTutBtn");
        game.ReachScene(SceneType.MainMenu);
        game.Until(() => TutorialManager.Instance.CurrentStateName != "N/A");
        Console.WriteLine($"Tour after {Time.Real}");
        game.Wait(0.6);
        game.Picture("first-c-tour");
        game.Tap(new Vector2(540, 500));
        game.Wait(1);
        game.Picture("first-d-tour");
        game.Tap("Play");
        game.ReachScene(SceneType.Game);
        Assert.False(TutorialManager.IsRunning);
    }, new() { IsNewcomer = true }));
}
