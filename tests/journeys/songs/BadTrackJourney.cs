/*
 * Plays songs whose track document is replaced or fails to arrive, and checks that the game still
 * gets a usable track. Each test runs in its own isolated journey, with the spoilt content or
 * failing requests in place before the song starts.
 */
using Quillon.AppEvents;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

/// <summary>A song whose track document does not come, is from elsewhere or cut off.</summary>
public class BadTrackJourney
{
    [Theory]
    [InlineData("""{"app":"Elsewhere","startPosition":0.1,"rowPatterns":[{"tempo":90,"patterns":[]}]}""", true)]
    [InlineData("""{"app":"Ostravi","rowPatterns":[{"tempo":90,"patterns":[{"beatNo":2,"til""", false)]
    public void The_song_is_played_to_its_end_on_another_track(string? document, bool isGenerated) => Isolated.Run(() =>
    {
        using var content = new SpoiltContent();
        content.Replace("track.json", document);
        Journey.Play(game =>
        {
            var player = game.StartSong(SpoiltContent.Song);
            float length = Run.audioController.GetAudioClip()!.Length;
            // A generated track is fitted to the audio clip, so its total time may only stray from
            // 5 below the clip's length to 2 above.
            if (isGenerated) Assert.InRange(Clock.GetTotalSongTime(), length - 5, length + 2);
            else Assert.Equal(61.5, Clock.GetTotalSongTime(), 0.01);

            game.PlayToTheEnd(player);
            Assert.True(Run.isSongCompletelyPlayed);
        }, content.Served);
    });

    [Fact]
    public void A_track_that_did_not_come_is_asked_for_again() => Isolated.Run(() => Journey.Play(game =>
    {
        int asked = 0;
        game.OnTheLine = async (request, send) =>
        {
            // The counter rises only for this address, so requests one to three fail and the
            // fourth goes through.
            if (request.Url.EndsWith("103/track.json") && ++asked <= 3) throw new IOException("The connection was reset.");
            await send();
        };
        game.StartSong("103");
        Utils.EventAsync(new GetSongTrackDataEvent(track => Assert.Equal(Content.Load<string>("songs/103/track"), track)));
    }));
}
