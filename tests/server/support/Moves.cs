/*
 * Builds requests with defaults, so that a test names only what matters to it, and sends them
 * through a GameLine. Result, Order and Ad only build: user, number and time are put in on
 * sending. The two checks read the profile from the server before and after a request and compare.
 */
namespace Quillon.Server.Tests;

/// <summary>What players do in test after test.</summary>
internal static class Moves
{
    public static Song Beginners => TestServer.Economy.BeginnerSongs.First();

    /// <summary>A song that a new player may buy.</summary>
    public static Song ForSale => TestServer.Economy.Songs.First(song => !song.Beginner && TestServer.Economy.LevelOf(song) == 0);

    public static UserDetails Profile(this GameLine player) => player.Get<UserDetails>(new UserProfileRequest());

    public static long Balance(this GameLine player, string key = Goods.Gems) => player.Profile().userBalance![key];

    public static UserSongProgressInfo Progress(this GameLine player, Song song) =>
        player.Get<UserSongsProgressResponse>(new UserSongsProgressRequest()).userSongsDataMap![song.Id];

    public static UpdateScoreRequest Result(Song song, int score = 1000, int stars = 0, int gems = 0) => new()
    {
        songId = song.Id,
        isCompleted = true,
        scoreEarned = score,
        starsEarned = stars,
        collectables = new() { ["GEMS"] = gems },
    };

    /// <summary>
    /// Goes through Get, so a refused result throws here; to test a refusal, hand Result to
    /// IsRefused instead.
    /// </summary>
    public static UpdateScoreResponse Play(this GameLine player, Song song, int score = 1000, int stars = 0, int gems = 0) =>
        player.Get<UpdateScoreResponse>(Result(song, score, stars, gems));

    public static StorePurchaseProductRequest Order(int product, string currency = Price.Gems, string? song = null) =>
        new() { productId = product, currencyType = currency, songId = song, txnStatus = "SUCCESS" };

    public static UserWatchAdRequest Ad(int product = 0, string status = "AdSuccess") =>
        new() { packetType = (int)GamePacketType.WatchedAd, id = product, adStatus = status };

    /// <summary>Asserts that the request is refused and that the profile is as it was.</summary>
    public static void IsRefused(this GameLine player, IBaseRequestDefination request)
    {
        string before = Json.Write(player.Profile());
        // Ask returns the failed answer for inspection, where Get would throw.
        Assert.Equal(ResponseStatus.Failed, player.Ask<EmptyResponse>(request).status);
        Assert.Equal(before, Json.Write(player.Profile()));
    }

    /// <summary>Asserts that the request succeeds and changes the balance by so much.</summary>
    public static void Earns(this GameLine player, long change, IBaseRequestDefination request, string key = Goods.Gems)
    {
        // The change is signed: a balance of 500 that falls to 300 gives 300 - 500 = -200. Do
        // throws on a refusal, so the balances are compared only after a success.
        long before = player.Balance(key);
        player.Do(request);
        Assert.Equal(change, player.Balance(key) - before);
    }
}
