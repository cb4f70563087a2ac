using ProductReward;
using Quillon.UI;

namespace Quillon;

/// <summary>Keeps a pill at one of the player's balances. Changes are counted, not jumped to, and what is won flies here.</summary>
public sealed class BalanceCounter : Component
{
    const float Swell = 1.16f, SwellSeconds = 0.09f;

    public EconomyType Kind;

    int underWay;

    CountingNumber Number => Node.Get<Pill>()!.Label.Node.Get<CountingNumber>()!;

    /// <summary>The one in front, if a shown screen has one for this balance.</summary>
    public static BalanceCounter? Of(EconomyType? kind) =>
        Scenes.FindAll<BalanceCounter>().FindLast(counter => counter.Kind == kind);

    /// <summary>Something is still on its way to a balance.</summary>
    public static bool IsAnyFilling => Scenes.FindAll<BalanceCounter>().Exists(static counter => counter.underWay > 0);

    /// <summary>The balance stands still until what flies here arrives.</summary>
    public void Await(int things) => underWay += things;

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
        underWay = 0;
        Node.LocalScale = Vector3.One;
        Utils.EM.AddListener<UserStateUpdatedHandle>(OnSaved);

        // What has changed while another screen was in front was counted there.
        Number.Forget();
        Show();
    }

    protected override void OnDisabled() => Utils.EM.RemoveListener<UserStateUpdatedHandle>(OnSaved);

    void OnSaved(UserStateUpdatedHandle message)
    {
        if (underWay <= 0) Show();
    }

    void Show() => Number.Show(UserProfileState.BalanceOf(Kind));
}

public static class BalanceCounters
{
    /// <summary>A pill that shows one of the player's balances, and keeps up with it.</summary>
    public static Pill Balance(this Node parent, string name, EconomyType kind)
    {
        var pill = parent.Pill(name, kind.Item().drawing, kind.Item().color, "");
        pill.Label.Node.Add<CountingNumber>();
        pill.Node.Add(new BalanceCounter { Kind = kind });
        return pill;
    }
}
