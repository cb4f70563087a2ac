namespace Kite;

/// <summary>What a program says about its window.</summary>
/// <param name="Title">The text of the title bar.</param>
/// <param name="Icon">Makes the window's icon; called after the first picture, which it must not delay.</param>
/// <param name="Height">The window's height, or 0 for most of the display's.</param>
/// <param name="Width">The window's width, or 0 for that of the picture at this height.</param>
/// <param name="FollowsDisplay">Opens a landscape window on a landscape display, if no width is given.</param>
/// <param name="SizeKey">The preference that keeps the player's own size of the window, for starts without a height.</param>
/// <param name="Software">Draws without OpenGL even where it works.</param>
public readonly record struct WindowOptions(
    string Title, Func<Texture?>? Icon = null, int Height = 0, int Width = 0, bool FollowsDisplay = false,
    string? SizeKey = null, bool Software = false);
