using Lyr;
using Lyr.GameEvents;
using Lyr.Net.Transactions;
using Quillon;
using Quillon.AppEvents;

namespace Dozir;

// What each load of the menu asks the server for. The answers come in any order and go into the player's stored states.
public sealed partial class MenuSceneHandler
{
    /// <summary>The answers for which a first load waits.</summary>
    const int maxRequests = 10;

    const string DecorationFolder = "/DecoCashedImages/";

    // These stay the same for as long as the program runs.
    static bool isStoreAPICalled, isMedalAPICalled, isSongsMetaDataReceived;

    int successCount;

    /// <summary>Makes the next load wait for all answers, after a sign-in as somebody else.</summary>
    public static void ResetDataOnGoogleLogin()
    {
        isMedalAPICalled = isStoreAPICalled = false;
        IsWaitForApiResponse = true;
    }

    /// <summary>The player's stored states are gone, and with them all that was fetched.</summary>
    public static void ForgetAnswers()
    {
        ResetDataOnGoogleLogin();
        isSongsMetaDataReceived = false;
        APIManager.instance.OrNull()?.IsGlobalConfigFetched = false;
    }

    public void ForceRequestsToMax() => successCount = maxRequests;

    void ProcessRequests()
    {
        if (APIManager.instance.IsGlobalConfigFetched) Count();
        else
        {
            Ask<GlobalConfigResponse>(new GlobalConfigRequest(), answer =>
            {
                UserStates.Change<GlobalConfigState>(state => state.FetchGlobalConfig(answer));
                APIManager.instance.IsGlobalConfigFetched = true;
            });
        }
        CallSongCollectionRequest();
        if (!Constants.IsTutorialCompleted)
        {
            ForceRequestsToMax();
            CallStoreAPI();
            Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.Tutorial));
            return;
        }
        Node.GetOrAdd<Initialserverrequests>().CallOnStart();
        ResultSreenRewardState.GetResultScreenRewardData();
        FetchUserDetails();
        CallLobbySongs();
        CallStoreAPI();
        CallDecoItemsRequest();
        CallMedalConfig();
    }

    void CallSongCollectionRequest()
    {
        var known = UserStates.Read<SongsCollectionState>();
        int level = UserStates.Read<UserProfileState>().userVenue;
        bool hasRisen = known.CheckForLevelUpgrade(level);

        if (isSongsMetaDataReceived) Count();
        else
        {
            AskForSongs<SongCollectionMetaResponse>(new SongCollectionMetaRequest(), state => state.songMetaDetails.Count > 0,
                "SongCollectionMeta", (state, answer) =>
                {
                    state.StoreMetaSongDetails(answer);
                    isSongsMetaDataReceived = state.songMetaDetails.Count > 0;
                });
        }
        AskForSongs<SongsTabResponse>(new SongsTabRequest(), state => state.songsSections.Count > 0, "SongsTabResponse",
            (state, answer) => state.OnUpdateSongsTab(answer));
        AskForSongs<UserSongsProgressResponse>(new UserSongsProgressRequest { songIds = [] }, state => state.userSongsData.Count > 0,
            "UserSongsProgressResponse", (state, answer) => state.OnUpdateSongProgressData(answer), mayBeEmpty: true);

        // Prices depend on the player's level and on the day.
        if (!Constants.reloadApplication && !hasRisen && known.HasCurrentPrices)
        {
            Count();
            return;
        }
        Constants.reloadApplication = false;
        AskForSongs<SongsPriceDetailsResponse>(new SongsPriceDetailsRequest { songIds = [] },
            state => state.songsProductInfoList.Count > 0, "SongsPriceDetailsResponse", (state, answer) =>
            {
                if (hasRisen) state.lastUpdatedLevelNo = level;
                state.OnUpdateSongPrices(answer);
            });
    }

    void FetchUserDetails() => Ask<UserDetails>(new UserProfileRequest(), UserProfileState.Store);

    void CallLobbySongs() => Ask<LobbySongsResponse>(new LobbySongsRequest(),
        answer => UserStates.Change<LobbySongsState>(state => state.SetCardIDs(answer.lobbySongCardIds)), canDoWithout: true);

    void CallStoreAPI()
    {
        if (isStoreAPICalled) Count();
        else
        {
            Ask<StoreResponse>(new StoreRequest(), answer =>
            {
                UserStates.Change<StoreState>(state => state.OnUpdateStoreRequest(answer));
                isStoreAPICalled = true;
                foreach (var product in answer.products ?? []) APIManager.instance.FetchForLater(product.image);
            }, canDoWithout: true);
        }
    }

    void CallDecoItemsRequest()
    {
        bool isKnown = false;
        Utils.EventAsync(new GetDecoRes(known => isKnown = known is { IsOffline: false }));
        if (isKnown) Count();
        else Ask<DecoResponse>(new DecoImagesRequest(), OnDecoItemResponse, takesStored: true);
    }

    /// <summary>Has the player wear what he has chosen. The other decorations are fetched for the chooser.</summary>
    public static void OnDecoItemResponse(DecoResponse answer)
    {
        Fetch(answer.profileBorder, DecoImagesType.PROFILEBORDER);
        Fetch(answer.profileBanner, DecoImagesType.PROFILEBANNER);
        Fetch(answer.leaderboardBackground, DecoImagesType.LEADERBOARDBANNER);
        foreach (var all in new[] { answer.allLeaderboardBackgrounds, answer.allProfileBanners, answer.allProfileBorders })
            foreach (var decoration in all ?? []) APIManager.instance.FetchForLater(decoration.imageUrl, DecorationFolder);
        Utils.EventAsync(new SetDecoRes(answer));

        static void Fetch(string? address, DecoImagesType type) =>
            DownLoadImage(address, picture => Utils.EventSync(new SetDecoData(type, picture)));
    }

    /// <summary>Fetches a decoration, of which a copy is kept.</summary>
    public static void DownLoadImage(string? address, Action<Texture?>? callback = null)
    {
        if (!string.IsNullOrEmpty(address))
            APIManager.instance.DownloadAndSaveInLocalImage(address, DecorationFolder, picture => callback?.Invoke(picture));
    }

    void CallMedalConfig()
    {
        if (isMedalAPICalled) Count();
        else
        {
            Ask<SongMasteryMedalConfigResponse>(new SongMasteryMedalConfigRequest(), answer =>
            {
                UserStates.Change<MasteryMedalState>(state => state.OnUpdateMasteryMedalRequest(answer));
                isMedalAPICalled = true;
            }, canDoWithout: true);
        }
    }

    /// <param name="isStored">Whether this part of the catalogue is there; a lobby without songs would be a dead one.</param>
    /// <param name="scenario">Names the failure in the report to the server.</param>
    void AskForSongs<TAnswer>(IBaseRequestDefination request, Func<SongsCollectionState, bool> isStored, string scenario,
        Action<SongsCollectionState, TAnswer> store, bool mayBeEmpty = false) where TAnswer : class, IBaseResponseDefination =>
        Ask<TAnswer>(request, answer => UserStates.Change<SongsCollectionState>(state => store(state, answer)),
            canDoWithout: isStored(UserStates.Read<SongsCollectionState>()) || !Constants.IsTutorialCompleted, scenario,
            isEnough: () => mayBeEmpty || isStored(UserStates.Read<SongsCollectionState>()));

    /// <summary>Counts the answer once it is stored. One that fails counts too if the lobby can do without it.</summary>
    /// <param name="takesStored">
    /// For what no state keeps. A state is at least as new as the stored answer that stands in without a connection.
    /// </param>
    void Ask<TAnswer>(IBaseRequestDefination request, Action<TAnswer> store, bool canDoWithout = false, string? scenario = null,
        Func<bool>? isEnough = null, bool takesStored = false) where TAnswer : class, IBaseResponseDefination
    {
        Constants.CallApi<TAnswer>(request, answer =>
        {
            bool succeeded = answer.Succeeded
                && (answer.IsOffline && !takesStored || TryStore(answer, store) && isEnough?.Invoke() != false);
            if (succeeded || canDoWithout || (!NetworkUtils.IsConnected && HasVisitedLobby))
            {
                Count();
                return;
            }
            TellOfFailure(answer);
            if (scenario is null || answer is null or { IsOffline: true }) return;
            APIManager.instance.OrNull()?.CallPotentialIssue(scenario, $"Error at {typeof(TAnswer).Name}, Reason - "
                + $"{answer.Message}, Request - {AppNetController.GetRequestCache(answer.PacketType)}");
        });
    }

    /// <summary>An answer that the state cannot take counts as none.</summary>
    static bool TryStore<TAnswer>(TAnswer answer, Action<TAnswer> store)
    {
        try
        {
            store(answer);
            return true;
        }
        catch (Exception error)
        {
            Log.Error(error);
            return false;
        }
    }

    // A lobby that did not wait shows what was stored, and takes over the rest when it is complete.
    void Count()
    {
        if (++successCount != maxRequests || !Constants.IsMainMenuLoaded) return;
        SongSelectionUIScreen.UpdateSongCollection_CommonLogin_Res(
            UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse());
        MainMenuUIScreen.instance.OrNull()?.PopulateSongs();
    }
}
