using Lyr;
using Quillon;

public sealed partial class PausePanelUIScreen
{
    const string LeavingState = "Leaving";

    // It clears the view early in the wait, so that the player sees the track before it moves.
    static readonly StateChart Chart =
        new StateChart().State("Open", Dialogs.Rising()).State(LeavingState, Dialogs.Vanishing(0.25f));

    internal static void Build(Node root)
    {
        var panel = root.AddScreen<PausePanelUIScreen>("PausePanel", GameScreenType.PausePanel);

        // Game time stands still without the focus, and the click that brings it back must not meet an unseen button.
        panel.Node.Add(new Animator { Chart = Chart, InRealTime = true });
        var card = panel.Node.Dialog();
        card.Medallion("Medallion", "pause", Candy.Sky).OnTheRim();
        card.Words("Title", "ID_PAUSED", TextStyle.Title);
        card.AddChild("Gap").Prefer(height: 0);
        card.RoundButton("Settingsbtn", "gear").Place(Anchor.TopRight, -32, -32).Node.IgnoreLayout();
        panel.resumeBtn = card.PrimaryButton("Resume", "ID_RESUME", "play");
        panel.closeBtn = card.SecondaryButton("Quit", "ID_QUIT", "sign-out");
        if (Constants.showDeveloperSwitches) AddDeveloperSwitches(card);
        panel.ground = SongGround.AddTo(panel.Node).Hidden();
        panel.ground.Node.Add<CanvasGroup>();
    }

    static void AddDeveloperSwitches(Node card)
    {
        foreach (var option in DeveloperSwitch.All)
        {
            var row = card.Row("Developer", 20).Node;
            row.Text("Name", option.Name, TextStyle.Small.Left).Flex();
            row.Switch(option.Name, option.Get());
        }
    }
}
