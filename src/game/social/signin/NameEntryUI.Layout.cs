/*
 * Builds the sign-in screen: a hidden loading bar and a sheet with the name field, its hint, the
 * sign-in buttons and the legal links. Build must run before OnWake, which listens to userName.
 * The sheet starts hidden, and the sign-in callbacks raise it after a refusal or a cancelled
 * attempt.
 */
namespace Quillon;

public sealed partial class NameEntryUI
{
    /// <summary>
    /// OnClick tells the buttons apart by these node names.
    /// </summary>
    const string ConfirmButton = "ConfirmButton", FacebookButton = "FbLogin", GoogleButton = "GoogleLogin";
    const int LongestName = 20;
    const float PanelHeight = 820;

    Node panel = null!;
    TextInput userName = null!;
    UITextLocalize textHint = null!;
    Button confirm = null!;

    public override void Build()
    {
        Node.Add(new IntroFxDummy { loadingBar = LoadingScene.AddBar(Node).Node }).loadingBar.Active = false;
        panel = Node.RisingSheet("Panel", PanelHeight);
        userName = panel.Field("UserName", "ID_SIGNIN_NAME", LongestName, "user").Band(Anchor.Top, -64, 124, 80);
        textHint = panel.Words("Hint", "", TextStyle.Small.Sized(34)).Band(Anchor.Top, -196, 50, 80);
        confirm = panel.PrimaryButton(ConfirmButton, "ID_CONTINUE").Band(Anchor.Top, -258, 168, 80);
        userName.Submits = confirm;
        panel.Words("Or", "ID_SIGNIN_OR", TextStyle.Small.Sized(36)).Band(Anchor.Top, -458, 50, 80);
        panel.SecondaryButton(FacebookButton, "ID_SIGNIN_FACEBOOK").Place(Anchor.Top, -235, -526, 450, 140);
        panel.SecondaryButton(GoogleButton, "ID_SIGNIN_GOOGLE").Place(Anchor.Top, 235, -526, 450, 140);
        LegalPages.AddLinks(panel).Band(Anchor.Bottom, 40, 72, 80);
        panel.Active = false;
    }
}
