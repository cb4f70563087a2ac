namespace Lyr;

/// <summary>
/// Something that can lie on top of the rest and says how the back key closes it. There is nothing to register: the key
/// finds it while it is shown, and then reaches nothing else. Screens and popups are such things already; any other
/// dialog, sheet or panel takes part with one line in the component on its root:
/// <code>
/// public sealed class PrizeSheet : Component, IBackKeyTarget
/// {
///     public void OnBackKeyPressed() => Node.Close();
/// }
/// </code>
/// </summary>
public interface IBackKeyTarget
{
    void OnBackKeyPressed();
}
