using Lyr;

namespace Quillon.AppEvents;

/// <summary>A bought or won song has become the player's.</summary>
public sealed record ClaimSongEvent(SongDetails currentsong) : GameEvent;

/// <summary>The prices of the songs have been fetched anew. Whatever shows some takes them over.</summary>
public sealed record SongPricesEvent : GameEvent;

/// <summary>The cover of the song that is being previewed, for the lobby's main card.</summary>
public sealed record SetSongCardTextureEvent(Texture? texture) : GameEvent;

/// <summary>Asks the showing screen for the leaderboard of a song.</summary>
public sealed record SongLeaderboardOpenEvent(SongDetails songDetails) : GameEvent;
