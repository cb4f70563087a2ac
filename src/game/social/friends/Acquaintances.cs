namespace Quillon;

/// <summary>A few players who are about as good, for who has no friends yet.</summary>
public sealed class Acquaintances : Component
{
    const int Most = 5;

    Node rows = null!;

    public static Acquaintances AddTo(Node parent)
    {
        const float Gap = 18;
        var column = parent.Column("Acquaintances", Gap).Sized(1000, Most * (SearchItem.Height + Gap));
        return column.Node.Add(new Acquaintances { rows = column.Node });
    }

    /// <summary>They stay while the page is open, so that each can be asked in turn.</summary>
    protected override void OnEnabled() =>
        Constants.CallApi<SearchUserResponse>(new SearchUserRequest { searchkeyword = "" }, answer =>
        {
            if (!ActiveAndEnabled || !answer.Succeeded) return;
            Template.Build(() =>
            {
                rows.DestroyChildren();
                foreach (var player in (answer.userSearchList ?? []).Take(Most)) SearchItem.AddTo(rows).SetData(player);
                return this;
            });
        });
}
