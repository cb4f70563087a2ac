using Lyr.GameEvents;
using Lyr.UI;
using Quillon.AppEvents;

/// <summary>A button that filters songs by a language. The lobby's own filters are by genre.</summary>
public sealed class LanguageButton : Component
{
    public Label tile = null!;
    public Button button = null!;

    /// <summary>Marks the chosen language.</summary>
    public Image image = null!;

    public void SetDetails(string name) => Node.Name = tile.Text = name;

    public void ToggleButton(bool selected) => (image.Enabled, button.Enabled) = (selected, !selected);

    public void RaiseOnClickEvent()
    {
        Utils.EventAsync(new LanguageButtonEvent(Node.Name));
        Utils.EventAsync(new UIEvent(0, button.Node.Name, button.Node.Position));
    }

    protected override void OnEnabled()
    {
        button.OnClick.RemoveAll();
        UIUtil.AddButtonListener(button, _ => RaiseOnClickEvent());
    }
}
