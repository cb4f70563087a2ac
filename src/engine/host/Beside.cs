namespace Kite;

/// <summary>What there is beside the picture in a wider or higher window.</summary>
/// <param name="World">How much shows of a world that goes on there: 1 for all of it, 0 for nothing.</param>
/// <param name="Veil">What lies over the picture and its sides alike, as behind a popup.</param>
internal readonly record struct Beside(float World, Color Veil);
