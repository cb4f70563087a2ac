using System.Text.Json.Serialization;

namespace Quillon.Server;

/// <summary>The songs as the song tool lists them. It notes more than the server needs.</summary>
[JsonUnmappedMemberHandling(JsonUnmappedMemberHandling.Skip)]
sealed record Catalogue(string[] Categories, Song[] Songs);

[JsonUnmappedMemberHandling(JsonUnmappedMemberHandling.Skip)]
sealed record Song(
    string Id, string Title, string Composer, string Genre, string Difficulty, int DifficultyValue, bool Beginner,
    string[] Colors, string[] Categories, string[] Tags, int Rows, int MaxScore, int[] StarScores, float TileGap,
    long AudioStamp, long TrackStamp, long CoverStamp)
{
    const int FirstProductId = 100000;

    public int ProductId => FirstProductId + int.Parse(Id);

    public string Key => Goods.Key(Goods.Song, Id);

    /// <summary>Games name a cached picture after the last part of its address, so that has to hold the id.</summary>
    public string ArtId => $"song{Id}";

    public string CoverPath => $"{ContentFiles.ArtFolder}256X256/{ArtId}_256X256.jpg";

    public string TrackPath => $"/songs/{Id}/track.json";

    public string AudioPath(string quality = "high") => $"/songs/{Id}/{quality}.mp3";
}
