using Quillon;

/// <summary>What the music library has only for a while: the gems of the day, and the album of the week.</summary>
public sealed class MLSpecials : Component
{
    const float Gap = 36;

    /// <summary>With a single album.</summary>
    public const float Height = MLDailyReward.Height + Gap + StoreBannerPanel.Height;

    readonly List<MLSpecialSong> offers = [];

    FeatureAndGemsPopUp purchases = null!;

    public static MLSpecials AddTo(Node parent, FeatureAndGemsPopUp purchases)
    {
        var section = parent.AddChild("Specials");
        section.Add(new ColumnLayout { Spacing = Gap });
        MLDailyReward.AddTo(section).Sized(-1, MLDailyReward.Height);
        return section.Add(new MLSpecials { purchases = purchases });
    }

    public void SetData(MusicLibraryResponse library)
    {
        var specials = library.specialGroupDetail?.specialSongDetails?
            .FindAll(offer => offer is { availableSongs: not null, productDetails: not null });
        offers.Fill(specials, () => MLSpecialSong.AddTo(Node, purchases), (card, offer) => card.AssignData(offer));
    }
}
