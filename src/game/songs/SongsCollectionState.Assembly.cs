public sealed partial class SongsCollectionState
{
    /// <summary>The catalogue, with new song items every time: compare them by id. Its maps are the state's own.</summary>
    public SongsCollectionResponse GetSongsCollectionResponse()
    {
        UpdateSongCollection();
        return new SongsCollectionResponse
        {
            isOwnedSongTabMap = isOwnedSongTabMap,
            songs = songs,
            tabOrder = tabOrder,
            tabOrderKey = tabOrderKey,
            filterTagsMap = filterTagsMap,
            orderedSongIds = orderedSongIds,
        };
    }

    public void UpdateSongCollection() => songs = songsSections.ToDictionary(
        tab => tab.Key, tab => (tab.Value ?? []).Select(CreateSongSectionBySongSectionTab).OfType<SongSection>().ToList());

    public SongSection? CreateSongSectionBySongSectionTab(SongsSectionTab? section) => section is null ? null : new SongSection
    {
        sectionName = section.sectionName,
        sectionNameKey = section.sectionNameKey,
        isFilterEnabled = section.isFilterEnabled,
        sectionType = section.sectionType,
        isScrollSnap = section.isScrollSnap,
        showTitle = section.showTitle,
        songItem = [.. (section.songIds ?? []).Select(CreateSongItemWithSongID).OfType<SongItem>()],
    };

    /// <summary>None for a tutorial song, and for one whose description or price is missing.</summary>
    public SongItem? CreateSongItemWithSongID(string? id)
    {
        if (GetSongMetaWithSongID(id) is not { tutorialSong: false } meta || GetSongPriceInfoWithSongID(id) is not { } price)
            return null;

        var item = meta.ToDetails<SongItem>();
        (item.productInfo, item.nextSection) = (CreateProductInfoWithSongsProductInfo(price), price.nextSection);
        if (GetSongProgessWithSongID(id) is not { } progress) return item;

        (item.owned, item.isSongUnlocked) = (progress.isOwned, progress.isSongUnlocked);
        (item.playedCount, item.totalTimePlayed) = (progress.playedCount, progress.completelyPlayedCount);
        (item.starsEarned, item.achievedMedal) = (progress.starsEarned, progress.achievedMedal);
        (item.bestScore, item.accumulatedScore) = ((int)progress.bestScore, (int)progress.accumulatedScore);
        return item;
    }

    /// <summary>
    /// The product shares the price maps: changing its price changes the stored one. A sale that is over since the prices were
    /// fetched is left out.
    /// </summary>
    public static ProductInfo CreateProductInfoWithSongsProductInfo(SongsProductInfo price)
    {
        bool isOver = price.endTimeStamp > 0 && NetworkUtils.HasPassed(price.endTimeStamp);
        return new()
        {
            productId = price.productId,
            priceMap = price.priceMap,
            salePriceMap = isOver ? null : price.salePriceMap,
            startTimeStamp = price.startTimeStamp,
            endTimeStamp = isOver ? 0 : price.endTimeStamp,
            image = price.image,
        };
    }
}
