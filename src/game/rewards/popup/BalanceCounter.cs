using ProductReward;
using Quillon.UI;

namespace Quillon;

/// <summary>
/// Keeps a pill at one of the player's balances. Changes are counted, not jumped to, and what is won flies here.
/// </summary>
public sealed class BalanceCounter : Component
{
    const float Swell = 1.16f, SwellSeconds = 0.09f;

    /// <summary>The drawing that stands for the balance: diamond, coin, star or playlist.</summary>
    public string Icon = "diamond";

    int underWay, shown;

    /// <summary>It says no more than this until the player is given the rest.</summary>
    int? most;

    /// <summary>Under this key stands what the last counter of this balance has said.</summary>
    string SeenKey => $"Seen-{Icon}";

    int Balance
    {
        get
        {
            var profile = UserStates.Read<UserProfileState>();
            return Icon switch
            {
                "diamond" => profile.Diamonds,
                "star" => profile.Stars,
                "playlist" => profile.SongSlot,
                _ => (int)Math.Min(profile.Coins, int.MaxValue),
            };
        }
    }

    CountingNumber Number => Node.Get<Pill>()!.Label.Node.Get<CountingNumber>()!;

    /// <summary>The one in front, if a shown screen has one for this balance.</summary>
    public static BalanceCounter? Of(string icon) =>
        Scenes.FindAll<BalanceCounter>().FindLast(counter => counter.Icon == icon);

    /// <summary>Something is still on its way to a balance.</summary>
    public static bool IsAnyFilling => Scenes.FindAll<BalanceCounter>().Exists(static counter => counter.underWay > 0);

    /// <summary>
    /// The balances hold these already, but the player is only about to be given them: they are counted as they fly in, unless he
    /// has seen them counted elsewhere.
    /// </summary>
    public static void HoldBack(params IEnumerable<RewardProductInfo> gifts)
    {
        foreach (var gift in gifts)
            if (gift.Item() is { } item) Of(item.drawing)?.HoldBack(gift.quantity);
    }

    /// <summary>Holds back nothing any more.</summary>
    public static void CountAll() => Scenes.FindAll<BalanceCounter>().ForEach(static counter =>
    {
        counter.most = null;
        counter.ShowUnlessFilling();
    });

    /// <summary>The balance stands still until what flies here arrives.</summary>
    /// <param name="things">How many fly.</param>
    /// <param name="worth">What they bring together. Other gifts are still held back.</param>
    public void Await(int things, int worth = 0)
    {
        underWay += things;
        most += worth;
    }

    public void Arrive()
    {
        underWay--;
        Show();
        Tween.KillAll(Node);
        Node.LocalScale = new Vector3(Swell);
        Node.ScaleTo(1, SwellSeconds);
    }

    protected override void OnEnabled()
    {
        (underWay, most) = (0, null);
        Node.LocalScale = Vector3.One;
        Utils.EM.AddListener<UserStateUpdatedHandle>(OnSaved);

        // What has changed while another screen was in front was counted there.
        Number.Forget();
        Show();
    }

    protected override void OnDisabled()
    {
        Utils.EM.RemoveListener<UserStateUpdatedHandle>(OnSaved);
        Prefs.SetInt(SeenKey, shown);
    }

    void HoldBack(int gift)
    {
        most = Math.Max(shown - gift, Prefs.GetInt(SeenKey));
        Number.Forget();
        Show();
    }

    void OnSaved(UserStateUpdatedHandle message) => ShowUnlessFilling();

    void ShowUnlessFilling()
    {
        if (underWay <= 0) Show();
    }

    void Show() => Number.Show(shown = Math.Min(Balance, most ?? int.MaxValue));
}

public static class BalanceCounters
{
    /// <summary>Has a pill of a head or bar show the player's balance from now on.</summary>
    public static BalanceCounter Counting(this Pill pill, string icon)
    {
        pill.Label.Node.Add<CountingNumber>();
        return pill.Node.Add(new BalanceCounter { Icon = icon });
    }
}
