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

    /// <summary>
    /// A failure leaves what is known. While that is nothing, a refusal is told, and closing that asks once more: not for ever, or
    /// nobody whom the server refuses for good would get away.
    /// </summary>
    /// <param name="asker">The screen, which hears the answer while it is open.</param>
    /// <param name="callback">Hears the answer.</param>
    /// <param name="isLast">Another refusal is only handed over.</param>
    public static void Fetch(Component asker, Action<GlobalLeadboardResponse?> callback, bool isLast = false) =>
        Constants.CallApi<GlobalLeadboardResponse>(new GloballeaderboardRequest(), answer =>
        {
            if (answer.Succeeded) Utils.EventAsync(new SetLeaderboardDetailsEvent(answer));
            if (!asker.ActiveAndEnabled) return;
            if (answer is { HasResponseSucceeded: false } && Known is null && !isLast)
                Constants.ShowError(answer, () => Fetch(asker, callback, isLast: true));
            else callback(answer);
        });

    /// <summary>How many places the answer ranks. One that does not say so ranks everybody.</summary>
    public static int LimitOf(IEnumerable<Attributes>? attributes, string key) =>
        int.TryParse(attributes?.FirstOrDefault(each => each.key == key)?.value, out int limit) ? limit : int.MaxValue;
}
