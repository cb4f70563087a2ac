using System.Collections;
using Lyr;
using Lyr.Net.Interceptor;
using Lyr.Net.Transactions;

namespace Quillon;

/// <summary>Asks for all that the menu and a run need, at once, and stores each answer in its user state.</summary>
sealed class MenuAnswers
{
    int asked, stored, failed;
    IBaseResponseDefination? refusal;

    /// <summary>Goes on until every answer is there: after a failure the player is told, and closing that asks again.</summary>
    public IEnumerator Fetch(Action<float> report)
    {
        while (true)
        {
            AskAll();
            for (; stored + failed < asked; report((float)stored / asked)) yield return null;
            if (failed == 0) break;

            // A popup that is asked for while another is open would be dropped, and nobody could ever close it.
            yield return Wait.Until(() => !MenuScreenUIController.instance!.IsPopupActive());
            bool again = false;
            Constants.ShowNetworkError(() => again = true, refusal);
            yield return Wait.Until(() => again);
        }
        Constants.reloadApplication = false;

        // The answers that are made up offline start from this catalogue.
        var catalogue = UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse();
        ResponseInterceptor.instance?.Store(new SongsCollectionRequest(), catalogue);
    }

    void AskAll()
    {
        (asked, stored, failed, refusal) = (0, 0, 0, null);
        Ask<UserProfileState, UserDetails>(new UserProfileRequest(), (state, answer) => state.OnUserProfileResponse(answer));
        Ask<SongsCollectionState, SongsTabResponse>(new SongsTabRequest(), (state, answer) => state.OnUpdateSongsTab(answer));
        Ask<SongsCollectionState, UserSongsProgressResponse>(
            new UserSongsProgressRequest { songIds = [] }, (state, answer) => state.OnUpdateSongProgressData(answer));
        Ask<JourneyState, JourneyResponse>(new JourneyRequest(), (state, answer) => state.OnUpdateJourneyRequest(answer));

        // The rest is the same for as long as the program runs.
        if (!Constants.reloadApplication) return;
        Ask<GlobalConfigState, GlobalConfigResponse>(
            new GlobalConfigRequest(), (state, answer) => state.FetchGlobalConfig(answer));
        Ask<MasteryMedalState, SongMasteryMedalConfigResponse>(
            new SongMasteryMedalConfigRequest(), (state, answer) => state.OnUpdateMasteryMedalRequest(answer));
        Ask<StoreState, StoreResponse>(new StoreRequest(), (state, answer) =>
        {
            if (answer.products is [_, ..] products) state.products = products;
        });
        Ask<SongsCollectionState, SongCollectionMetaResponse>(
            new SongCollectionMetaRequest(), (state, answer) => state.StoreMetaSongDetails(answer));
        Ask<SongsCollectionState, SongsPriceDetailsResponse>(
            new SongsPriceDetailsRequest { songIds = [] }, (state, answer) => state.OnUpdateSongPrices(answer));
    }

    void Ask<TState, TAnswer>(IBaseRequestDefination request, Action<TState, TAnswer> store)
        where TState : UserBaseState
        where TAnswer : class, IBaseResponseDefination
    {
        asked++;
        Constants.CallApi<TAnswer>(request, answer =>
        {
            bool succeeded = answer is { HasResponseSucceeded: true };
            if (succeeded && !answer!.IsOffline) succeeded = TryStore(answer, store);

            // Without a connection, what was stored at an earlier visit has to do.
            bool makesDo = !NetworkUtils.IsConnected && Prefs.GetInt("visitlobby") != 0;
            if (succeeded || makesDo) stored++;
            else failed++;
            if (!succeeded) refusal = answer;
        });
    }

    /// <summary>An answer that the state cannot take counts as none. Otherwise the menu would wait for it for ever.</summary>
    static bool TryStore<TState, TAnswer>(TAnswer answer, Action<TState, TAnswer> store) where TState : UserBaseState
    {
        try
        {
            UserStates.Change<TState>(state => store(state, answer));
            return true;
        }
        catch (Exception error)
        {
            Log.Error(error);
            return false;
        }
    }
}
