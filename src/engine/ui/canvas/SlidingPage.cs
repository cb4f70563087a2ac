namespace Kite;

/// <summary>
/// On a node that fills its parent, and is moved to the side to show another: what fills the window there moves along, in place of
/// reaching from edge to edge wherever the node is.
/// </summary>
public sealed class SlidingPage : Component;
