namespace Kite.Tests.Interface;

/// <summary>A canvas over the whole screen, and short ways to put things on it and look at them.</summary>
static class Stage
{
    public static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    public static Node NewCanvas(int order = 0) => new Node("Canvas").Add(new Canvas { Order = order }).Node;

    /// <summary>A coloured box that catches the pointer, placed from its parent's bottom left.</summary>
    public static Node Box(this Node parent, string name, float x, float y, float width, float height, Color? color = null) =>
        parent.AddChild(name).Place(Anchor.BottomLeft, x, y, width, height)
            .Add(new Image { Color = color ?? Color.White, CatchesPointer = true }).Node;

    /// <summary>Draws the screen and returns a reader of its pixels.</summary>
    public static Func<int, int, Color> Photo()
    {
        Headless.Step();
        var pixels = Headless.Capture().GetPixels();
        return (x, y) => pixels[y * Screen.Width + x];
    }

    public static void Near(Color expected, Color actual, float tolerance = 0.03f) =>
        Assert.True(Vector3.Distance(new(expected.R, expected.G, expected.B), new(actual.R, actual.G, actual.B)) <= tolerance,
            $"Expected {expected.ToHtml()}, saw {actual.ToHtml()}");
}
