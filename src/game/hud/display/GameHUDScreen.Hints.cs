/*
 * Shows the cards that explain kinds of tile, and passes tutorial calls on to screens that may be
 * absent. ShowCard has a card made on the first request, keeps it in cards and from then on opens
 * or closes that one. A click on its button goes through OnClick, which hands names it does not
 * know to ConfirmHint. The tool-tip methods do nothing until StartTutorialToolTips has made their
 * screen.
 */
using Quillon;

public sealed partial class GameHUDScreen
{
    public TutorialPanelUIScreen? tutorialPanel;

    /// <summary>The kind of tile that the last hint was about.</summary>
    public ScoreMode scoreMode;

    /// <summary>Seconds in which a newcomer looks at the road before it is explained.</summary>
    const float FirstPlayDelay = 2;

    readonly Dictionary<TileHint, GameTutorialMessage> cards = [];
    TutorialFTUEScreen? tutorialFTUEScreen;

    /// <summary>The card about a kind of tile is up.</summary>
    public bool ShowsHint => cards.Values.Any(card => card.Node.Active);

    public void ShowDoubleTapTutorial(bool status) => ShowCard(TileHint.Double, status);

    public void ShowLongTutorial(bool status) => ShowCard(TileHint.Long, status);

    public void ShowSwipeTutorial(bool status) => ShowCard(TileHint.Swipe, status);

    public void FocusTutorial(Node? perfectStrip, bool show, int callInd, ScoreMode tileType)
    {
        tutorialPanel?.ShowTintTutorial(perfectStrip, show, callInd, tileType);
        scoreMode = tileType;
    }

    public bool IsTutorialPanelActive() => tutorialPanel?.istutorialPanelActive ?? false;

    public void ShowCountDownTimer() => tutorialToolTipScreen?.ShowTimerPanel();

    /// <summary>Leads into the player's first run. The callback lays the start tiles.</summary>
    public void StartTutorialToolTips(Action callback)
    {
        tutorialFTUEScreen = TutorialFTUEScreen.AddTo(Node);
        callback();
        tutorialFTUEScreen.After(FirstPlayDelay, tutorialFTUEScreen.ShowTutorial);
    }

    public bool IsToolTipActive() => tutorialFTUEScreen is { IsTutorialActive: true };

    public void ResetToolTip() => tutorialFTUEScreen?.IsTutorialActive = false;

    public void StartGameStartToolTip(bool isRetry) => tutorialFTUEScreen?.ShowCountDownTimer();

    void ShowCard(TileHint hint, bool shown)
    {
        // Hiding never loads a template. The card opens below only if the callback has already
        // stored it by then.
        if (shown && !cards.ContainsKey(hint)) Constants.GetPrefab(hint.TemplatePath, template => MakeCard(hint, template));
        if (cards.GetValueOrDefault(hint)?.Node is not { } card) return;
        if (shown) card.Active = true;
        else card.Close();
    }

    void MakeCard(TileHint hint, Template? template)
    {
        // Without a card nothing is stored, so the next request to show tries again.
        if (template?.Make(Node).Get<GameTutorialMessage>() is not { } card) return;
        cards[hint] = card;
        card.button.OnClick.Add(() => OnClick(card.button));
    }

    /// <summary>
    /// Searches only hints whose card was made; any other button name has no effect.
    /// </summary>
    void ConfirmHint(string buttonName) => cards.Keys.FirstOrDefault(hint => hint.ButtonName == buttonName)?.Confirm();
}
