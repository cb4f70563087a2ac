using System.Collections;
using Lyr.Net.Interceptor;
using Lyr.Net.Transactions;

namespace Quillon;

/// <summary>Asks for all that the menu and a run need, at once, and stores each answer in its user state.</summary>
sealed class MenuAnswers
{
    int asked, stored, failed;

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
            Constants.ShowNetworkError(() => again = true);
            yield return Wait.Until(() => again);
        }
        Constants.reloadApplication = false;

        // The answers that are made up offline start from this catalogue.
        var catalogue = UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse();
        ResponseInterceptor.instance?.Store(new SongsCollectionRequest(), catalogue);
    }

    void AskAll()
    {
        asked = stored = failed = 0;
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
        Ask<StoreState, StoreResponse>(new StoreRequest(), (state, answer) => state.products = answer.products ?? state.products);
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
            if (answer is { HasResponseSucceeded: true, IsOffline: false })
                UserStates.Change<TState>(state => store(state, answer));

            // Without a connection, what was stored at an earlier visit has to do.
            bool makesDo = !NetworkUtils.IsConnected && Prefs.GetInt("visitlobby") != 0;
            if (answer is { HasResponseSucceeded: true } || makesDo) stored++;
            else failed++;
        });
    }
}
