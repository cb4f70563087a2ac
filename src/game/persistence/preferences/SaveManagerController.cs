/*
 * Serves stored preferences over the bus through one SaveManager. Listen ties each of four message
 * types to its handler, and each handler either reads or writes, depending on whether the message
 * carries a callback.
 */
using Lyr.GameEvents.Save;

namespace Lyr;

/// <summary>Answers the preference messages at once.</summary>
public sealed class SaveManagerController : Controller
{
    readonly SaveManager saveManager = new();

    /// <summary>
    /// The same handlers are passed whether on is true or false, so one list serves both to
    /// subscribe and to unsubscribe.
    /// </summary>
    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<SaveManagerEventInt>(OnInt, on);
        bus.Listen<SaveManagerEventFloat>(OnFloat, on);
        bus.Listen<SaveManagerEventBool>(OnBool, on);
        bus.Listen<SaveManagerEventString>(OnString, on);
    }

    /// <summary>
    /// With a callback, val goes to the getter along with the key and nothing is set here; without
    /// one, val is the value to store.
    /// </summary>
    void OnInt(SaveManagerEventInt message)
    {
        if (message.callback is { } answer) answer(saveManager.GetInt(message.keyName, message.val));
        else saveManager.SetInt(message.keyName, message.val);
    }

    void OnFloat(SaveManagerEventFloat message)
    {
        if (message.callback is { } answer) answer(saveManager.GetFloat(message.keyName, message.val));
        else saveManager.SetFloat(message.keyName, message.val);
    }

    void OnBool(SaveManagerEventBool message)
    {
        if (message.callback is { } answer) answer(saveManager.GetBool(message.keyName, message.val));
        else saveManager.SetBool(message.keyName, message.val);
    }

    void OnString(SaveManagerEventString message)
    {
        if (message.callback is { } answer) answer(saveManager.GetString(message.keyName, message.val));
        else saveManager.SetString(message.keyName, message.val);
    }
}
