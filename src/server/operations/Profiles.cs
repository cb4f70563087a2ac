/*
 * Reports a player's profile and takes changes to it. Show works out the song statistics from the
 * progress on each song at every call, and adds the rank from the total board. Change passes free
 * text through Tidy, and languages through the lists of the economy, before it stores them. The
 * two language answers give the same choice in different forms, both relying on PrimaryLanguage to
 * settle which one comes first. Stored languages are checked again when they are read, since the
 * economy decides which have songs.
 */
using System.Text;

namespace Quillon.Server;

/// <summary>A player's statistics, name, picture and languages.</summary>
static class Profiles
{
    /// <summary>
    /// Texts are measured in whole characters (runes), addresses in UTF-16 units. SongsShown limits
    /// the most played songs, not the liked ones.
    /// </summary>
    const int LongestText = 60, LongestAddress = 500, SongsShown = 10;

    [Answers(Packet.UserProfile)]
    public static UserDetails Show(Call call)
    {
        // Must come before the rank is read below, as residents have places on the same board.
        Residents.CatchUp(call);
        var (player, economy) = (call.Player, call.Economy);
        // Going through the catalogue leaves out imported songs, whose progress is kept in the
        // same dictionary. An entry alone does not mean that the song is owned or was ever played,
        // hence the separate tests below.
        var songs = economy.Songs.Where(song => player.Songs.ContainsKey(song.Id))
            .Select(song => (Song: song, Progress: player.Songs[song.Id])).ToList();
        var played = songs.Where(each => each.Progress.Plays > 0).OrderByDescending(each => each.Progress.Plays).ToList();
        // Without any played song this is a default tuple with null in both places, which the
        // reply turns into a score of 0 and a category of 0. Categories count from 1 there.
        var best = played.OrderByDescending(each => each.Progress.Best).FirstOrDefault();
        int plays = played.Sum(each => each.Progress.Plays);
        long total = played.Sum(each => each.Progress.Total);
        // The landings move up by one name: Perfect goes out as perfectPlus, Great as perfect and
        // Good as great. The average is divided as a float, so 1000 points in 3 plays give about
        // 333.3.
        return new UserDetails
        {
            userName = player.Profile.Name,
            profileUrl = call.Url(player.Profile.Picture),
            hasSocialImage = player.Profile.HasSocialPicture,
            age = player.Profile.Age,
            gender = player.Profile.Gender,
            location = player.Profile.Location,
            level = player.Level,
            userVenue = player.Level,
            globalRank = call.Database.TotalBoard().PlaceOf(call.Card).Rank,

            totalSongs = songs.Count(each => each.Progress.Owned),
            uniquePlayedSongs = played.Count,
            playedCount = plays,
            totalScore = total.Capped(),
            averageScore = plays == 0 ? 0 : (float)total / plays,
            bestScore = best.Progress?.Best ?? 0,
            bestScoreGenre = Array.IndexOf(economy.Categories, best.Song?.Categories.FirstOrDefault()) + 1,
            mostPlayedGenre = played.GroupBy(each => each.Song.Genre)
                .MaxBy(genre => genre.Sum(each => each.Progress.Plays))?.Key ?? "",
            longestStreak = player.Landings.LongestStreak,
            perfectPlus = player.Landings.Perfect.Capped(),
            perfect = player.Landings.Great.Capped(),
            great = player.Landings.Good.Capped(),
            missedTiles = player.Landings.Missed.Capped(),
            userMedals = played.CountBy(each => economy.Medal(each.Song, each.Progress.Total))
                .Where(medal => medal.Key != "").ToDictionary(),
            starSongsCount = played.CountBy(each => each.Progress.Stars).ToDictionary(),
            mostPlayedSongs = [.. played.Take(SongsShown).Select(each => call.Details(each.Song))],
            likedSongs = [.. songs.Where(each => each.Progress.Liked).Select(each => call.Details(each.Song))],

            userBalance = economy.BalanceKeys.ToDictionary(key => key, player.Balance),
            userPowerUps = economy.Store.Powerups
                .ToDictionary(powerup => powerup.Id, powerup => player.Balance(powerup.Key).Capped()),
            userEconomy = new()
            {
                [CurrencyType.GEMS] = player.Balance(Goods.Gems).Capped(),
                [CurrencyType.COINS] = player.Balance(Goods.Coins).Capped(),
            },
            userNonAccumulatedProduct = new() { [Goods.Ball] = string.Join(',', player.Balls) },
        };
    }

