using Quillon;

/// <summary>Shows the song of the day for as long as the player does not have it.</summary>
public sealed class MLFeatures : Component
{
    MLFeaturedSong featuredItemIns = null!;

    public static MLFeatures AddTo(Node parent, FeatureAndGemsPopUp purchases)
    {
        var card = MLFeaturedSong.AddTo(parent, purchases);
        return card.Node.Add(new MLFeatures { featuredItemIns = card });
    }

    public void SetDataForFeaturedSongs(List<FeaturedSongsDetails>? offers)
    {
        var catalogue = UserStates.Read<SongsCollectionState>();
        var offer = offers?.Find(each =>
            each is { songDetails: { owned: false, songId: { } id }, productDetails: not null } && !catalogue.IsOwned(id));
        Node.Active = offer is not null;
        if (offer is not null) featuredItemIns.AssignData(offer);
    }
}
