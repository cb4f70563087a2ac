/*
 * Offers four answers for the player's gender and keeps the chosen value in the preferences, where
 * QLLoginHandler.QuickLogin reads it for every sign-in request.
 */
using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>Asks for the player's gender, after the <see cref="GenerationSelection"/>.</summary>
[Screen(IntroScreenType.GenderSelection)]
public sealed class GenderSelection : ChoiceScreen
{
    const string Key = "GendrValue";

    public static string Selected { get => Prefs.GetText(Key, NotAsked); set => Prefs.SetText(Key, value); }

    protected override string Question => "ID_GENDER";

    protected override (string Button, string Caption, string Value)[] Answers =>
    [
        ("MAN", "ID_GENDER_MAN", "MAN"), ("WOMEN", "ID_GENDER_WOMAN", "WOMEN"),
        ("OTHERWAY", "ID_GENDER_OTHER", "OTHERWAY"), ("NOTTOSAY", "ID_NOTTOSAY", "NOT TO SAY"),
    ];

    protected override void Store(string answer) => Selected = answer;

    protected override void SwitchNextScreen()
    {
        // Comes first, because NameEntry starts a sign-in by itself as soon as it is enabled.
        TermsConditions.Accept();
        SwitchScreen((int)IntroScreenType.NameEntry);
    }
}