    /// <summary>
    /// A field that is null changes nothing. A blank one clears age and location, but leaves name
    /// and gender as they were, because Tidy returns null for it.
    /// </summary>
    [Applies(Packet.UpdateUserDetails)]
    public static void Change(Call call, UpdateUserDetailsRequest request)
    {
        var profile = call.Player.Profile;
        profile.Name = Tidy(request.name) ?? profile.Name;
        if (request.age != null) profile.Age = Tidy(request.age) ?? "";
        profile.Gender = Tidy(request.gender) ?? profile.Gender;
        if (request.location != null) profile.Location = Tidy(request.location) ?? "";
        profile.TutorialProgress = Tidy(call.Attribute(Attributes.TutorialProgress)) ?? profile.TutorialProgress;
        SetPicture(call, request.imageUrl, request.isSocialLoginImage);

        profile.GameLanguage = Known(request.gameLanguage, call.Economy.Players.Languages) ?? profile.GameLanguage;
        profile.PrimaryLanguage = SongLanguage(request.primaryLanguage) ?? profile.PrimaryLanguage;
        // The new list replaces the old one, and an empty list clears it. Unknown names are
        // dropped, and duplicates are removed only after the spelling is settled, so "english" and
        // "English" count once.
        if (request.prefferedLanguages != null)
            profile.PreferredLanguages = [.. request.prefferedLanguages.Select(SongLanguage).OfType<string>().Distinct()];

        string? SongLanguage(string? name) => Known(name, call.Economy.Discovery.Languages.Keys);

        // Returns the economy's own spelling, whatever the case of the request. Later lookups
        // compare exactly and would miss any other.
        static string? Known(string? name, IEnumerable<string> languages) =>
            languages.FirstOrDefault(known => known.Equals(name, StringComparison.OrdinalIgnoreCase));
    }

    [Answers(Packet.LanguagesUpdated)]
    public static NewLanguageResponce SongLanguages(Call call)
    {
        // The primary language is tested first below, so it gets 1 even when it is among the
        // preferred ones too; those get 2 and the rest 0.
        var (all, primary) = (call.Economy.Discovery.Languages.Keys, PrimaryLanguage(call));
        return new NewLanguageResponce
        {
            maxLanguages = all.Count,
            languages =
            [
                .. all.Select(name => new LanguagesInfo
                {
                    name = name,
                    userPreference = name == primary ? 1 : call.Player.Profile.PreferredLanguages.Contains(name) ? 2 : 0,
                    canBePrimary = true,
                    isEnabled = true,
                }),
            ],
        };
    }

    [Answers(Packet.Languages)]
    public static LanguageResponce SongLanguagesInTheOlderForm(Call call)
    {
        var (all, preferred) = (call.Economy.Discovery.Languages.Keys, call.Player.Profile.PreferredLanguages);
        string primary = PrimaryLanguage(call);
        // No language is in both of the last two lists. With A, B, C and D on offer, B primary and
        // B and C preferred, C is secondary and A and D remain.
        return new LanguageResponce
        {
            maxLanguages = all.Count,
            primaryLanguages =
                [.. all.Select(name => new PrimaryLanguages { languageName = name, isSelected = name == primary })],
            secondaryLanguages = [.. preferred.Except([primary])],
            remaininglanguages = [.. all.Except([primary, .. preferred])],
        };
    }

    /// <summary>What the player has chosen, the primary language first. Songs in these are offered before others.</summary>
    public static IEnumerable<string> ChosenLanguages(Call call) =>
        call.Player.Profile.PreferredLanguages.Prepend(call.Player.Profile.PrimaryLanguage)
            .Intersect(call.Economy.Discovery.Languages.Keys);

    /// <summary>
    /// A text fit to be stored and shown to others, or null when nothing is left of it. Games obey tags in angle brackets, and a
    /// name with one could cover all the rest of their boards.
    /// </summary>
    public static string? Tidy(string? text)
    {
        // Runes keep a surrogate pair together, so the cut at the limit cannot leave half an
        // emoji. Line breaks are control characters and go as well.
        var signs = (text ?? "").Replace('<', '‹').EnumerateRunes().Where(sign => !Rune.IsControl(sign));
        // Trimming comes after the cut, so that no space is left at the end where the text was cut
        // off.
        string tidy = string.Concat(signs.Take(LongestText)).Trim();
        return tidy == "" ? null : tidy;
    }

    /// <summary>Other players' games will fetch the address, so anything but a web address is passed over.</summary>
    public static void SetPicture(Call call, string? url, bool isSocial)
    {
        // A null, overlong or relative address returns here without an error, and both the picture
        // and its social mark stay as they were.
        if (url is not { Length: <= LongestAddress } || !Uri.TryCreate(url, UriKind.Absolute, out var address)
            || address.Scheme is not ("http" or "https")) return;

        call.Player.Profile.Picture = call.PathOf(address);
        call.Player.Profile.HasSocialPicture = isSocial;
    }

    /// <summary>Until one is chosen it is the game's language, if there are songs in it.</summary>
    static string PrimaryLanguage(Call call)
    {
        var (profile, all) = (call.Player.Profile, call.Economy.Discovery.Languages.Keys);
        // The first candidate that has songs wins: the player's choice, the game's language, the
        // economy's list in its order, then any. So the result is empty only if there are no song
        // languages at all.
        return new[] { profile.PrimaryLanguage, profile.GameLanguage }.Concat(call.Economy.Players.Languages).Concat(all)
            .FirstOrDefault(all.Contains) ?? "";
    }
}
