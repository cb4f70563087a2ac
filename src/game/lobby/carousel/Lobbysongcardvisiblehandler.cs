namespace Quillon;

/// <summary>A song's place in the carousel. It has one of the few cards for as long as it can be seen.</summary>
public sealed class Lobbysongcardvisiblehandler : Component
{
    /// <summary>World units to either side of the camera; the canvas is 100 high.</summary>
    const float Sight = 80;

    /// <summary>In cards from the middle: a wide window shows where they end.</summary>
    const float FadesFrom = 2, GoneAt = 2.35f;

    const float SideScale = 0.835f, SideLight = 0.62f;

    public SongDetails? songDetails;
    public Lobbysongcard? currentcard;
    public LobbyMainCardsGenereator cardsGenereator = null!;
    public bool isVisisbleNow;

    /// <summary>Notes whether the place is in sight.</summary>
    public void UpdateMe() => isVisisbleNow = Math.Abs(Node.Position.X) <= Sight;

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
    public void ShowAside(float distance)
    {
        if (currentcard is not { } card) return;
        float aside = Math.Min(1, Math.Abs(distance));
        card.Node.LocalScale = new Vector3(float.Lerp(1, SideScale, aside));
        card.Words.Alpha = 1 - aside;
        card.Words.Interactable = aside < 0.5f;
        card.Light(float.Lerp(1, SideLight, aside));
        Node.GetOrAdd<CanvasGroup>().Alpha = 1 - Maths.InverseLerp(FadesFrom, GoneAt, Math.Abs(distance));
    }
}
