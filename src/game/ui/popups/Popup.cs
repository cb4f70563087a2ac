using Quillon.UI;

namespace Game.UI;

/// <summary>A title, a message and buttons below each other, made by a <see cref="PopupBuilder"/>. Any button closes it.</summary>
public sealed class Popup : Component
{
    public UITextLocalize titleText = null!, messageText = null!;
    public Node buttonListParent = null!;
    public readonly List<Button> buttons = new(2);

    SelfClosingDialog dialog = null!;

    internal static Popup Make()
    {
        var root = new Node("Popup");
        root.Add(new Canvas { Order = CanvasOrders.Popup });
        var dialog = SelfClosingDialog.OnCard(root, "Dialog");
        var popup = root.Add(new Popup
        {
            dialog = dialog,
            titleText = dialog.Card.Words("Title", "", TextStyle.Title.Wrapped),
            messageText = dialog.Card.Words("Message", "", TextStyle.Body),
        });
        dialog.Card.AddChild("Gap").Prefer(height: 0);
        popup.buttonListParent = dialog.Card.Column("Buttons", 28).Node;
        dialog.Closed += () => popup.After(1, root.Destroy);
        dialog.Open();
        return popup;
    }

    public bool IsOpen => dialog.IsOpen;

    public Popup SetTitle(string text)
    {
        titleText.Show(text);
        return this;
    }

    public Popup SetMessage(string text)
    {
        messageText.Show(text);
        return this;
    }

    /// <summary>Adds a button. The first one is golden.</summary>
    public Popup SetButton(string label, Action? callback)
    {
        var button = buttons.Count == 0
            ? buttonListParent.PrimaryButton(label, label) : buttonListParent.SecondaryButton(label, label);
        buttons.Add(button);
        button.OnClick.Add(() =>
        {
            if (!IsOpen) return;
            dialog.Close();
            callback?.Invoke();
        });
        return this;
    }

    /// <summary>Closes the popup by itself after so many seconds, unless it has been closed before.</summary>
    public void SetAutoClose(float seconds, Action? callback) => After(seconds, () =>
    {
        if (!IsOpen) return;
        dialog.Close();
        callback?.Invoke();
    });
}
