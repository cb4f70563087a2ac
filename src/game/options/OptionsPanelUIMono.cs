/// <summary>An older panel of options, of which only the ways out are left.</summary>
public sealed class OptionsPanelUIMono : Component
{
    public Node optionPanel = null!;
    public Button backBtn = null!, BackPlainBtn = null!;

    protected override void OnEnabled()
    {
        foreach (var button in (Button[])[backBtn, BackPlainBtn])
        {
            button.OnClick.RemoveAll();
            button.OnClick.Add(() => optionPanel.Active = false);
        }
    }
}
