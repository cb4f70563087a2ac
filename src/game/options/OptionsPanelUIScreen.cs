using Lyr;
using Lyr.GameEvents;
using Lyr.UI;
using Quillon;

/// <summary>
/// The pages behind the gear: settings, the sound's delay, language, friends, help. In the menu it is a screen of its own; over
/// a run it shows only the settings.
/// </summary>
[Screen(MainMenuScreenType.OptionsPanel)]
public sealed partial class OptionsPanelUIScreen : BaseScreenUI<MainMenuScreenType>
{
    /// <summary>Seconds until the browser or mail program comes up: a second press would open it twice.</summary>
    const float OpeningDelay = 0.5f;

    /// <summary>Seconds after which the lobby's tip may lead on to the sound's delay.</summary>
    const float SetUpDelay = 0.2f;

    /// <summary>The page that is open.</summary>
    public OptionScreenType optionScreenType = OptionScreenType.OPTIONSPANEL;

    /// <summary>The pages that it covers, to which back leads.</summary>
    readonly Stack<OptionScreenType> covered = [];

    /// <summary>The page on which the player came in, and from which back leads out.</summary>
    OptionScreenType entrance = OptionScreenType.OPTIONSPANEL;

    /// <summary>The pages' places in <see cref="optionPanels"/>.</summary>
    public enum OptionScreenType
    {
        SYNCAUDIO = 0,
        SETTINGS = 1,
        HELP = 2,
        GAMELANGUAGESELECTION = 3,
        FEEDBACK = 4,
        OPTIONSPANEL = 5,
        FRIENDHUB = 6,
        TUTORIAL = 33,
    }

