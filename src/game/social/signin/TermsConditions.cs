/*
 * Puts up the terms sheet and stores the player's consent in the preferences. Build creates the
 * button and its gold overlay, and OnEnabled then starts a coroutine that drives both, so Build
 * has to run first. A click on the button stores the consent before it switches to name entry.
 */
using System.Collections;
using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>The first thing that a new player sees: terms to accept, on a button that takes a moment to fill with gold.</summary>
[Screen(IntroScreenType.TermsNConditions)]
public sealed class TermsConditions : BaseScreenUI<IntroScreenType>
{
    [SameForAllPlayers] public const string acceptedtermkey = "TermsAccept";

    /// <summary>
    /// AcceptButton names the button's node in Build and is compared in OnClick, so both must use
    /// this constant.
    /// </summary>
    const string Accepted = "acceptsuccessful", AcceptButton = "Accept";

    /// <summary>Seconds until the button can be pressed: nobody accepts by a tap that was meant for something else.</summary>
    const float invokeTime = 1.65f;

    const float PanelHeight = 560;

    Button acceptTermButton = null!;
    Shape filling = null!;

    /// <summary>
    /// Only the key's presence counts; the text stored under it is not compared.
    /// </summary>
    public static bool AreAccepted => Prefs.Has(acceptedtermkey);

    public static void Accept() => Prefs.SetText(acceptedtermkey, Accepted);

    public override void Build()
    {
        Node.Box("Dusk", Palette.Night.WithAlpha(0.35f), 0).FillsWindow = true;
        var panel = Node.RisingSheet("Panel", PanelHeight);
        panel.Words("Sentence", "ID_TERMS_SENTENCE", TextStyle.Body).Band(Anchor.Top, -56, 130, 80);
        LegalPages.AddLinks(panel).Band(Anchor.Top, -196, 72, 80);
        acceptTermButton = panel.PrimaryButton(AcceptButton, "ID_TERMS_ACCEPT").Band(Anchor.Bottom, 88, 176, 120);
        filling = acceptTermButton.Node.Get<ButtonBody>()!.Face.Node.Box("Filling", Color.White, Picture.Round);
        (filling.Fill, filling.Kind, filling.FillFrom) = (Candy.Gold.Face, ImageKind.Filled, FillFrom.Left);
    }

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        if (button.Node.Name != AcceptButton) return;
        Accept();
        SwitchScreen((int)IntroScreenType.NameEntry);
    }

    public override void OnBackKeyPressed() => Constants.AskToLeave();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Scenes.Find<Art.Sunset>()!.Rests = true;
        Run(AcceptButtonFunction());
    }

    /// <summary>
    /// Yields once a frame, so the overlay grows with the elapsed time: after 0.825 of 1.65 seconds
    /// it is half full.
    /// </summary>
    IEnumerator AcceptButtonFunction()
    {
        acceptTermButton.Interactable = false;
        for (float waited = 0; waited < invokeTime; waited += Time.Delta)
        {
            filling.FillAmount = waited / invokeTime;
            yield return null;
        }
        // Emptying the overlay uncovers the button's own face just as it becomes pressable.
        filling.FillAmount = 0;
        acceptTermButton.Interactable = true;
    }
}
