/*
 * Offers the pictures with which a player decorates his profile and stores his choice. The profile
 * keeps paths, and only the answer turns them into addresses through call.Url. Listing, choosing
 * and the first choice all build a path from a kind and a rule's colours with Pictures.PathOf, so
 * that a chosen address can be matched to its rule again.
 */
namespace Quillon.Server;

/// <summary>The border, banner and board background that a player chooses among those that the journey has unlocked.</summary>
static class Decorations
{
    /// <summary>
    /// These names go into the paths that profiles store, so changing one would leave stored
    /// choices that match no listed picture.
    /// </summary>
    const string Border = "border", Banner = "banner", Background = "background";

    [Answers(Packet.DecoImages)]
    public static DecoResponse Show(Call call) => new()
    {
        profileBorder = call.Url(call.Player.Profile.Border),
        profileBanner = call.Url(call.Player.Profile.Banner),
        leaderboardBackground = call.Url(call.Player.Profile.Background),
        allProfileBorders = All(call, Border),
        allProfileBanners = All(call, Banner),
        allLeaderboardBackgrounds = All(call, Background),
    };

    [Applies(Packet.UpdateDecoImages)]
    public static void Choose(Call call, DecoUpdateRequest request)
    {
        var profile = call.Player.Profile;
        // Null or an empty address keeps what the profile has, so a request may change just one of
        // the three.
        profile.Border = Chosen(call, Border, request.profileBorder) ?? profile.Border;
        profile.Banner = Chosen(call, Banner, request.profileBanner) ?? profile.Banner;
        profile.Background = Chosen(call, Background, request.leaderboardBackground) ?? profile.Background;
    }

    /// <summary>
    /// Takes the first rule without looking at its level, and needs the list to hold at least one.
    /// </summary>
    public static void ChooseFirst(Call call) => Choose(call.Player.Profile, call.Economy.Players.Decorations[0]);

    public static void Choose(Profile profile, DecorationRule rule)
    {
        profile.Border = Pictures.PathOf(Border, rule.Colors);
        profile.Banner = Pictures.PathOf(Banner, rule.Colors);
        profile.Background = Pictures.PathOf(Background, rule.Colors);
    }

    /// <summary>
    /// The limit is the same as in Chosen: a rule of level 5 is locked at level 4 and free at level
    /// 5.
    /// </summary>
    static List<DecoImagesInfo> All(Call call, string kind) =>
    [
        .. call.Economy.Players.Decorations.Select(rule => new DecoImagesInfo
        {
            imageUrl = call.Url(Pictures.PathOf(kind, rule.Colors)),
            unlocksLevel = rule.Level,
            isLocked = call.Player.Level < rule.Level,
        }),
    ];

    // Only the end is compared: a choice that waited in the offline queue may name an earlier port.
    static string? Chosen(Call call, string kind, string? url) => string.IsNullOrEmpty(url)
        ? null
        : call.Economy.Players.Decorations.Where(rule => rule.Level <= call.Player.Level)
            .Select(rule => Pictures.PathOf(kind, rule.Colors))
            .FirstOrDefault(path => url.EndsWith(path, StringComparison.Ordinal))
            ?? throw new Refusal("This decoration is not unlocked.");
}
