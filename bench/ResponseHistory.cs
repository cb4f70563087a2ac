/*
 * Fills a ResponseInterceptor with a catalogue of 500 songs and the play answer of one song, then
 * times two calls on it: storing a profile, and producing the answer to a finished run. Its data
 * lies in a temporary folder that is removed at the end.
 */
using Lyr.Net;
using Lyr.Net.Interceptor;

namespace Quillon.Bench;

/// <summary>What keeping answers for offline play costs the main thread, for a player with a large catalogue.</summary>
internal sealed class ResponseHistory : Measurement
{
    const int Songs = 500;

    public override void Run()
    {
        var folder = Directory.CreateTempSubdirectory("quillon-history");
        Device.DataFolder = folder.FullName;
        NetContent.Register("");
        TransactionHolder.Initialize();

        var history = new ResponseInterceptor();
        var songs = Enumerable.Range(0, Songs).Select(id => new SongItem { songId = $"{id}", productInfo = new() });
        var catalogue = new SongsCollectionResponse { songs = new() { ["All"] = [new() { songItem = [.. songs] }] } };
        history.Store(new SongsCollectionRequest(), catalogue);
        // The score request below names this same song, which is in the catalogue as well.
        history.Store(new GamePlaySongRequest("1"), new GamePlaySongResponse { songId = "1" });

        var profile = new UserDetails();
        Report($"Keeping a changed profile beside {Songs} songs", Median(Sample(20, () =>
        {
            // The coins change before each store, so no call is given the same contents as the one
            // before.
            profile.coins++;
            history.Store(new UserProfileRequest(), profile);
        })), "ms");

        // Written once and outside the timed call, so that making the request does not count.
        string result = Json.Write(new UpdateScoreRequest { songId = "1", isCompleted = true, scoreEarned = 10 });
        Report($"Scoring a run offline among {Songs} songs",
            Median(Sample(10, () => history.GetTransactionResponse(nameof(GamePacketType.UpdateScore), "", result))),
            "ms", 16);
        // Has to come before the delete, while the data folder still exists.
        history.ForceSave();
        folder.Delete(recursive: true);
    }
}
