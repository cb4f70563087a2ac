/*
 * Runs the screen where a new player picks the game's language. OnEnabled notes the present
 * language and sees that the buttons exist; a tap goes to OnGameLanguageSelect, which switches the
 * language at once as a preview. Confirm reports the language then in use and, on a first choice
 * with the screen enabled, starts GoToMainMenu, which waits for checkboolforcallback before it
 * leaves. The same flag tells OnDisabled whether to keep the language or go back to the noted one.
 */
using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Lyr.UI;

namespace Quillon;

/// <summary>The first-run language screen: a tap previews a language, the confirm button keeps it and tells the server.</summary>
public sealed partial class PrimarylanguageUI : BaseScreenUI<IntroScreenType>
{
    const string ConfirmButton = "GLNxt", SecondaryButton = "secNext";
    const string DefaultKind = "default";
    const string SecondaryChosenKey = "LanguagesSelected";
    const float LeavingSeconds = 0.2f;

    public Node gamelanguagecontainer = null!;
    public Node GameLanguageTab = null!;
    public Template _buttonprefab = null!;
    public Color selectedcolor, deselectedcolor;

    /// <summary>The greeting of the upright window, and that of the landscape one.</summary>
    public UITextLocalize[] localizeusername = [];

    public Sprite? selectedsprite, deselectedsprite;

    /// <summary>The steps for song languages, which a layout may leave out.</summary>
    public Node? Primarytab, Secondarytab;

    public Button? secNext, secBack, GLsecmove;

    /// <summary>The language that the screen opened in, then the confirmed one.</summary>
    public string CurrentGameLanguage = "";

    public string SelectedGameLanguage = "";
    public string SelectedSongLanguage = "";

    readonly List<string> allgamelanguages = [];
    /// <summary>
    /// Runs parallel to allgamelanguages: the same index gives a button and its language.
    /// </summary>
    readonly List<LanguageBTnitem> gamelanguagebuttons = [];

    /// <summary>The screen is being left by the player's own choice.</summary>
    bool checkboolforcallback;

    static LocalizationManager Words => LocalizationManager.Instance;

    public void ActivateGameLanguageScreen()
    {
        GameLanguageTab.Active = true;
        Primarytab?.Active = false;
        Secondarytab?.Active = false;
        // The buttons are made once and kept when the screen opens again; after an empty offer the
        // next opening tries anew.
        if (gamelanguagebuttons.Count == 0) MakeButtons();
        if (gamelanguagebuttons.Count > 0)
        {
            Assignlanguagedata();
            GLsecmove?.Node.Active = false;
            return;
        }
        Log.Warning("NO GAME LANGUAGE FOUND.");
        // Set beforehand, so that GoToMainMenu doesn't wait for a tap on the confirm button.
        checkboolforcallback = true;
        Run(GoToMainMenu());
    }

