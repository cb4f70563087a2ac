using Lyr.UI;

/// <summary>On a popup: makes its title white and tells others what it says.</summary>
public sealed class ColourChanger : Component
{
    public Label? titleTxt;

    public static ColourChanger? Instance { get; private set; }

    public string GetPopUPName() => Node.Get<UIPopupPanel>()?.title.Text ?? "";

    protected override void OnWake()
    {
        if (Instance == null) Instance = this;
    }

    protected override void OnStart() => titleTxt?.Color = Color.White;
}
