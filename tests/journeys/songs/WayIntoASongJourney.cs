/*
 * Plays the way from the menu into a song while answers come late, spoilt, refused or not at all.
 * One test only delays them and expects the song to be played. The other runs once for each
 * Trouble: three kinds are made in a copy of the content before the server gets it, and Cause
 * makes the rest once the menu is settled. It then expects a message, the way back to the menu,
 * and another song that starts when all is restored.
 */
using Lyr;
using Lyr.Net;
using Lyr.UI;
using Quillon.Journeys.Net;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

/// <summary>Whatever goes wrong before the start tiles, the song plays or the player is told and led back.</summary>
public class WayIntoASongJourney
{
    const string Song = SpoiltContent.Song;

    public enum Trouble
    {
        TrackIsMissing, AudioIsNoSound, AudioIsMissing, AudioNeverComes, AudioBreaksOff, AddressIsRefused, AddressNeverComes,
        AddressIsGarbage, OpeningIsRefused, OpeningIsRefusedLate, OpeningNeverComes, OpeningIsGarbage, ServerIsOff, LineIsCut,
    }

    [Fact]
    public void Late_answers_only_make_the_way_longer() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.OnTheLine = async (request, send) =>
        {
            // The opening waits 4 seconds, the address and each piece of audio 1 second, and all
            // else goes at once.
            if (request.Is(GamePacketType.UpdateScore)) await Task.Delay(4000);
            else if (request.Is(GamePacketType.VelmoraSongUrl) || IsAudio(request)) await Task.Delay(1000);
            await send();
        };
        var player = game.StartSong(Song);
        // A score above zero shows that tiles are really being hit, not just that the scene has
        // opened.
        game.PlayUntil(player, () => Run.inputHandler.GetCurrentGameScoreData().currentScore > 0);
    }));

    /// <summary>
    /// Each value becomes a case by itself, so a new Trouble must also be caused somewhere, or its
    /// case waits for a message that has no reason to come.
    /// </summary>
    public static TheoryData<Trouble> Troubles => [.. Enum.GetValues<Trouble>()];

    [Theory]
    [MemberData(nameof(Troubles))]
    public void Trouble_leads_to_a_message_and_back_to_the_menu(Trouble trouble) => Isolated.Run(() =>
    {
        using var content = new SpoiltContent();
        if (trouble == Trouble.TrackIsMissing) content.Replace("track.json", null);
        if (trouble == Trouble.AudioIsNoSound) content.Replace("*.mp3", "<html>Please sign in to this network</html>");
        if (trouble == Trouble.AudioIsMissing) content.Replace("*.mp3", null);
        Journey.Play(game =>
        {
            game.SettleInMenu();
            Cause(trouble, game);
            game.AskForSong(Song);

            // Waiting also ends when the song is ready to start, so a trouble that goes unnoticed
            // fails at once in the next line.
            game.Until(() => Scenes.Find<UIPopupPanel>() != null || Scenes.Find<Starter>() is { CanStart: true });
            Assert.NotNull(Scenes.Find<UIPopupPanel>());
            game.Tap(Scenes.Find<UIPopupPanel>()!.closeButton!.Node.Name, seconds: 5);

            // No longer under the song's name.
            game.Until(() => Scenes.ActiveName == nameof(SceneType.MainMenu));
            Assert.NotNull(Scenes.Find<LoadingSceneProgress>()?.Node.At("Logo"));
            game.ReachMenu();

            // Once all is well again, another song can be played.
            Headless.Patience = 16;
            // The cases in which nothing ever comes have lowered this to 3.
            game.OnTheLine = null;
            game.RestoreConnection();
            game.StartServer();
            game.Until(() => NetworkUtils.IsConnected && !SyncingPanel.isSyncing);
            game.Wait(2);
            Assert.Null(Scenes.Find<UIPopupPanel>());
            // The other song is used because the files of the first are still spoilt in some
            // cases.
            game.StartSong(SpoiltContent.OtherSong);
        }, content.Served);
    });

    static bool IsAudio(WebRequest request) => request.Url.Contains(".mp3");

    static void Cause(Trouble trouble, Journey game)
    {
        if (trouble == Trouble.ServerIsOff) game.StopServer();
        if (trouble == Trouble.LineIsCut) game.CutConnection();
        // A case applies only if both the trouble and the kind of request match. Everything else,
        // and all requests under the troubles made elsewhere, falls through to the plain send at
        // the end.
        game.OnTheLine = async (request, send) =>
        {
            bool isAddress = request.Is(GamePacketType.VelmoraSongUrl), isOpening = request.Is(GamePacketType.UpdateScore);
            switch (trouble)
            {
                case Trouble.AudioBreaksOff when IsAudio(request):
                    throw new IOException("The connection was reset.");
                case Trouble.AudioNeverComes when IsAudio(request):
                case Trouble.AddressNeverComes when isAddress:
                case Trouble.OpeningNeverComes when isOpening:
                    // Lowered only when the request in question arrives, so the way up to it keeps
                    // the usual patience.
                    Headless.Patience = 3;
                    await Task.Delay(Timeout.Infinite);
                    break;
                case Trouble.AddressIsRefused when isAddress:
                case Trouble.OpeningIsRefused or Trouble.OpeningIsRefusedLate when isOpening:
                    if (trouble == Trouble.OpeningIsRefusedLate) await Task.Delay(3000);
                    // The request is opened, given an unknown song and packed again with the
                    // current time, so that the server can read it and refuses only the song.
                    var members = Asking.Opened(request)!;
                    members["songId"] = "no such song";
                    request.Body = WebRequest.TextBody(TokenGenerator.GetToken(Json.Write(members), JourneyClock.Now));
                    break;
                case Trouble.AddressIsGarbage when isAddress:
                case Trouble.OpeningIsGarbage when isOpening:
                    // Not sending at all leaves an answer that is well received and empty.
                    return;
            }
            await send();
        };
    }
}
