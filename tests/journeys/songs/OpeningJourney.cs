/*
 * Checks what APIManager.PlayGame sends when a run opens and what the game holds once the answer
 * is in. The first test listens on the line for the UpdateScore request and compares its fields
 * with the song, delay, venue and event set beforehand. The second imports a silent song of known
 * length and checks that the greatest score and the number of gems follow from that length. Both
 * set the main song before PlayGame and look at the outcome only after ReachStartTiles.
 */
using Quillon.AppEvents;
using Quillon.Journeys.Net;

namespace Quillon.Journeys;

/// <summary>The report that opens a run, and what its answer sets up.</summary>
public class OpeningJourney
{
    static APIManager Hub => APIManager.instance;

    [Fact]
    public void The_report_names_song_delay_venue_and_event_and_the_song_is_ready_afterwards() => Isolated.Run(() =>
        Journey.Play(game =>
        {
            game.SettleInMenu();
            UpdateScoreRequest? report = null;
            // Every request passes through here and must be sent on, or its answer would never
            // come. The report stays null until an UpdateScore goes by, and a later one would
            // replace it.
            game.OnTheLine = (request, send) =>
            {
                if (request.Is(GamePacketType.UpdateScore)) report = Json.Read<UpdateScoreRequest>($"{Asking.Opened(request)}");
                return send();
            };
            var song = UserStates.Read<SongsCollectionState>().CreateSongItemWithSongID("109")!;
            Assert.False(Hub.GetClipAvailablityStatus(song));
            Constants.ChangeMainSong(song);
            Constants.HeadSetDelayInSec = 0.1234f;
            SaveManager.instance!.tounamentid = 7;
            int opened = 0;
            var formerCover = Hub.CurrentSongCover;

            Hub.PlayGame(OnComplete: () => opened++, isEventSong: true, eventId: "spring", isTournament: true);
            // PlayGame returns before the answer is there, yet the cover has changed already.
            Assert.False(Hub.GetUpdateScoreResponseStatus);
            Assert.NotSame(formerCover, Hub.CurrentSongCover);
            game.ReachStartTiles();

            Assert.Equal(1, opened);
            Assert.True(report is
            {
                // The delay is reported in whole milliseconds: 0.1234 s is 123.4 ms and becomes
                // 123.
                songId: "109", isCompleted: false, bluetoothDelay: 123, tournamentId: 7,
                attributes: [{ key: Attributes.Run }, { key: "eventSong", value: "spring" }],
            });
            game.Until(() => Hub.GetClipAvailablityStatus(song));
        }));

    [Fact]
    public void An_imported_song_gets_its_score_and_gems_from_its_length() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        string id = game.AskLive<UserUploadedSongsResponse>(new UserUploadedSongsRequest { songName = "Mine" }).songId!;
        // 185 * 8000 samples on one channel at 8000 a second make 185 seconds of silence.
        Hub.AddClipToMemory(new AudioClip(id, new Pcm(new short[185 * 8000], 1, 8000)));
        var song = APIManager.GetCustomSongDetails(id, "Mine", "mine.mp3");
        Constants.ChangeMainSong(song);
        Constants.customCollectableFactorPerMin = 2;

        Hub.PlayGame();
        game.ReachStartTiles();

        UpdateScoreResponse? setUp = null;
        Utils.EventAsync(new GetUpdateScoreEvent(answer => setUp = answer));
        Assert.Equal(185 * Constants.customScoreFactorPerSec, song.maxScore);
        // Two gems a minute over 185 seconds come to 6.17, of which 6 are counted.
        Assert.True(setUp is { perfectRanges.Length: > 0, songCollectables: [{ countAtStage1: 6 }] });

        // The silence has some hundred tiles, on which only half of them find room.
        var rows = Playing.Track.currentRowSegment!.patterns;
        Assert.InRange(rows.Sum(row => row.collectablesData.Count(gem => gem != CollectablesGenerator.None)), 1, 3);
    }));
}
