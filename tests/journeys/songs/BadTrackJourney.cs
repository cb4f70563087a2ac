using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

/// <summary>A song whose track document is missing, empty, from elsewhere or cut off.</summary>
public class BadTrackJourney
{
    [Theory]
    [InlineData(null, true)]
    [InlineData("", true)]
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
            if (isGenerated) Assert.InRange(Clock.GetTotalSongTime(), length - 5, length + 2);
            else Assert.Equal(61.5, Clock.GetTotalSongTime(), 0.01);

            game.PlayToTheEnd(player);
            Assert.True(Run.isSongCompletelyPlayed);
        }, content.Served);
    });
}