    public void OnGameLanguageSelect(string kind, int index)
    {
        foreach (var button in gamelanguagebuttons) button.DefaultImage(deselectedcolor, deselectedsprite, false);
        if (kind == DefaultKind)
        {
            gamelanguagebuttons[index].DefaultImage(selectedcolor, selectedsprite, true);
            SelectedGameLanguage = allgamelanguages[index];
        }
        Words.CheckForLanguageOverride(SelectedGameLanguage);
    }

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        if (button.Node.Name == ConfirmButton) Confirm();
        if (button.Node.Name != SecondaryButton) return;
        secNext?.Interactable = false;
        secBack?.Interactable = false;
        Prefs.SetText(SecondaryChosenKey, SecondaryChosenKey);
    }

    /// <param name="language">Given at the first choice, which is reported even if it changes nothing.</param>
    public void UploadSelectedLanguages(string? language)
    {
        // Opened in English and kept in English, a later visit sends nothing, while a first choice
        // passes "English" as the language and is sent.
        if (CurrentGameLanguage == Words.GetCurrentLnaguage() && string.IsNullOrEmpty(language)) return;
        var request = new UpdateUserDetailsRequest
        {
            gameLanguage = Words.GetCurrentLnaguage(),
            primaryLanguage = SelectedSongLanguage,
        };
        Constants.CallApi<EmptyResponse>(request, answer =>
        {
            if (!answer.Succeeded) Log.Print("Languages Upload Failed!");
        });
        // Doesn't wait for the answer. From here on OnDisabled would go back to the confirmed
        // language, not to the one before.
        CurrentGameLanguage = Words.GetCurrentLnaguage();
        Words.UpdateofflineData();
    }

    /// <summary>Without a connection the player stays, and is asked again.</summary>
    public IEnumerator GoToMainMenu()
    {
        if (!NetworkUtils.IsConnected)
        {
            // Overwrites the "true" that Confirm stored just before.
            Prefs.SetText(LocalizationManager.LanguageChosenKey, "false");
            checkboolforcallback = false;
            yield break;
        }
        while (!checkboolforcallback) yield return null;

        // The loading scene goes on with the sunset behind this page. The welcome comes up over it by itself.
        yield return WelcomeScreenUI.IsDue ? Wait.EndOfFrame : canvasGroup.FadeTo(0, LeavingSeconds);
        WelcomeScreenUI.GoToMenu();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();

        // A new player's profile is only fetched with the lobby.
        string? name = UserStates.Read<UserProfileState>().userName;
        if (string.IsNullOrEmpty(name)) name = AppNetController.GetuserName;
        foreach (var greeting in localizeusername) greeting.Show("ID_LANGSELECTION_HELLO", name);

        // Must come before ActivateGameLanguageScreen, which already selects a language and so may
        // change the present one.
        Words.previouslang = CurrentGameLanguage = Words.GetCurrentLnaguage();
        ActivateGameLanguageScreen();
    }

    protected override void OnDisabled()
    {
        // A preview has already changed the language, so leaving without confirming has to undo
        // it.
        if (!checkboolforcallback && !Constants.EnteredOptionsLanguageScreen) Words.CheckForLanguageOverride(CurrentGameLanguage);
    }

    static IEnumerable<string> OfferedLanguages()
    {
        var offered = UserStates.Read<LanguageState>().gameLanguageList;
        // Without a list in the state, the text from Words is split at its commas: "English,Hindi"
        // gives two names, and null gives none. Spaces are kept, and a name with one in front
        // fails the filter in MakeButtons.
        if (offered is not { Count: > 0 }) return Words.GetLanguageList()?.Split(',') ?? [];
        Words.SetLanguageList(offered);
        return offered;
    }

    void MakeButtons()
    {
        // The filter keeps out names with no text key, on which the lookup in Assignlanguagedata
        // would throw.
        allgamelanguages.AddRange(OfferedLanguages().Where(LanguageNames.localizedlanguagekey.ContainsKey));
        // Each pass has its own index for the click handler to keep; the variable of a for loop
        // would be shared, and a tap would act on the number past the last button.
        foreach (int index in Enumerable.Range(0, allgamelanguages.Count))
        {
            var item = AddChild($"{index}", _buttonprefab, gamelanguagecontainer)!.Get<LanguageBTnitem>()!;
            gamelanguagebuttons.Add(item);
            UIUtil.AddButtonListener(item.langdefbtn, button =>
            {
                Utils.EventAsync(new UIEvent(0, button.Node.Name, button.Node.Position));
                OnGameLanguageSelect(DefaultKind, index);
            });
        }
    }

    void Assignlanguagedata()
    {
        foreach (var (index, language) in allgamelanguages.Index())
            gamelanguagebuttons[index].AssignText(LanguageNames.localizedlanguagekey[language], language);
        SelectedGameLanguage = "";
        int current = allgamelanguages.IndexOf(Words.GetCurrentLnaguage());
        // IndexOf gives -1 if the present language is not offered; the empty kind then leaves the
        // buttons unselected and the index unused.
        OnGameLanguageSelect(current < 0 ? "" : DefaultKind, current);
    }

    void Confirm()
    {
        bool isFirstChoice = !Words.FTcheckLanguageselected();
        UploadSelectedLanguages(isFirstChoice ? CurrentGameLanguage : null);
        Constants.CallApi(new UserSessionRequest(EventScreen.GameLanguageSelectionScreen));
        if (isFirstChoice && UserStates.Read<LanguageState>().isLanguageScreenEnabled)
        {
            Prefs.SetText(LocalizationManager.LanguageChosenKey, "true");
            Run(GoToMainMenu());
        }
        // Lets GoToMainMenu go on and keeps OnDisabled from undoing the choice.
        checkboolforcallback = true;
    }
}
