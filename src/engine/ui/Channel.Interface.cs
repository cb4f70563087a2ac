namespace Kite;

public sealed partial record Channel
{
    /// <summary>The alpha of the node's canvas group.</summary>
    public static readonly Channel GroupAlpha = Of<CanvasGroup>(group => group.Alpha, (group, alpha) => group.Alpha = alpha);

    /// <summary>The alpha of the node's element.</summary>
    public static readonly Channel Alpha = Of<Element>(element => element.Alpha, (element, alpha) => element.Alpha = alpha);

    public static readonly Channel FillAmount =
        Of<Image>(image => image.FillAmount, (image, amount) => image.FillAmount = amount);
}
