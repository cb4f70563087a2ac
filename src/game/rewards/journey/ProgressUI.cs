using Lyr;
using Lyr.UI;
using Quillon;

/// <summary>
/// The journey: a path that climbs from level to level, with boxes on the way. The player's ball stands where the stars reach,
/// and rolls on from where it was seen last.
/// </summary>
[Screen(MainMenuScreenType.JourneyScreen)]
public sealed partial class ProgressUI : BaseScreenUI<MainMenuScreenType>
{
    List<JourneyDetails>? levels;
    JourneySongPanel? journeySongPanel;

    /// <summary>The balance that counts on the whole path.</summary>
    long Progress => UserStates.Read<UserProfileState>().GetUserProgress(levels?.FirstOrDefault()?.levelupBy);

    public void ShowSongs(JourneyDetails level)
    {
        journeySongPanel ??= JourneySongPanel.AddTo(Node);
        journeySongPanel.SpawnJourneySongs(level, Progress);
    }

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        if (button == more) ShowNextBox();
        if (button == play) Play();
    }

    /// <summary>Every song counts, so it is the one on which the player has most stars to win.</summary>
    static void Play()
    {
        var own = SongSelectionUIScreen.GetOwnedSongsOptimized(UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse());
        if (own?.MinBy(song => song.starsEarned) is { } song) SongPlay.Start(song);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ball.Show(UserStates.Read<SelectedBallState>().selectedProduct?.assetPath);
        Constants.CallUserSession(nameof(EventScreen.Journey));
        GetJourneyDetails();
    }

    protected override void OnStep()
    {
        base.OnStep();
        MoveBall();
    }

    /// <summary>Every answer of the server brings new levels, on which the path is built anew.</summary>
    void GetJourneyDetails()
    {
        var known = UserStates.Read<JourneyState>();
        if (known.journeyList.Count == 0)
        {
            FetchJourney();
            return;
        }
        if (levels != known.journeyList) SpawnMileStones(known.journeyList);
        foreach (var box in boxes) box.UpdateUI();

        // Songs that were new may have been bought since.
        foreach (var milestone in milestones) milestone.SetChildMileStone(milestone.childUI);
        Run(MoveTowardsLevel());
    }

    void FetchJourney() => Constants.CallApi<JourneyResponse>(new JourneyRequest(), answer =>
    {
        if (answer is { HasResponseSucceeded: true, journeyList.Count: > 0 })
            UserStates.Change<JourneyState>(state => state.OnUpdateJourneyRequest(answer));
        if (!ActiveAndEnabled) return;
        if (UserStates.Read<JourneyState>().journeyList.Count > 0) GetJourneyDetails();
        else Constants.ShowError(new("Id_Pop_journeylistempty", "Id_Pop_relaunchapplication", null), InfoIconType.APIFailed);
    });
}
