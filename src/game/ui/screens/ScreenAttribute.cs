namespace Lyr.UI;

/// <summary>
/// Makes a screen part of the scene whose ids it names. The scene builds it when somebody first switches to it:
/// <code>
/// [Screen(MainMenuScreenType.Store)]
/// public sealed class StoreScreen : BaseScreenUI&lt;MainMenuScreenType&gt;
/// {
///     public override void Build()
///     {
///         Node.Backdrop();
///         Node.RoundButton("Back", "arrow-left").Place(Anchor.TopLeft, 40, -60);
///         Node.PrimaryButton("Buy", "ID_CONTINUE").Place(Anchor.Bottom, 0, 40, 640, 180);
///     }
///
///     public override void OnClick(Button button)
///     {
///         base.OnClick(button);
///         if (button.Node.Name == "Buy") Buy();
///     }
/// }
/// </code>
/// Buttons that <c>Build</c> makes reach <c>OnClick</c> by themselves; rows that come later need <c>Wire(row)</c>.
/// The back key and a button named "Back" return to the screen over which it was opened, unless the class overrides
/// <see cref="BaseScreenUI{T}.OnBackKeyPressed"/>; a <see cref="Quillon.LobbyPage"/> always closes to the lobby. A button of another
/// screen leads there by <c>SwitchScreen((int)MainMenuScreenType.Store)</c>. A large layout has a file of its own, such as
/// <c>StoreScreen.Layout.cs</c>.
/// </summary>
/// <param name="id">One of the scene's screen ids, in <c>ScreenTypes.cs</c>.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ScreenAttribute(object id) : Attribute
{
    public object Id => id;

    /// <summary>What the screen takes of a landscape window: all but the tabs, unless it stands in their place.</summary>
    public PageArea Area { get; init; }
}
