namespace Quillon;

/// <summary>
/// Plays the pictures of the game's own ads, where others would play a video. A file names a scene and what is in it; the
/// scene is drawn with the game's own things, for the moment that <see cref="Show"/> gives.
/// </summary>
public sealed partial class SpotPlayer : Component
{
    /// <summary>Moves the scene's things to where they are after so many seconds.</summary>
    Action<float> move = _ => { };

    /// <summary>Builds the scene of a file; false when it is none.</summary>
    public bool Play(string? file)
    {
        if (!Json.TryRead<Spot>(file, out var spot)) return false;
        Func<Spot, Action<float>>? scene = spot.scene switch
        {
            "songs" => Songs,
            "rounds" => Rounds,
            "balls" => Balls,
            "song" => Song,
            _ => null,
        };
        if (scene is null) return false;
        move = scene(spot);
        Node.Words("Headline", spot.headline, TextStyle.Title.Sized(84).Wrapped).Band(Anchor.Top, -72, 210, 2 * Places.Margin);
        Show(0);
        return true;
    }

    public void Show(float seconds) => move(seconds);

    /// <summary>What a picture's file says.</summary>
    sealed class Spot
    {
        public string scene = "", headline = "";

        /// <summary>Ids of songs, whose covers are shown.</summary>
        public string[] songs = [];

        /// <summary>Names of skins.</summary>
        public string[] balls = [];
    }
}
