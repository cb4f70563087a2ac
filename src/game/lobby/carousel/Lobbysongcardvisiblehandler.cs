namespace Quillon;

/// <summary>A song's place in the carousel. It has one of the few cards for as long as it can be seen.</summary>
public sealed class Lobbysongcardvisiblehandler : Component
{
    /// <summary>The last stretch on which a card fades: a wide window shows where they end.</summary>
    const float Fading = 0.35f;

    const float SideLight = 0.62f;

    public SongDetails? songDetails;
    public Lobbysongcard? currentcard;
    public LobbyMainCardsGenereator cardsGenereator = null!;
    public bool isVisisbleNow;

    /// <summary>Notes whether the place is in sight.</summary>
    public void UpdateMe(float distance, float farthest) => isVisisbleNow = Math.Abs(distance) <= farthest;

    public void SetLobbycard(Lobbysongcard card)
    {
        currentcard = card;
        card.Node.SetParent(Node);
        card.Node.LocalPosition = Vector3.Zero;
    }

    public void ResetCard()
    {
        if (currentcard is not null) cardsGenereator.ResetLobbyCard(currentcard);
        currentcard = null;
    }

    public bool GetCardStatus() => currentcard is not null;

    /// <summary>
    /// Shows the card as large and bright as its distance from the middle asks for. The words show only there: at the sides
    /// they would be cut off.
    /// </summary>
    /// <param name="distance">In cards.</param>
    /// <param name="farthest">The distance at which none is seen any more.</param>
    public void ShowAside(float distance, float farthest, float sideScale)
    {
        if (currentcard is not { } card) return;
        float aside = Math.Min(1, Math.Abs(distance));
        card.Node.LocalScale = new Vector3(float.Lerp(1, sideScale, aside));
        card.Words.Alpha = 1 - aside;
        card.Words.Interactable = aside < 0.5f;
        card.Light(float.Lerp(1, SideLight, aside));
        var group = Node.GetOrAdd<CanvasGroup>();
        group.Alpha = Maths.Clamp01((farthest - Math.Abs(distance)) / Fading);
        group.BlocksPointer = group.Alpha > 0;
    }
}
