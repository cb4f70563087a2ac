namespace Lyr.UI;

/// <summary>
/// Makes a screen part of the scene whose ids it names: the scene builds it with <see cref="BaseScreenUI{T}.Build"/> when
/// somebody first switches to it.
/// </summary>
/// <param name="id">One of the scene's screen ids, such as <see cref="MainMenuScreenType.Store"/>.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ScreenAttribute(object id) : Attribute
{
    public object Id => id;
}
