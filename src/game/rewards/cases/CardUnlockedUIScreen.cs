/*
 * Turns the server's answer for an opened case into a list of rewards, gems before cards, and
 * hands it to the shared reward popup with a callback that refreshes the balances and reveals a
 * won song.
 */
using ProductReward;

namespace Quillon;

/// <summary>Shows what was in a case: gems, cards of some categories, a song.</summary>
static class CardUnlockedUIScreen
{
    public static void Open(OpenRewardResponse answer)
    {
        var inside = answer.cardsInfo.ConvertAll(cards => Reward(nameof(RewardTypes.CARD), cards.count, NameOf(cards)));
        // Inserted at the front, so gems precede the cards; with 0 gems there is no entry for
        // them.
        if (answer.diamonds > 0) inside.Insert(0, Reward(Constants.diamondString, answer.diamonds));
        ProductRewardManager.Instance.ShowProductRewardPopup(inside, () =>
        {
            Sale.RefreshBalances();
            if (answer.songDetails is { } won) RewardBoxOpeningAnimation.Reveal(won);
        }, false, false);
    }

    /// <summary>"Classics cards".</summary>
    static string NameOf(RewardCardsInfo cards)
    {
        var words = LocalizationManager.Instance;
        // A genre without a text shows its raw name, and a null one an empty string.
        string genre = words.GetMultiLangText(BoxGenrebutton.NameOf(cards.cardGenre)) ?? cards.cardGenre ?? "";
        return words.Format(words.GetMultiLangText("ID_CASE_CARDS") ?? "{0}", [genre]);
    }

    static RewardData Reward(string kind, int amount, string? name = null) => new()
    {
        rewardProductInfo = new() { productType = kind, displayName = name, quantity = amount },
    };
}
