namespace Quillon.UI.Kit;

/// <summary>An icon with a text, or with a count over a bar.</summary>
public sealed class ProgressCell : Component
{
    static readonly Color ReadyGround = Color.Hex(0x3A2430);

    public Shape Ground = null!;
    public Image Icon = null!;
    public UITextLocalize Text = null!;
    public Bar Bar = null!;

    /// <summary>"17/20" over a bar that is filled so far. A gold edge says that something waits there.</summary>
    public void ShowProgress(int done, int goal, bool isReady = false)
    {
        Show($"{done}/{goal}", isReady, hasBar: true);
        Bar.Value = goal > 0 ? (float)done / goal : 0;
    }

    /// <summary>A word or a time. What is ready to be opened has a gold edge.</summary>
    public void ShowText(string text, bool isReady = false) => Show(text, isReady, hasBar: false);

    void Show(string text, bool isReady, bool hasBar)
    {
        Text.Show(text);
        Text.Stretch(108, 0, 18, hasBar ? 36 : 0);
        Bar.Node.Active = hasBar;
        Ground.Color = isReady ? ReadyGround : Palette.LightGlass;
        Ground.Edged(color: isReady ? Palette.Gold : null);
    }
}
