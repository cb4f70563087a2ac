/*
 * Chains calls that give a Popup its title, message and buttons. A chain starts at the static
 * SetTitle, which returns null while a popup is open; callers go on with ?. so that the rest of
 * the chain is then skipped. The ready-made popups are such chains and pass the null on. The
 * static instance keeps the last builder, whose popup decides whether the next may begin.
 */
namespace Game.UI;

/// <summary>
/// Puts a popup together from words: <c>PopupBuilder.SetTitle("Exit")?.SetButton("Yes", Engine.Quit)</c>. One stands at a
/// time; while it does, there is no second.
/// </summary>
public sealed class PopupBuilder
{
    const string ShopMessage = "You dont have enough {0} to make a move but dont worry, you can get more!";

    static PopupBuilder? instance;

    /// <summary>
    /// Popup.Make opens its dialog at once, so SetTitle must check for an open popup before it
    /// constructs a builder.
    /// </summary>
    readonly Popup popup = Popup.Make();

    PopupBuilder() => instance = this;

    public static bool isPopUpActive => instance is { popup: var last } && last != null && last.IsOpen;

    /// <summary>Begins a popup; null while another one is open.</summary>
    public static PopupBuilder? SetTitle(string text)
    {
        if (isPopUpActive) return null;
        var builder = new PopupBuilder();
        builder.popup.SetTitle(text);
        return builder;
    }

    /// <summary>
    /// Yes is added first and so is the golden button; No has no callback and only closes.
    /// </summary>
    public static PopupBuilder? BuildGameExitPopup() =>
        SetTitle("Exit")?.SetMessage("Do you want to exit the game ?").SetButton("Yes", Engine.Quit).SetButton("No", null);

    public static PopupBuilder? BuildGameExitPopup(Action callback) =>
        SetTitle("GAME EXIT")?.SetMessage("Do you want to exit the game ?").SetButton("Yes", callback).SetButton("No", null);

    public static PopupBuilder? NotEnoughCoinsPopup(Action callback) => LowFunds("chips", callback);

    public static PopupBuilder? NotEnoughTicketsPopup(Action callback) => LowFunds("tickets", callback);

    public static PopupBuilder? ServerErrorPopup(string message, Action? callback) =>
        SetTitle("FAILED RESPONSE")?.SetMessage(message).SetButton("OK", callback);

    public PopupBuilder SetMessage(string text)
    {
        popup.SetMessage(text);
        return this;
    }

    public PopupBuilder SetButton(string label, Action? callback)
    {
        popup.SetButton(label, callback);
        return this;
    }

    public PopupBuilder SetAutoClose(float seconds, Action? callback)
    {
        popup.SetAutoClose(seconds, callback);
        return this;
    }

    /// <summary>
    /// For "chips" the message begins "You dont have enough chips to make a move".
    /// </summary>
    static PopupBuilder? LowFunds(string money, Action callback) =>
        SetTitle("LOW FUNDS")?.SetMessage(string.Format(ShopMessage, money)).SetButton("Go to Shop", callback);
}
