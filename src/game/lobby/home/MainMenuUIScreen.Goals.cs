using Lyr;
using Quillon.UI;

namespace Quillon;

// What the player is on the way to: the next level, and the sheet with achievements, missions and the tournament.
public sealed partial class MainMenuUIScreen
{
    Button goalsButton = null!;
    Count goalsCount = null!;

    /// <summary>The server's last word on it.</summary>
    TournmentStartResponse? tournament;

    /// <param name="Waiting">The rewards that can be collected.</param>
    /// <param name="Done">What has been reached where that brings none.</param>
    sealed record Goal(string Title, string Icon, Candy Candy, MainMenuScreenType Screen, int Waiting, int? Done = null);

    /// <summary>Those that have a screen to show.</summary>
    IEnumerable<Goal> Goals => new Goal[]
    {
        new("ID_GOALS_ACHIEVEMENTS", "medal", Candy.Coral, MainMenuScreenType.Achievements, CalculateAchievement()),
        new("ID_GOALS_MISSIONS", "check-circle", Candy.Sky, MainMenuScreenType.DailyMission, Waiting: 0, DailyMissions.Done),
        new("ID_GOALS_TOURNAMENT", "flag-checkered", Candy.Pink, MainMenuScreenType.VenueScreen,
            tournament is { isClaimRewardPending: true } ? 1 : 0),
    }.Where(goal => Has(goal.Screen));

    /// <summary>Counts anew what can be collected.</summary>
    public void UpdateAchievementsCount() => ShowGoals();

    /// <summary>The achievements whose goal is reached and whose reward still waits.</summary>
    public static int CalculateAchievement() =>
        AchievementData.ReadAll().Count(each => each.status == AchievementData.Status.Unlocked);

    void ShowGoals()
    {
        Goal[] goals = [.. Goals];
        goalsButton.Node.Active = goals.Length > 0;
        goalsCount.Show(goals.Sum(goal => goal.Waiting));
    }

    void AskForTournament() => this.CallApi<TournmentStartResponse>(new TournamentStartRequest(), answer =>
    {
        if (answer is null) return;
        tournament = answer;
        ShowGoals();
    });

    void OpenGoals()
    {
        var sheet = Template.Build(MakeGoals);
        sheet.Closed += () => After(1, sheet.Node.Destroy);
        sheet.Open();
    }

    SelfClosingDialog MakeGoals()
    {
        const float Head = 184, Row = 208, Gap = 44, Foot = 108;
        Goal[] goals = [.. Goals];
        float height = Head + goals.Length * Row - Gap + (Page.IsWide ? Places.Margin : Foot);
        var sheet = SelfClosingDialog.OnSheet(Node, "GoalsSheet", "ID_GOALS", height);
        foreach (var (i, goal) in goals.Index())
        {
            string detail = goal.Waiting > 0 ? "ID_GOALS_TOCOLLECT" : goal.Done is not null ? "ID_GOALS_DONE" : "ID_GOALS_LOOK";
            var row = sheet.Card.OptionRow($"{goal.Screen}", goal.Icon, goal.Candy, goal.Title, detail)
                .Place(Anchor.Top, 0, -Head - i * Row);
            row.Detail.Show(detail, Math.Max(goal.Waiting, goal.Done ?? 0));
            if (goal is { Screen: MainMenuScreenType.VenueScreen, Waiting: 0 } && tournament is not null)
                row.Detail.ShowTournament(tournament);
            row.Count.Show(goal.Waiting);
            row.Node.PivotAt(Anchor.Centre).Pressable().Reacts(0, () =>
            {
                sheet.Close();
                GoToScreen(goal.Screen);
            });
        }
        return sheet;
    }

    /// <summary>The next level and the cases.</summary>
    void ShowProgress()
    {
        journeyTracker.ShowUserProgress();
        journeyTracker.Node.Get<Button>()!.Interactable = Has(MainMenuScreenType.JourneyScreen);
    }

    /// <summary>The answer has taken so long that the player is back from the balls.</summary>
    void OnBallSold(PurchaseSucessfullEvent message) => ShowBall();

    void ShowBall()
    {
        var used = UserStates.Read<SelectedBallState>().selectedProduct;
        ball.Show(used?.assetPath);
        ballButton.Interactable = Has(MainMenuScreenType.BallSelection);
    }
}
