/*
 * Keeps two lists of language names, chosen and remaining, in step with the two columns of buttons
 * that show them. Setdata sorts the languages into the lists, and InitIcons builds the buttons
 * once there is data and the editor is enabled, whichever comes last. A tap comes back here
 * through Addlanguage, Removelanguage or Setasprimarylanguage, and the change that follows sets
 * isdatachanged. Closepopup then reads the order of the chosen buttons and sends it in one
 * request.
 */
using Lyr.Events;
using Lyr.Net.Interceptor;
using Lyr.UI;

namespace Quillon;

/// <summary>The profile's editor of song languages. The first chosen one is the primary; all is sent once, on closing.</summary>
public sealed partial class EditprimaylanguageUI : Component
{
    /// <summary>
    /// Values of userPreference; 0 marks a language that is not chosen.
    /// </summary>
    const int Primary = 1, Preferred = 2;

    public Template buttonprefab = null!;
    public Node Selectedlanguageholder = null!;
    public Node Otherlanguagesholder = null!;
    public Label activelanguagetitle = null!;
    public PlayerprofileUIScreen? PlayerprofileUIScreen;
    public string primarylanguageref = "";
    public List<string> preferredlanguages = [];
    public List<string> Remaininglanguages = [];
    public bool isdatachanged;

    Node lists = null!, othersHeading = null!, waiting = null!;

    readonly Dictionary<string, LanguagesInfo> alllanugagedata = [];

    public bool HasLanguages => alllanugagedata.Count > 0;

    /// <summary>Once it has its languages, the editor keeps them, with what the player does to them.</summary>
    public void Setdata(PlayerprofileUIScreen? profile, List<LanguagesInfo> languages)
    {
        PlayerprofileUIScreen = profile;
        foreach (var language in languages)
            if (language.name is { } name) alllanugagedata[name] = language;

        IEnumerable<string> Ranked(int rank) => alllanugagedata.Keys.Where(name => alllanugagedata[name].userPreference == rank);
        // One primary at most is taken, and it goes first. With ranks A=1, B=2, C=0 and D=1 the
        // chosen are [A, B], and the rest, [C, D], remain.
        preferredlanguages = [.. Ranked(Primary).Take(1), .. Ranked(Preferred)];
        Remaininglanguages = [.. alllanugagedata.Keys.Except(preferredlanguages)];
        if (ActiveAndEnabled) InitIcons();
    }

    public void Addlanguage(Node button)
    {
        Move(button, Remaininglanguages, preferredlanguages, Selectedlanguageholder);
        // Comes after the move, because the place among the chosen decides the look: a language
        // added to an empty column is at index 0 and becomes the primary.
        ShowChosen(button);
    }

    public void Removelanguage(Node button)
    {
        Move(button, preferredlanguages, Remaininglanguages, Otherlanguagesholder);
        button.Get<Languagebuttonscript>()!.Enableaddbehaviour();
    }

    public void Setasprimarylanguage(Node button)
    {
        var words = LocalizationManager.Instance;
        string question = words.Format(words.GetMultiLangText("ID_CHANGEPRIMARYLANGUAGE_DES") ?? "",
            [LanguageNames.Translated(Selectedlanguageholder.Child(0).Name), LanguageNames.Translated(button.Name)]);
        var icon = new EngineSprite(Icon.Named("translate"));
        Utils.EventAsync(new UIPopUPEvent("ID_CHANGEPRIMARYLANGUAGE", question, icon, () => MakePrimary(button), null));
    }

    public void Closepopup()
    {
        Node.Active = false;
        if (!isdatachanged) return;
        isdatachanged = false;
        // The order of the nodes counts here, not that of the list: Hindi, Tamil, Telugu gives
        // Hindi as primary and the other two as preferred. The first one exists after a change,
        // since the primary has its remove button hidden.
        string[] chosen = [.. Selectedlanguageholder.Children.Select(button => button.Name)];
        primarylanguageref = chosen[0];
        var request = new UpdateUserDetailsRequest { primaryLanguage = chosen[0], prefferedLanguages = [.. chosen[1..]] };
        Constants.CallApi<EmptyResponse>(request, answer =>
        {
            if (!answer.Succeeded) return;
            Remember(chosen);
            Constants.isdiscoveryReady = false;
            PlayerprofileUIScreen.OrNull()?.GetUserDetails();
        });
    }

    /// <summary>The stored answer fills the editor when there is no connection, and the choice may still wait for one.</summary>
    void Remember(string[] chosen)
    {
        // Writes back the ranks that Setdata reads, into the same objects that were passed to it.
        foreach (var (name, language) in alllanugagedata)
            language.userPreference = name == chosen[0] ? Primary : chosen.Contains(name) ? Preferred : 0;
        var languages = new NewLanguageResponce { languages = [.. alllanugagedata.Values], maxLanguages = alllanugagedata.Count };
        ResponseInterceptor.instance?.Store(new LanguageRequest(), languages);
    }

    protected override void OnEnabled()
    {
        if (HasLanguages) InitIcons();
    }

    void InitIcons()
    {
        (lists.Active, waiting.Active) = (true, false);
        ShareRoom();
        Selectedlanguageholder.DestroyChildren();
        Otherlanguagesholder.DestroyChildren();
        if (preferredlanguages is [var first, ..]) ShowPrimary(first);
        foreach (string language in preferredlanguages) ShowChosen(MakeButton(language, Selectedlanguageholder).Node);
        foreach (string language in Remaininglanguages)
        {
            var button = MakeButton(language, Otherlanguagesholder);
            button.Enableaddbehaviour();
            // Has to follow Enableaddbehaviour, which shows the add button. The language stays in
            // the list but can't be added.
            if (!alllanugagedata[language].isEnabled) button.DisableButton();
        }
    }

    Languagebuttonscript MakeButton(string language, Node holder)
    {
        var button = buttonprefab.Make(holder).Get<Languagebuttonscript>()!;
        // The name is the key by which the other methods find the language of a button.
        button.Node.Name = language;
        button.Init(language, this);
        return button;
    }

    void ShowChosen(Node node)
    {
        var button = node.Get<Languagebuttonscript>()!;
        // Gives the look of an ordinary chosen language first; Checkisprimary then takes away what
        // the primary must not have.
        button.Enableremovebehaviour();
        button.Checkisprimary(node.SiblingIndex == 0, alllanugagedata[node.Name].canBePrimary);
    }

    void ShowPrimary(string language) => LanguageNames.ShowTranslated(activelanguagetitle, primarylanguageref = language);

    void Move(Node button, List<string> from, List<string> to, Node holder)
    {
        from.Remove(button.Name);
        if (!to.Contains(button.Name)) to.Add(button.Name);
        button.SetParent(holder);
        ShareRoom();
        isdatachanged = true;
    }

    /// <summary>Once all languages are chosen, they have the whole page.</summary>
    void ShareRoom()
    {
        othersHeading.Active = Remaininglanguages.Count > 0;
        Selectedlanguageholder.Parent!.GetOrAdd<LayoutHint>().Across = !othersHeading.Active;
    }

    void MakePrimary(Node button)
    {
        if (button == null) return;
        button.SiblingIndex = 0;
        // The new primary is at index 0 by now, so this pass gives it the tick and gives the
        // former one its remove button back.
        foreach (var chosen in Selectedlanguageholder.Children) ShowChosen(chosen);
        preferredlanguages.Remove(button.Name);
        preferredlanguages.Insert(0, button.Name);
        ShowPrimary(button.Name);
        isdatachanged = true;
    }
}
