/*
 * Offers six answers for when the player was born and keeps the chosen one in the preferences,
 * then passes on to the gender question.
 */
using Lyr;

namespace Quillon;

/// <summary>Asks when the player was born. No screen leads here.</summary>
public sealed class GenerationSelection : ChoiceScreen
{
    const string Key = "GenValue";

    /// <summary>
    /// QLLoginHandler.QuickLogin sends this as the request's age; until something is stored it
    /// reads NotAsked.
    /// </summary>
    public static string Selected { get => Prefs.GetText(Key, NotAsked); set => Prefs.SetText(Key, value); }

    protected override string Question => "ID_GENERATION";

    protected override (string Button, string Caption, string Value)[] Answers =>
    [
        ("Early60s", "ID_GENERATION_60S", "early 60s"), ("Seventys", "ID_GENERATION_70S", "70s"),
        ("Eightys", "ID_GENERATION_80S", "80s"), ("Nintys", "ID_GENERATION_90S", "90s"),
        ("20sRLater", "ID_GENERATION_2000S", "2000 or later"), ("NotToSay", "ID_NOTTOSAY", "Not to say"),
    ];

    protected override void Store(string answer) => Selected = answer;

    protected override void SwitchNextScreen() => SwitchScreen((int)IntroScreenType.GenderSelection);
}
