namespace Quillon;

/// <summary>What the run as a whole is doing. Touches count only while it is playing; a miss suspends it.</summary>
public enum GameModes { Loading, Playing, Paused, Suspended, Completed }

/// <summary>What the run's clock is doing. In the last state it waits for the player's touch.</summary>
public enum MusicState { NONE, PLAY, REWIND, PAUSE, PAUSE_ALLOW_INPUT }

/// <summary>The kinds of tile that have a hint of their own.</summary>
public enum ScoreMode { SingleTap, DoubleTap, LongTile, SINGLE_SWIPE, LONG_SWIPE, Null }

public enum TileType { NormalTile, WideTile, DecoyTile, LongTile, NormalMovingTile }

/// <summary>How good a hit was. A landing is one of the first two; the server calls them "perfect plus" and "perfect".</summary>
public enum TimingType { Perfect_plus, Great, Good, Far, Miss }

public enum SwipeDirection { Idle, Left, Right, Up, Down }
