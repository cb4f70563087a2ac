using Lyr;
using PluginManager.Social;

namespace PluginEvents.Social.GPGS;

/// <summary>The callback hears whether the player is signed in now; one who was already gets no answer.</summary>
/// <param name="isSilentAuth">Without a sign-in page.</param>
public sealed record Login(bool isSilentAuth, Action<bool>? callback) : GameEvent;
public sealed record LogOut : GameEvent;

/// <summary>Answered at once.</summary>
public sealed record IsLoggedIn(Action<bool>? callback) : GameEvent;

/// <summary>Answered at once: whether a sign-in is under way, and whether the player is signed in.</summary>
public sealed record IsTryingToLoggedIn(Action<bool, bool>? callback) : GameEvent;

public sealed record GetUserDetails(Action<UserSocialDetails?>? callback) : GameEvent;

/// <summary>Answered with the friends' ids.</summary>
public sealed record GetFriendsList(Action<List<string>?>? callback) : GameEvent;

public sealed record ShowAchievements : GameEvent;
public sealed record UnlockAchievement(string achievementId) : GameEvent;
public sealed record IncrementAchievement(string achievementId, int count) : GameEvent;

public sealed record ShowLeaderBoards : GameEvent;
public sealed record PostToLeaderBoards(string leaderboardId, long score) : GameEvent;