    static HUDScreenUI? Shell => HUDScreenUI.instance.OrNull();

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        switch (button.Node.Name)
        {
            case "SettingBtn": Open(OptionScreenType.SETTINGS); break;
            case "SyncAudioBtn": Open(OptionScreenType.SYNCAUDIO); break;
            case "GLanguageSelectionBtn": Open(OptionScreenType.GAMELANGUAGESELECTION); break;
            case "ADDFriendbtn" when FriendsUIScreen.CheckConnection(): Open(OptionScreenType.FRIENDHUB); break;
            case "HelpBtn": Open(OptionScreenType.HELP); break;
            case "FeedbackBtn": Open(OptionScreenType.FEEDBACK); break;
            case "Tutorial": OpenTutorial(button); break;
            case "StoreBtn": Shell?.Open(MainMenuScreenType.Store, button); break;
            case "Close": OnBackKeyPressed(); break;
            case "InGameCloseBtn": GoOnWithRun(); break;
            case "RateUSBtn": WebPages.Open(Constants.rateUsUrl); break;
            case "FAQBtn": OpenSoon(button, Constants.supportUrl); break;
            case "SupportMailButton": OpenSoon(button, $"mailto:{Constants.supportEmail}?subject=&body="); break;
            case "SupportWebButton": OpenSoon(button, "/about"); break;
            case "PrivacyPolicyBtn": OpenSoon(button, LegalPages.Privacy); break;
            case "DeleteAccount": AskToDelete(); break;
            case "DoneBtn": ConfirmLanguage(); break;
            case "Feedback_Submit_btn": SendFeedback(); break;
            // A click acts late, and the back key may have closed the page meanwhile.
            default: if (optionScreenType == OptionScreenType.SYNCAUDIO) OnSyncClick(button.Node.Name); break;
        }
    }

    /// <summary>Closes what is open: a page, or the whole screen.</summary>
    public override void OnBackKeyPressed()
    {
        if (isOverRun) CloseOverRun();
        else if (optionScreenType == entrance) base.OnBackKeyPressed();
        else if (audiosyncScreenEntered) OnBackWhileCalibrating();
        else Close(optionScreenType);
    }

    /// <summary>Opens the page of friends for who comes from elsewhere.</summary>
    public void OpenFriendHub()
    {
        if (FriendsUIScreen.CheckConnection()) Open(entrance = OptionScreenType.FRIENDHUB);
    }

    public void CloseFriendHub() => Close(OptionScreenType.FRIENDHUB);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (isOverRun)
        {
            tookInput = Constants.enableUserInput;
            Constants.enableUserInput = false;
            ShowSettings();
            return;
        }
        ShowMenu();
        After(SetUpDelay, SetUp);
    }

    protected override void OnDisabled()
    {
        if (isOverRun) return;
        CancelCalls(SetUp);
        if (optionScreenType == OptionScreenType.SYNCAUDIO) EndSync();
        if (optionScreenType == OptionScreenType.GAMELANGUAGESELECTION) EndLanguageChoice();
        optionScreenType = entrance = OptionScreenType.OPTIONSPANEL;
        covered.Clear();
    }

    void SetUp()
    {
        isTheGameComingFromTutorialScreen = Constants.tutorialScreenOptionsPanel;
        isTheGameComingFromMainMenuScreen = Constants.mainmenuScreenAudioSyncPanel;
        if (isTheGameComingFromTutorialScreen || isTheGameComingFromMainMenuScreen) Open(OptionScreenType.SYNCAUDIO);
        Constants.CallApi(new UserSessionRequest(EventScreen.Settings));
    }

    void Open(OptionScreenType page)
    {
        // A second click may come while the page slides in.
        if (page == optionScreenType || optionPanels[(int)page] is not { } panel) return;
        var below = optionPanels[(int)optionScreenType] ?? defaultPanel;
        covered.Push(optionScreenType);
        optionScreenType = page;
        switch (page)
        {
            case OptionScreenType.SETTINGS: ShowSettings(); break;
            case OptionScreenType.SYNCAUDIO: BeginSync(); break;
            case OptionScreenType.GAMELANGUAGESELECTION: BeginLanguageChoice(); break;
        }
        panel.SlideIn(SlideSeconds, below);
    }

    void Close(OptionScreenType page)
    {
        if (page != optionScreenType) return;
        optionScreenType = covered.Pop();
        if (page == OptionScreenType.SYNCAUDIO) EndSync();
        if (page == OptionScreenType.GAMELANGUAGESELECTION) EndLanguageChoice();
        ShowLanguage();
        optionPanels[(int)page]?.SlideOut(SlideSeconds, optionPanels[(int)optionScreenType] ?? defaultPanel);
    }

    void OpenTutorial(Button button)
    {
        if (Scenes.Exists(nameof(SceneType.TapTutorial)))
            Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.TapTutorial), isLoadingSceneRequired: true));
        else ShowComingSoon(button.Node);
    }

    void OpenSoon(Button button, string? address)
    {
        button.Interactable = false;
        button.AfterRealTime(OpeningDelay, () =>
        {
            button.Interactable = true;
            WebPages.Open(address);
        });
    }

    void BeginLanguageChoice()
    {
        LocalizationManager.Instance.previouslang = LocalizationManager.Instance.GetCurrentLnaguage();
        Constants.EnteredOptionsLanguageScreen = true;
    }

    /// <summary>Until it is confirmed, the choice is only a preview.</summary>
    void ConfirmLanguage()
    {
        Constants.LanguageSelectbtnPressed = true;
        languages.Report();
        Close(OptionScreenType.GAMELANGUAGESELECTION);
    }

    static void EndLanguageChoice()
    {
        LocalizationManager.Instance.RevertLanguage();
        Constants.EnteredOptionsLanguageScreen = Constants.LanguageSelectbtnPressed = false;
    }

    void SendFeedback()
    {
        feedBackpanel.SubmitBtnClick();
        Close(OptionScreenType.FEEDBACK);
        ShowNote(Node.Find("FeedbackBtn")!, "ID_FEEDBACK_THANKS");
    }

    static void ShowComingSoon(Node target) => ShowNote(target, "ID_COMINGSOON");

    static void ShowNote(Node target, string text) => Shell?.ShowComingSoonPopUp(target, text);
}
