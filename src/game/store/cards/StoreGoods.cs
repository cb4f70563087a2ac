using Lyr.LiveEvents;
using Quillon;
using Quillon.AppEvents;

/// <summary>What the server has sold becomes the player's on this device too. Balances come with the next profile.</summary>
public static class StoreGoods
{
    public static void AddSong(SongDetails song)
    {
        song.owned = true;
        UserStates.Change<SongsCollectionState>(songs => songs.AddOwnSong(song.songId));
        SongSelectionUIScreen.RemovePurchasedSong(song);
        SocialUtils.SendAnalytics(AnalyticEventType.premium_song, SocialUtils.Describe(song));
        MainMenuUIScreen.instance.OrNull()?.refreshSong?.Invoke();
    }

    /// <summary>One that is won takes the place of the plain ball, but not of one that the player may have chosen.</summary>
    public static void WinBall(ProductInfo ball)
    {
        if (UserStates.Read<SelectedBallState>().selectedProduct is { } used && !BallController.IsPlain(used))
            Utils.EventAsync(new SetUnlockedBallProductsEvents(ball));
        else AddBall(ball);
    }

    /// <summary>One that is bought among the balls, or in a chest, is put in use at once.</summary>
    public static void AddBall(ProductInfo ball)
    {
        Utils.EventAsync(new SetUnlockedBallProductsEvents(ball));
        Utils.EventAsync(new SetCurrentBallProductEvent(ball));
        Utils.EventAsync(new PurchaseSucessfullEvent(true));
    }

    public static void AddPass(ProductInfo product)
    {
        string? liveEvent = product.attributesMap?.GetValueOrDefault(Attributes.Event);
        UserStates.Change<LiveEventsState>(events =>
        {
            foreach (var pass in events.passDataList ?? [])
                if (pass.eventId == liveEvent) pass.isPassOwned = true;
        });
        Constants.CallApi<GetAllLiveEventsDataResponse>(new EventsInfoRequest(), answer =>
        {
            // A stored answer does not know of the pass.
            if (!answer.SucceededOnline) return;
            UserStates.Change<LiveEventsState>(events => events.OnUpdateLiveEvents(answer));
            ServiceBinder.RefreshEventAction?.Invoke();
        });
    }

    /// <summary>
    /// Has the lobby show the song in front when the player gets there. A run that is under way, or about to begin, keeps its own.
    /// </summary>
    public static void PutInFront(SongDetails song)
    {
        if (Constants.isGamePlayBtnClicked && GameManager.Instance.OrNull() is not { gameMode: GameModes.Completed }) return;
        if (SongSelectionManager.instance.OrNull() is { } lobby) lobby.BoxOpenSong(song);
        else Utils.EventAsync(new SetCurrentSongEvent(song));
    }

    /// <summary>The song as the catalogue knows it.</summary>
    public static SongDetails? SongOf(ProductInfo product) =>
        product.attributesMap?.GetValueOrDefault(Attributes.Song) is not { } id ? null
        : SongSelectionUIScreen.GetCompleteSongList(UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse())
            .Find(song => song.songId == id);
}
