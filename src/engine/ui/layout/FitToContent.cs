namespace Kite;

/// <summary>Sizes its node, round the pivot, to what the text or layout group on it measures.</summary>
public sealed class FitToContent : LayoutDriver
{
    public bool Width;
    public bool Height = true;

    internal override void Arrange()
    {
        var size = Node.Rect.Size;
        if (Width) size.X = Layout.PreferredWidth(Node);
        if (Height) size.Y = Layout.PreferredHeight(Node, size.X);
        Node.Rect.Size = size;
    }

    private protected override int Fingerprint() =>
        HashCode.Combine(Width, Height, Node.Rect.Size, Layout.HintOf(Node)?.Fingerprint);
}
