using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// The board of all players as the game last heard of it. Screens show at once what is known, and then what is new: others play
/// on meanwhile, and so does the player.
/// </summary>
static class GlobalBoard
{
    public static GlobalLeadboardResponse? Known
    {
        get
        {
            GlobalLeadboardResponse? known = null;
            Utils.EventAsync(new GetLeaderboardDetailsEvent(answer => known = answer));
            return known.Succeeded ? known : null;
        }
    }

    /// <summary>A failure leaves what is known.</summary>
    public static void Fetch(Action<GlobalLeadboardResponse?> callback) =>
        Constants.CallApi<GlobalLeadboardResponse>(new GloballeaderboardRequest(), answer =>
        {
            if (answer.Succeeded) Utils.EventAsync(new SetLeaderboardDetailsEvent(answer));
            callback(answer);
        });

    /// <summary>How many places the answer ranks. One that does not say so ranks everybody.</summary>
    public static int LimitOf(IEnumerable<Attributes>? attributes, string key) =>
        int.TryParse(attributes?.FirstOrDefault(each => each.key == key)?.value, out int limit) ? limit : int.MaxValue;
}
