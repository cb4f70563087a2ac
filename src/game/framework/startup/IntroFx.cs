using Lyr;
using Lyr.UI;
using Quillon;

/// <summary>The intro's entry screen, which passes straight on to the first one that has something to do.</summary>
[Screen(IntroScreenType.IntroFx)]
public sealed class IntroFx : BaseScreenUI<IntroScreenType>
{
    public override void OnBackKeyPressed() => APIManager.Onreconnect?.Invoke();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        bool isKnown = TermsConditions.AreAccepted || AppNetController.Getuserid != "";
        SwitchScreen((int)(isKnown ? IntroScreenType.NameEntry : IntroScreenType.TermsNConditions));
    }
}
