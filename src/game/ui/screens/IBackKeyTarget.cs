namespace Lyr;

/// <summary>
/// Something that can lie on top of the rest and says how the back key closes it. There is nothing to register: the key
/// finds it while it is shown, and then reaches nothing else. Screens, popups and the <see cref="Quillon.UI.SelfClosingDialog"/>
/// are such things already. Any other panel takes part with one line in the component on its root:
/// <code>
/// public sealed class PrizePanel : Component, IBackKeyTarget
/// {
///     public void OnBackKeyPressed() => Node.Active = false;
/// }
/// </code>
/// </summary>
public interface IBackKeyTarget
{
    void OnBackKeyPressed();
}
