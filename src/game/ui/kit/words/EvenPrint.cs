namespace Quillon.UI.Kit;

/// <summary>
/// Shows texts of one kind that stand side by side in one size: the one that the longest needs. By itself each would shrink as far as it
/// has to.
/// </summary>
sealed class EvenPrint : Component
{
    Label[] texts = [];
    float size;
    int seen;

    /// <param name="node">While it shows, so does the even size.</param>
    /// <param name="texts">All have the same size by now.</param>
    public static EvenPrint AddTo(Node node, Label[] texts) => node.Add(new EvenPrint { texts = texts, size = texts[0].FontSize });

    protected override void OnLateStep()
    {
        if (Look() == seen) return;
        Show(size);
        Show(texts.Where(text => text.Node.ActiveInHierarchy).Min(text => text.ShownFontSize));
        seen = Look();
    }

    protected override void OnDisabled()
    {
        Show(size);
        seen = 0;
    }

    /// <summary>Changes with the words, their room, and the size that another language brings.</summary>
    int Look()
    {
        var look = new HashCode();
        foreach (var text in texts)
        {
            look.Add(text.Text);
            look.Add(text.Rect.Size);
            look.Add(text.FontSize);
        }
        return look.ToHashCode();
    }

    void Show(float shown)
    {
        foreach (var text in texts) text.FontSize = shown;
    }
}
